import { useDispatch, useSelector } from 'react-redux';
import { loadBalancesTree } from '@/api/actions/balancesTreeActions';
import { isAccountMissingSelector, loadMissingAccount } from '@/api/actions/missingAccount';
import type { RootState } from '@/store/rootReducer';
import { referenceCurrencySelector } from '@/store/selectors';
import type { AppDispatch } from '@/store/store';
import { grandTotalStateOf, type TotalsState, totalsStateOf } from './balancesModel';
import { balanceWalletSelectors } from './useGetBalancesWallet';

const stateBy =
  (stateOf: typeof totalsStateOf) =>
  (state: RootState): TotalsState =>
    isAccountMissingSelector(state)
      ? 'failed'
      : stateOf(balanceWalletSelectors(state), referenceCurrencySelector(state));
const totalsStateSelector = stateBy(totalsStateOf);
const grandTotalStateSelector = stateBy(grandTotalStateOf);

/** The currency of the totals, and whether they are known in it: those of the accounts, and of everything together. */
export function useTotals() {
  const dispatch = useDispatch<AppDispatch>();
  return {
    referenceCurrency: useSelector(referenceCurrencySelector),
    state: useSelector(totalsStateSelector),
    grandTotalState: useSelector(grandTotalStateSelector),
    retry: () => {
      dispatch(loadMissingAccount());
      dispatch(loadBalancesTree(true));
    },
  };
}
