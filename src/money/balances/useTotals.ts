import { useSelector } from 'react-redux';
import type { RootState } from '@/store/rootReducer';
import { referenceCurrencySelector } from '@/store/selectors';
import type { ResourceState } from '../resources/resourceState';
import { resources } from '../resources/resources';
import { useResources } from '../resources/useResources';
import { balanceWalletSelectors, getGrandTotalState } from './balancesModel';

const grandTotalStateSelector = (state: RootState): ResourceState =>
  getGrandTotalState(balanceWalletSelectors(state), referenceCurrencySelector(state));

/**
 * The currency of the totals, and whether the totals are known in it: `state` for the accounts,
 * `grandTotalState` for everything together.
 */
export function useTotals() {
  const { state, retry } = useResources(resources.totals);
  const grandTotalState = useSelector(grandTotalStateSelector);
  return {
    referenceCurrency: useSelector(referenceCurrencySelector),
    state,
    grandTotalState: state === 'success' ? grandTotalState : state,
    retry,
  };
}
