import { useEffect } from 'react';
import { useDispatch, useSelector } from 'react-redux';
import { getBalances } from '@/api/actions/balanceActions';
import type { RootState } from '@/store/rootReducer';
import { balanceDataSelector } from '@/store/selectors';
import type { AppDispatch, AppThunk } from '@/store/store';

/** Whoever comes by a link hasn't seen the home, which reads the balances. */
const loadMissingBalances = (): AppThunk => (dispatch, getState) => {
  const { fetched, isLoading, error } = getState().balance;
  if (!fetched && !isLoading && error === false) dispatch(getBalances());
};

/** Tells what the customer can use of a currency. Of one that the list lacks there is nothing. */
export function useBalanceOf() {
  const dispatch = useDispatch<AppDispatch>();
  const balances = useSelector(balanceDataSelector);
  useEffect(() => {
    dispatch(loadMissingBalances());
  }, [dispatch]);
  return (ticker: string | undefined): string =>
    balances.find(({ currency }) => currency === ticker)?.amount ?? '0';
}

/** The same of one currency, and nothing while nobody knows: then an amount is left to the back end to judge. */
export function useKnownBalance(ticker: string | undefined): string | undefined {
  const balance = useBalanceOf()(ticker);
  const isKnown = useSelector((state: RootState) => state.balance.fetched || state.balance.data.length > 0);
  return isKnown ? balance : undefined;
}

/** For whoever lists them all: true while there is nothing to list yet. */
export function useBalancesLoad(): boolean {
  const dispatch = useDispatch<AppDispatch>();
  useEffect(() => {
    dispatch(loadMissingBalances());
  }, [dispatch]);
  return useSelector(({ balance }: RootState) => balance.isLoading && balance.data.length === 0);
}
