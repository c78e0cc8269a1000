import { act, renderHook, waitFor } from '@testing-library/react-native';
import type { PropsWithChildren } from 'react';
import { Provider } from 'react-redux';
import { testSandbox } from '@/api/testing/testSandbox';
import { store } from '@/store/store';
import { useSwapOffer } from './useSwapOffer';

const sandbox = testSandbox();
const wrapper = ({ children }: PropsWithChildren) => <Provider store={store}>{children}</Provider>;
const path = '/api/v3/transactions/promises/swap/';

test('a whole balance is quoted; without a quote nothing is claimed, and an empty balance needs none', async () => {
  await sandbox.signIn('argentina@zelto.test');
  sandbox.control.failNext(path, 503);
  const { result: offer, rerender } = await renderHook(
    ({ from, refresh }: { from: string; refresh: boolean }) => useSwapOffer(from, 'ZQD', refresh),
    { initialProps: { from: 'ARS', refresh: false }, wrapper },
  );
  await waitFor(() => expect(sandbox.control.requests(path)).toHaveLength(1));
  await waitFor(() => expect(offer.current.isLoading).toBe(false));
  expect(offer.current).toMatchObject({ converted: '', price: '' });

  await act(async () => rerender({ from: 'ARS', refresh: true }));
  await waitFor(() => expect(Number(offer.current.converted)).toBeGreaterThan(0));
  const { balance, converted, price } = offer.current;
  expect(sandbox.control.requests(path)[1]?.body).toMatchObject({ amount: balance, from_currency: 'ARS' });
  expect(Number(balance) / Number(price)).toBeCloseTo(Number(converted), 4);

  await act(async () => rerender({ from: 'DAI', refresh: false }));
  expect(offer.current).toMatchObject({ converted: '0', isLoading: false });
  expect(sandbox.control.requests(path)).toHaveLength(2);
});
