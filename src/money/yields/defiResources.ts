import { TYPES } from '@/store/constants/defiTypes';
import type { DefiState } from '@/store/slices/defi';
import type { ResourceState } from '../resources/resourceState';
import { hasLoaded, type Resource, SHORT_FRESH_MS } from '../resources/resources';
import { getProviders, readInvestments } from './defiActions';

type Lists = DefiState['dashboard'];

/** Data that was loaded once stays `known` if loading it again fails. */
function listState(
  isKnown: boolean | undefined,
  { isLoading, isRefresh, isError }: Lists['investments'] | Lists['providers'],
): ResourceState {
  if (isKnown) return 'known';
  return isError && !isLoading && !isRefresh ? 'failed' : 'loading';
}

export const investmentsResource: Resource = {
  stateOf: ({ defi: { dashboard } }) =>
    listState(dashboard.investments.data.results !== undefined, dashboard.investments),
  read: () => hasLoaded(readInvestments()),
  failures: [TYPES.GET_INVESTMENTS_FAILURE],
  freshFor: SHORT_FRESH_MS,
};

/** The offers of the DeFi protocols, and their fees. Withdrawals don't need this resource. */
export const offersResource: Resource = {
  stateOf: ({ defi: { dashboard } }) => listState(dashboard.providers.fetched, dashboard.providers),
  read: () => hasLoaded(getProviders()),
  freshFor: SHORT_FRESH_MS,
};
