import { TYPES } from '@/store/constants/defiTypes';
import type { DefiState } from '@/store/slices/defi';
import type { ResourceState } from '../resources/resourceState';
import { hasLoaded, type Resource, SHORT_STALE_TIME } from '../resources/resources';
import { getProviders, readInvestments } from './defiActions';

type Lists = DefiState['dashboard'];

/** Data that was loaded once stays `known` if loading it again fails. */
function listState(
  isLoaded: boolean | undefined,
  { isLoading, isRefresh, isError }: Lists['investments'] | Lists['providers'],
): ResourceState {
  if (isLoaded) return 'success';
  return isError && !isLoading && !isRefresh ? 'error' : 'loading';
}

export const investmentsResource: Resource = {
  selectState: ({ defi: { dashboard } }) =>
    listState(dashboard.investments.data.results !== undefined, dashboard.investments),
  read: () => hasLoaded(readInvestments()),
  failures: [TYPES.GET_INVESTMENTS_FAILURE],
  staleTime: SHORT_STALE_TIME,
};

/** The offers of the DeFi protocols, and their fees. Withdrawals don't need this resource. */
export const offersResource: Resource = {
  selectState: ({ defi: { dashboard } }) => listState(dashboard.providers.fetched, dashboard.providers),
  read: () => hasLoaded(getProviders()),
  staleTime: SHORT_STALE_TIME,
};
