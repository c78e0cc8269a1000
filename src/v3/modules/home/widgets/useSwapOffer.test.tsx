import { NavigationContext } from '@react-navigation/native';
import { act, renderHook, waitFor } from '@testing-library/react-native';
import type { PropsWithChildren } from 'react';
import { Provider } from 'react-redux';
import { testSandbox } from '@/api/testing/testSandbox';
import { openRoute } from '@/app/shared/navigation';
import { store } from '@/store/store';
import { useSwapOffer } from './useSwapOffer';

jest.mock('@/app/shared/navigation', () => ({
  ...jest.requireActual('@/app/shared/navigation'),
  openRoute: jest.fn(),
}));
const sandbox = testSandbox();
let isFocused = true;
const listeners = new Set<() => void>();
const navigation = {
  isFocused: () => isFocused,
  addListener: (_event: string, listener: () => void) => {
    listeners.add(listener);
    return () => listeners.delete(listener);
  },
};
const focus = (isInFront: boolean) =>
  act(async () => {
    isFocused = isInFront;
    for (const listener of listeners) listener();
  });
const wrapper = ({ children }: PropsWithChildren) => (
  <NavigationContext.Provider value={navigation as never}>
    <Provider store={store}>{children}</Provider>
  </NavigationContext.Provider>
);
const path = '/api/v3/transactions/promises/swap/';

test('opens the swap without an amount if the balance is empty', async () => {
  await sandbox.signIn('argentina@zelto.test');
  const { result: offer } = await renderHook(() => useSwapOffer('DAI', 'ZQD', false), { wrapper });
  await waitFor(() => expect(offer.current.balance).toBe('0'));
  offer.current.open();
  const params = { currencyFrom: 'DAI', currencyTo: 'ZQD', isPromiseSwap: true };
  expect(openRoute).toHaveBeenCalledWith({ name: 'Swap', params });
});

test('quotes the whole balance again at each visit, shows no amount after a failed quote, and needs no quote for an empty balance', async () => {
  await sandbox.signIn('argentina@zelto.test');
  sandbox.control.fault(path, { status: 503, body: '', times: 2 });
  const { result: offer, rerender } = await renderHook(
    ({ from, refresh }: { from: string; refresh: boolean }) => useSwapOffer(from, 'ZQD', refresh),
    { initialProps: { from: 'ARS', refresh: false }, wrapper },
  );
  await waitFor(() => expect(sandbox.control.requests(path)).toHaveLength(1));
  await waitFor(() => expect(offer.current.isLoading).toBe(false));
  expect(offer.current).toMatchObject({ converted: '', price: '' });

  await focus(false);
  await focus(true);
  await waitFor(() => expect(sandbox.control.requests(path)).toHaveLength(2));
  await waitFor(() => expect(offer.current.isLoading).toBe(false));

  await act(async () => rerender({ from: 'ARS', refresh: true }));
  await waitFor(() => expect(Number(offer.current.converted)).toBeGreaterThan(0));
  const { balance, converted, price } = offer.current;
  expect(sandbox.control.requests(path)[2]?.body).toMatchObject({
    amount: Number(balance),
    from_currency: 'ARS',
  });
  expect(Number(balance) / Number(price)).toBeCloseTo(Number(converted), 4);

  await focus(false);
  await focus(true);
  await waitFor(() => expect(sandbox.control.requests(path)).toHaveLength(4));

  await act(async () => rerender({ from: 'DAI', refresh: false }));
  expect(offer.current).toMatchObject({ converted: '0', isLoading: false });
  expect(sandbox.control.requests(path)).toHaveLength(4);
});

test('requests a new quote when the same coin is chosen again', async () => {
  await sandbox.signIn('argentina@zelto.test');
  const { result: offer, rerender } = await renderHook(
    ({ choiceCount }: { choiceCount: number }) => useSwapOffer('ARS', 'ZQD', false, choiceCount),
    { initialProps: { choiceCount: 0 }, wrapper },
  );
  await waitFor(() => expect(Number(offer.current.converted)).toBeGreaterThan(0));
  await act(async () => rerender({ choiceCount: 1 }));
  await waitFor(() => expect(sandbox.control.requests(path)).toHaveLength(2));
});
