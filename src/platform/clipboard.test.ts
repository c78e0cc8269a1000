import { getStringAsync } from 'expo-clipboard';
import { AppState } from 'react-native';
import { clipboard } from './clipboard';

jest.mock('expo-clipboard', () => ({
  hasStringAsync: async () => true,
  getStringAsync: jest.fn(async () => ''),
}));

test('after a refused paste, reads again only on request or once the application was left', async () => {
  const change = jest.mocked(AppState.addEventListener).mock.calls[0]?.[1] as (state: string) => void;
  await clipboard.read(false);
  // The system's prompt makes the application inactive, and active again when it closes.
  for (const state of ['inactive', 'active']) change(state);
  await clipboard.read(false);
  expect(getStringAsync).toHaveBeenCalledTimes(1);
  await clipboard.read(true);
  expect(getStringAsync).toHaveBeenCalledTimes(2);
  change('background');
  await clipboard.read(false);
  expect(getStringAsync).toHaveBeenCalledTimes(3);
});
