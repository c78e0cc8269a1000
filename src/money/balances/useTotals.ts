import { useSelector } from 'react-redux';
import type { RootState } from '@/store/rootReducer';
import { referenceCurrencySelector } from '@/store/selectors';
import type { ReadingState } from '../readings/readingState';
import { readings } from '../readings/readings';
import { useReadings } from '../readings/useReadings';
import { balanceWalletSelectors, grandTotalStateOf } from './balancesModel';

const grandTotalStateSelector = (state: RootState): ReadingState =>
  grandTotalStateOf(balanceWalletSelectors(state), referenceCurrencySelector(state));

/**
 * The currency of the totals, and whether the totals are known in it: `state` for the accounts,
 * `grandTotalState` for everything together.
 */
export function useTotals() {
  const { state, retry } = useReadings(readings.totals);
  const grandTotalState = useSelector(grandTotalStateSelector);
  return {
    referenceCurrency: useSelector(referenceCurrencySelector),
    state,
    grandTotalState: state === 'known' ? grandTotalState : state,
    retry,
  };
}
