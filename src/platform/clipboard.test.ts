import { getStringAsync } from 'expo-clipboard';
import { AppState } from 'react-native';
import { clipboard } from './clipboard';

jest.mock('expo-clipboard', () => ({
  hasStringAsync: async () => true,
  getStringAsync: jest.fn(async () => ''),
}));

test('whoever has refused a paste is asked again by the paste button, or after another application', async () => {
  const change = jest.mocked(AppState.addEventListener).mock.calls[0]?.[1] as (state: string) => void;
  await clipboard.read(false);
  // The system's question is answered.
  for (const state of ['inactive', 'active']) change(state);
  await clipboard.read(false);
  expect(getStringAsync).toHaveBeenCalledTimes(1);
  await clipboard.read(true);
  expect(getStringAsync).toHaveBeenCalledTimes(2);
  change('background');
  await clipboard.read(false);
  expect(getStringAsync).toHaveBeenCalledTimes(3);
});
