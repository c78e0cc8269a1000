import type { RootState } from '@/store/rootReducer';
import { getInvestmentsSuccess } from '@/store/slices/defi';
import type { AppThunk } from '@/store/store';
import { ACTED_ON, type Reading } from '../readings/readings';
import { readAgain } from '../readings/refresh';
import { getInvestments } from './defiActions';
import { defiListsState } from './useDefi';

const haveFailed = ({ defi }: RootState): boolean =>
  Boolean(defi.dashboard.investments.isError || defi.dashboard.providers.isError);

/** What the customer has in DeFi protocols, what these offer, and what they take. */
export const defiReading: Reading = {
  stateOf: defiListsState,
  read: () => async (dispatch, getState) => {
    await dispatch(getInvestments(true));
    return !haveFailed(getState());
  },
  freshFor: ACTED_ON,
};

/** After a movement. The list from before it lacks what has been deposited, or holds what has come back. */
export const readInvestmentsAnew = (): AppThunk<Promise<boolean>> => (dispatch) => {
  dispatch(getInvestmentsSuccess({}));
  return readAgain(defiReading, { isOutdated: true });
};
