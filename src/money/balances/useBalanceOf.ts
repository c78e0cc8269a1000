import { useEffect } from 'react';
import { useDispatch, useSelector } from 'react-redux';
import { getBalances } from '@/api/actions/balanceActions';
import type { RootState } from '@/store/rootReducer';
import { balanceDataSelector } from '@/store/selectors';
import type { BalanceEntry } from '@/store/slices/balance';
import type { AppDispatch, AppThunk } from '@/store/store';

const loadMissingBalances = (): AppThunk => (dispatch, getState) => {
  const { fetched, isLoading } = getState().balance;
  if (!fetched && !isLoading) dispatch(getBalances());
};

/** Reads the balances when nobody has: whoever comes by a link hasn't seen the home. */
export function useBalancesLoad() {
  const dispatch = useDispatch<AppDispatch>();
  const isKnown = useSelector(({ balance }: RootState) => balance.fetched || balance.data.length > 0);
  const hasFailed = useSelector(({ balance }: RootState) => Boolean(balance.error) && !balance.isLoading);
  const retry = () => dispatch(loadMissingBalances());
  useEffect(() => {
    dispatch(loadMissingBalances());
  }, [dispatch]);
  return { isKnown, isLoading: !isKnown && !hasFailed, retry };
}

const amountOfCurrency = (balances: readonly BalanceEntry[], ticker: string | undefined): string =>
  balances.find(({ currency }) => currency === ticker)?.amount ?? '0';

/**
 * Tells what the customer can use of a currency. Of one that the list lacks there is nothing. While the balances aren't known
 * it is an empty text, which is written as a dash.
 */
export function useBalanceOf() {
  const { isKnown } = useBalancesLoad();
  const balances = useSelector(balanceDataSelector);
  return (ticker: string | undefined): string => (isKnown ? amountOfCurrency(balances, ticker) : '');
}

/** The same of one currency, for screens that money leaves from: a balance that isn't known yet is not 0. */
export function useKnownBalance(ticker: string | undefined) {
  const { isKnown, isLoading, retry } = useBalancesLoad();
  const amount = useSelector((state: RootState) => amountOfCurrency(balanceDataSelector(state), ticker));
  return { balance: isKnown ? amount : undefined, isLoading, retry };
}
