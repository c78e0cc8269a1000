import { provincesConstants } from '../constants/provincesConstants';
import { createSliceReducer } from '../slice';
import type { Place } from './countries';

interface ProvincesState {
  fetching: boolean;
  error?: string | null;
  data: Place[];
  fetched: boolean;
}

const initialState: ProvincesState = { fetching: false, error: null, data: [], fetched: false };

export const provinces = createSliceReducer(initialState, ({ resetAndLoad }) =>
  resetAndLoad(
    {
      request: provincesConstants.REQUEST_GET_PROVINCES,
      success: provincesConstants.SUCCESS_GET_PROVINCES,
      failure: provincesConstants.FAILURE_GET_PROVINCES,
    },
    'fetching',
  ),
);
