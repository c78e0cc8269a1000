import { useEffect } from 'react';
import { useDispatch, useSelector } from 'react-redux';
import { getBalances } from '@/api/actions/balanceActions';
import type { RootState } from '@/store/rootReducer';
import type { AppDispatch, AppThunk } from '@/store/store';
import { useBalanceOf } from './useBalanceOf';

const loadMissingBalances = (): AppThunk => (dispatch, getState) => {
  const { fetched, isLoading } = getState().balance;
  if (!fetched && !isLoading) dispatch(getBalances());
};

/** What the customer can use of a currency, for screens that money leaves from: one that isn't known yet is not 0. */
export function useKnownBalance(ticker: string) {
  const dispatch = useDispatch<AppDispatch>();
  const isKnown = useSelector(({ balance }: RootState) => balance.fetched || balance.data.length > 0);
  const hasFailed = useSelector(({ balance }: RootState) => Boolean(balance.error) && !balance.isLoading);
  const balanceOf = useBalanceOf();
  useEffect(() => {
    dispatch(loadMissingBalances());
  }, [dispatch]);
  return {
    balance: isKnown ? balanceOf(ticker) : undefined,
    isLoading: !isKnown && !hasFailed,
    retry: () => dispatch(loadMissingBalances()),
  };
}
