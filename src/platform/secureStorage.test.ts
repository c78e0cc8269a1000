import * as SecureStore from 'expo-secure-store';
import { AppState, type AppStateStatus } from 'react-native';
import { readEncryptionKey } from './secureStorage';

jest.mock('expo-secure-store', () => ({ getItemAsync: jest.fn() }));

test('reads the key again once the application is in front if the phone was still locked', async () => {
  let change: (state: AppStateStatus) => void = () => undefined;
  jest.spyOn(AppState, 'addEventListener').mockImplementation((_type, listener) => {
    change = listener as typeof change;
    return { remove: () => undefined };
  });
  const read = jest.mocked(SecureStore.getItemAsync).mockRejectedValueOnce(new Error('Not allowed'));
  read.mockResolvedValue('key');
  const key = readEncryptionKey();
  await new Promise(setImmediate);
  change('background');
  await new Promise(setImmediate);
  expect(read).toHaveBeenCalledTimes(1);
  change('active');
  expect(await key).toBe('key');
});
