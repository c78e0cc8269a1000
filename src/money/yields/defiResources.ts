import { TYPES } from '@/store/constants/defiTypes';
import type { DefiState } from '@/store/slices/defi';
import type { ResourceState } from '../resources/resourceState';
import { hasLoaded, type Resource, SHORT_STALE_TIME } from '../resources/resources';
import { getProviders, loadInvestments } from './defiActions';

type Dashboard = DefiState['dashboard'];

/** Returns the state of a list. Data that was loaded once stays `success` if loading it again fails. */
function getListState(
  isLoaded: boolean | undefined,
  { isLoading, isRefresh, isError }: Dashboard['investments'] | Dashboard['providers'],
): ResourceState {
  if (isLoaded) return 'success';
  return isError && !isLoading && !isRefresh ? 'error' : 'loading';
}

export const investmentsResource: Resource = {
  selectState: ({ defi: { dashboard } }) =>
    getListState(dashboard.investments.data.results !== undefined, dashboard.investments),
  read: () => hasLoaded(loadInvestments()),
  failures: [TYPES.GET_INVESTMENTS_FAILURE],
  staleTime: SHORT_STALE_TIME,
};

/** The offers of the DeFi protocols, and their fees. Withdrawals don't need this resource. */
export const offersResource: Resource = {
  selectState: ({ defi: { dashboard } }) => getListState(dashboard.providers.fetched, dashboard.providers),
  read: () => hasLoaded(getProviders()),
  staleTime: SHORT_STALE_TIME,
};
