import { netIncomeConstants } from '../constants/netIncomeConstants';
import { createSliceReducer } from '../slice';

/** Mexico's income ranges. The identity check doesn't use them, but calls `getOccupations`. */
interface NetIncomeState {
  fetching: boolean;
  error?: string | null;
  data: unknown[] | null;
  fetched: boolean;
}

const initialState: NetIncomeState = { fetching: false, error: null, data: null, fetched: false };

export const net_income = createSliceReducer(initialState, ({ resetAndLoad }) =>
  resetAndLoad(
    {
      request: netIncomeConstants.REQUEST_GET_NET_INCOME,
      success: netIncomeConstants.SUCCESS_GET_NET_INCOME,
      failure: netIncomeConstants.FAILURE_GET_NET_INCOME,
    },
    'fetching',
  ),
);
