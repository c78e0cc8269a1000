import { act, renderHook } from '@testing-library/react-native';
import type { ReactNode } from 'react';
import { Provider } from 'react-redux';
import { accountConstants } from '@/store/constants/accountConstants';
import { createAppStore } from '@/store/store';
import { useWalkthrough } from './useWalkthrough';

jest.mock('@react-navigation/native', () => ({ useIsFocused: () => true }));
jest.mock('@/platform/remoteConfiguration', () => ({ getRemoteValueBoolean: () => true }));

test.each([
  ['with a wallet in local money', false, 2],
  ['without a wallet in local money', true, 1],
])('the tour of an account %s (global: %s) ends after step %s', async (_, isGlobal, steps) => {
  jest.useFakeTimers();
  const pass = (milliseconds: number) => act(() => jest.advanceTimersByTimeAsync(milliseconds));
  const store = createAppStore();
  const payload = { data: { validation_level: 4 }, isGlobal };
  store.dispatch({ type: accountConstants.GET_ACCOUNT_SUCCESS, payload });
  const wrapper = ({ children }: { children: ReactNode }) => <Provider store={store}>{children}</Provider>;
  const { result } = await renderHook(() => useWalkthrough(), { wrapper });

  await pass(199);
  expect(result.current.actualStep).toBeNull();
  await pass(1);
  for (let step = 1; step <= steps; step += 1) {
    await pass(1);
    expect(result.current.actualStep).toBe(step);
    expect(store.getState().app.walthrough).toBe(false);
    await act(async () => result.current.setStep(step + 1));
    await pass(1);
  }
  expect(store.getState().app.walthrough).toBe(true);
  jest.useRealTimers();
});
