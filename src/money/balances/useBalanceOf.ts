import { useSelector } from 'react-redux';
import type { RootState } from '@/store/rootReducer';
import type { BalanceEntry } from '@/store/slices/balance';

export const DEFAULT_BALANCE: Pick<BalanceEntry, 'amount' | 'pending'> = { amount: '0', pending: '0' };

/** What the customer can use of a currency. Nothing until the balances are there: no answer is no empty account. */
export const useBalanceOf = (currency: string): typeof DEFAULT_BALANCE | undefined =>
  useSelector(
    ({ balance }: RootState) =>
      balance.data.find((entry) => entry.currency === currency) ??
      (balance.fetched ? DEFAULT_BALANCE : undefined),
  );
