import { TYPES } from '@/store/constants/defiTypes';
import type { RootState } from '@/store/rootReducer';
import { ACTED_ON, type Reading } from '../readings/readings';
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
  failures: [TYPES.GET_INVESTMENTS_FAILURE],
  freshFor: ACTED_ON,
};
