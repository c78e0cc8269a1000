import { act, renderHook, waitFor } from '@testing-library/react-native';
import type { PropsWithChildren } from 'react';
import { Provider } from 'react-redux';
import { getBalances } from '@/api/actions/balanceActions';
import { getCurrencies } from '@/api/actions/currenciesActions';
import { getLimits } from '@/api/actions/limitsActions';
import { testSandbox } from '@/api/testing/testSandbox';
import { store } from '@/store/store';
import { useSwapQuote } from './useSwapQuote';

const sandbox = testSandbox();
const path = '/api/v3/transactions/promises/swap/';
const wrapper = ({ children }: PropsWithChildren) => <Provider store={store}>{children}</Provider>;

test('checks a quote against limits and balance, and sends its amount as a number', async () => {
  await sandbox.signIn('argentina@zelto.test');
  await Promise.all([
    store.dispatch(getBalances()),
    store.dispatch(getLimits()),
    store.dispatch(getCurrencies()),
  ]);
  const { result: swap } = await renderHook(() => useSwapQuote(), { wrapper });
  const ask = async (amount: string) => {
    const coins = { fromCurrency: 'BTC', toCurrency: 'ETH', amountCurrency: 'BTC' };
    await act(async () => swap.current.onRequestPromise({ ...coins, amount }));
    await waitFor(() => expect(swap.current.isLoadingPromise).toBe(false));
    return swap.current.limitsCheckResult;
  };
  expect(await ask('')).toEqual({ ok: true, error: '' });
  expect(sandbox.control.requests(path)).toEqual([]);
  expect(await ask('0.0000001')).toEqual({ ok: false, error: 'swap_error_min_limit' });
  expect(await ask('0.001')).toEqual({ ok: true, error: '' });
  expect(await ask('0.15')).toEqual({ ok: false, error: 'transactions_swap_error_balance' });
  expect(sandbox.control.requests(path)[0]?.body).toMatchObject({ amount: 0.0000001 });

  // The check includes money that arrives after the quote, without requesting another quote.
  sandbox.control.receive('argentina@zelto.test', '1', 'BTC');
  await act(() => store.dispatch(getBalances(true, { isBackground: true })));
  await waitFor(() => expect(swap.current.limitsCheckResult).toEqual({ ok: true, error: '' }));
  expect(sandbox.control.requests(path)).toHaveLength(3);

  await act(async () => swap.current.cleanPromise());
  expect(swap.current.limitsCheckResult.ok).toBe(true);
});
