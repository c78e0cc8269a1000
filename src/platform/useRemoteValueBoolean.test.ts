import { act, renderHook } from '@testing-library/react-native';
import { fetchConfig } from './remoteConfiguration';
import { openRemoteValues } from './remoteConfigurationSource';
import { useRemoteValueBoolean } from './useRemoteValueBoolean';

jest.mock('./remoteConfigurationSource');

test('updates a screen that is already open when a newer value arrives', async () => {
  let isEnabled = false;
  const fetchAndActivate = async () => {
    isEnabled = true;
  };
  jest
    .mocked(openRemoteValues)
    .mockResolvedValue({ getText: () => '', getBoolean: () => isEnabled, fetchAndActivate });
  const { result } = await renderHook(() => useRemoteValueBoolean('reset_2fa_enabled'));
  expect(result.current).toBeUndefined();
  await act(fetchConfig);
  expect(result.current).toBe(true);
});
