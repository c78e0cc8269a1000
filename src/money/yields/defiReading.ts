import { TYPES } from '@/store/constants/defiTypes';
import type { DefiState } from '@/store/slices/defi';
import type { ReadingState } from '../readings/readingState';
import { ACTED_ON, ending, type Reading } from '../readings/readings';
import { getProviders, readInvestments } from './defiActions';

type Lists = DefiState['dashboard'];

/** Data that was loaded once stays `known` if loading it again fails. */
function listState(
  isKnown: boolean | undefined,
  { isLoading, isRefresh, isError }: Lists['investments'] | Lists['providers'],
): ReadingState {
  if (isKnown) return 'known';
  return isError && !isLoading && !isRefresh ? 'failed' : 'loading';
}

export const investmentsReading: Reading = {
  stateOf: ({ defi: { dashboard } }) =>
    listState(dashboard.investments.data.results !== undefined, dashboard.investments),
  read: () => ending(readInvestments()),
  failures: [TYPES.GET_INVESTMENTS_FAILURE],
  freshFor: ACTED_ON,
};

/** The offers of the DeFi protocols, and their fees. Withdrawals don't need this reading. */
export const offersReading: Reading = {
  stateOf: ({ defi: { dashboard } }) => listState(dashboard.providers.fetched, dashboard.providers),
  read: () => ending(getProviders()),
  freshFor: ACTED_ON,
};
