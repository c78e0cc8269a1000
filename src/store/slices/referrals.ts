import { referralsConstants } from '../constants/referralsConstants';
import { createSliceReducer } from '../slice';

interface ReferralsState {
  isLoading: boolean;
  error?: string | false;
  success: boolean;
  data: unknown;
  fetched: boolean;
  info: unknown;
}

const initialState: ReferralsState = {
  isLoading: true,
  error: false,
  success: false,
  data: null,
  fetched: false,
  info: null,
};

export const referrals = createSliceReducer(initialState, ({ load, set, setWithPayload, storeDataAs }) => ({
  ...load({
    request: referralsConstants.REFERRALS_REQUEST,
    success: referralsConstants.REFERRALS_SUCCESS,
    failure: referralsConstants.REFERRALS_FAILURE,
  }),
  [referralsConstants.REFERRALS_REQUEST]: set({
    error: false,
    success: false,
    isLoading: true,
    data: null,
  }),
  [referralsConstants.REFERRALS_SUCCESS]: (state, { data }: { data?: { data?: unknown } }) => ({
    ...state,
    isLoading: false,
    error: false,
    success: true,
    fetched: true,
    data: data?.data,
  }),
  [referralsConstants.GET_REFERRALS_INFO]: set({ isLoading: true, error: false }),
  [referralsConstants.GET_REFERRALS_INFO_SUCCESS]: storeDataAs('info', { fetched: true, isLoading: false }),
  [referralsConstants.GET_REFERRALS_INFO_FAILURE]: setWithPayload(
    { fetched: false, isLoading: false },
    'error',
  ),
}));
