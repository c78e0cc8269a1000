import * as SecureStore from 'expo-secure-store';
import { Platform } from 'react-native';
import { rnBiometrics } from './biometrics';

jest.mock('expo-secure-store', () => ({
  setItemAsync: jest.fn(async () => undefined),
  getItemAsync: jest.fn(),
  deleteItemAsync: jest.fn(async () => undefined),
}));
const read = jest.mocked(SecureStore.getItemAsync);
const sign = () => rnBiometrics.createSignature({ promptMessage: 'Is it you?', payload: 'text' });
const closed = (what: string) => new Error(`Call rejected. Caused by: User canceled the ${what}`);

beforeEach(() => read.mockReset());
afterEach(() => jest.restoreAllMocks());

test.each([
  ['the prompt is closed on Android', () => read.mockRejectedValue(closed('authentication')), false],
  ['the prompt is closed on iOS', () => read.mockRejectedValue(closed('operation.')), false],
  ['another fingerprint was added', () => read.mockResolvedValue(null), true],
])('when %s, nothing is signed', async (_what, happens, isKeyLost) => {
  happens();
  expect(await sign()).toEqual({ success: false, isKeyLost });
});

test('rejects when the device is locked after too many tries, which is no refusal by the user', async () => {
  read.mockRejectedValue(new Error('Lockout. Too many attempts. Try again later.'));
  await expect(sign()).rejects.toThrow('Lockout');
});

test.each([
  ['ios', 1],
  ['android', 0],
] as const)('creating a key and signing with it shows one biometric prompt: %s', async (system, prompts) => {
  jest.replaceProperty(Platform, 'OS', system);
  await rnBiometrics.createKeys('Is it you?');
  const key = jest.mocked(SecureStore.setItemAsync).mock.lastCall?.[1] ?? null;
  read.mockResolvedValue(key);
  const first = await sign();
  expect(read).toHaveBeenCalledTimes(prompts);
  expect(first.success).toBe(true);
  expect(await sign()).toEqual(first);
  expect(read).toHaveBeenCalledTimes(prompts + 1);
});
