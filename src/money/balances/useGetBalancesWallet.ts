import { useEffect } from 'react';
import { useDispatch, useSelector } from 'react-redux';
import { type KnownBalances, loadBalancesTree } from '@/api/actions/balancesTreeActions';
import type { RootState } from '@/store/rootReducer';
import { referenceCurrencySelector } from '@/store/selectors';
import type { BalanceWalletState } from '@/store/slices/balanceWallet';
import type { AppDispatch } from '@/store/store';

export const balanceWalletSelectors = (
  state: RootState,
): Omit<BalanceWalletState, 'data'> & { data: KnownBalances } => state.balanceWallet;

/** Loads the balances when the caller is first shown, and again in each new reference currency. */
export function useBalancesAutoLoad(isEnabled = true): void {
  const dispatch = useDispatch<AppDispatch>();
  const referenceCurrency = useSelector(referenceCurrencySelector);
  useEffect(() => {
    if (isEnabled && referenceCurrency) dispatch(loadBalancesTree());
  }, [isEnabled, referenceCurrency, dispatch]);
}

/** The balances of every account, kept current while the caller shows. */
export function useGetBalancesWallet({ disabledAutoLoad = false } = {}) {
  const dispatch = useDispatch<AppDispatch>();
  const { data, isLoading, isFetching, isError } = useSelector(balanceWalletSelectors);
  useBalancesAutoLoad(!disabledAutoLoad);
  const fetchBalancesWallet = () => dispatch(loadBalancesTree(true));
  return { data, isLoading, isFetching, isError, fetchBalancesWallet };
}
