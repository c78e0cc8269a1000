import { useSelector } from 'react-redux';
import type { RootState } from '@/store/rootReducer';
import { readings } from '../readings/readings';
import { useReadings } from '../readings/useReadings';

/** The exchange's own account, to which customers send money. It may be another one when they come back to the screen. */
export function useExchangeAccount({ isNeeded = true } = {}) {
  const { state, retry } = useReadings(...(isNeeded ? [readings.exchangeAccounts] : []));
  const data = useSelector((root: RootState) => root.zeltoBankAccounts.data);
  return {
    account: data?.[0],
    /** The list has come, although it may be empty. */
    isKnown: data !== null,
    /** Nobody can send money there for now. */
    hasNone: data?.length === 0,
    isLoading: state === 'loading',
    hasFailed: state === 'failed',
    load: retry,
  };
}
