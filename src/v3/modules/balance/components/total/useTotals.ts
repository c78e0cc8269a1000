import { useDispatch, useSelector } from 'react-redux';
import { loadBalancesTree } from '@/api/actions/balancesTreeActions';
import type { RootState } from '@/store/rootReducer';
import { referenceCurrencySelector } from '@/store/selectors';
import type { AppDispatch } from '@/store/store';
import { totalsStateOf } from '../../balancesModel';
import { balanceWalletSelectors } from '../../services/useGetBalancesWallet';

const totalsStateSelector = (state: RootState) =>
  totalsStateOf(balanceWalletSelectors(state), referenceCurrencySelector(state));

/** The currency of the totals, and whether they are known in it. */
export function useTotals() {
  const dispatch = useDispatch<AppDispatch>();
  return {
    referenceCurrency: useSelector(referenceCurrencySelector),
    state: useSelector(totalsStateSelector),
    retry: () => dispatch(loadBalancesTree(true)),
  };
}
