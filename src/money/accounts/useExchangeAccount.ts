import { useSelector } from 'react-redux';
import type { RootState } from '@/store/rootReducer';
import { resources } from '../resources/resources';
import { useResources } from '../resources/useResources';

/**
 * Loads the exchange's own bank account, to which customers send money. The account may change while the
 * customer is away from the screen.
 */
export function useExchangeAccount() {
  const { state, retry } = useResources(resources.exchangeAccounts);
  const data = useSelector((root: RootState) => root.zeltoBankAccounts.data);
  return {
    account: data?.[0],
    /** Whether the list of accounts has loaded. It may be empty. */
    isLoaded: data !== null,
    /** Whether the list is empty, so that customers can't send money to the exchange for now. */
    hasNone: data?.length === 0,
    isLoading: state === 'loading',
    isError: state === 'error',
    load: retry,
  };
}
