import { act, renderHook, waitFor } from '@testing-library/react-native';
import type { ReactNode } from 'react';
import { Provider } from 'react-redux';
import { saveData } from '@/app/shared/unlock';
import { rnBiometrics } from '@/platform/biometrics';
import { store } from '@/store/store';
import { useLoginPin } from './useLoginPin';

jest.mock('@/platform/biometrics', () => ({
  rnBiometrics: {
    isSensorAvailable: async () => ({ available: true, biometryType: 'FaceID' }),
    biometricKeysExist: async () => ({ keysExist: true }),
    createSignature: jest.fn(),
    deleteKeys: jest.fn(async () => undefined),
  },
}));

const sign = jest.mocked(rnBiometrics.createSignature);
const wrapper = ({ children }: { children: ReactNode }) => <Provider store={store}>{children}</Provider>;

test.each([
  [
    'has new biometrics',
    () => sign.mockResolvedValue({ success: false, isKeyLost: true }),
    'biometrics_changed',
    null,
  ],
  [
    'refuses biometrics after too many tries',
    () => sign.mockRejectedValue(new Error('Lockout')),
    'biometrics_unavailable',
    'sealed',
  ],
])('if the device %s, a toast says so and the PIN is needed', async (_what, happens, told, sealed) => {
  happens();
  store.dispatch(saveData({ bioCredentials: 'sealed' }));
  const { result } = await renderHook(() => useLoginPin(false), { wrapper });
  await waitFor(() => expect(store.getState().toast_norvela.textToast).toBe(told));
  await waitFor(() => expect(result.current.canUseBiometrics).toBe(sealed !== null));
  expect(store.getState().biometry.bioCredentials).toBe(sealed);
  expect(sign).toHaveBeenCalledTimes(1);
  sign.mockReset();
});

test.each([
  ['is still used after a single key was pressed', '1', null],
  ['is ignored after a whole PIN was entered', '123456', 'sealed'],
])("a late biometric prompt doesn't block the PIN, and its answer %s", async (_what, keys, sealed) => {
  let answer: (late: { success: true; signature: string }) => void = () => undefined;
  sign.mockReturnValue(new Promise((resolve) => (answer = resolve)));
  store.dispatch(saveData({ bioCredentials: 'sealed' }));
  const { result } = await renderHook(() => useLoginPin(false), { wrapper });
  await waitFor(() => expect(sign).toHaveBeenCalled());
  for (const key of keys) await act(() => result.current.pressKey(key));
  await act(async () => answer({ success: true, signature: 'of another key' }));
  expect([result.current.pin, store.getState().biometry.bioCredentials]).toEqual([keys, sealed]);
  sign.mockReset();
});
