import { personalActivityConstants } from '../constants/personalActivityConstants';
import { createSliceReducer } from '../slice';

/** Mexico's list of activities. The identity check doesn't use it, but calls `getOccupations`. */
interface PersonalActivityState {
  fetching: boolean;
  error?: string | null;
  data: unknown[] | null;
  fetched: boolean;
}

const initialState: PersonalActivityState = { fetching: false, error: null, data: null, fetched: false };

export const personal_activity = createSliceReducer(initialState, ({ resetAndLoad }) =>
  resetAndLoad(
    {
      request: personalActivityConstants.REQUEST_GET_PERSONAL_ACTIVITY,
      success: personalActivityConstants.SUCCESS_GET_PERSONAL_ACTIVITY,
      failure: personalActivityConstants.FAILURE_GET_PERSONAL_ACTIVITY,
    },
    'fetching',
  ),
);
