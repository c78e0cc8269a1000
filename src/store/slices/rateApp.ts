import { rateAppConstants } from '../constants/rateAppConstants';
import { createSliceReducer } from '../slice';

/** Whether the server wants the application to be rated. */
interface RateAppState {
  isLoading: boolean;
  error: boolean;
  logged: boolean;
  fetched: boolean;
  data: { pending_review: boolean } | null;
  updatedAt?: string | null;
}

const initialState: RateAppState = {
  isLoading: true,
  error: false,
  logged: false,
  fetched: false,
  data: null,
  updatedAt: null,
};

const noPendingReview = { pending_review: false };

export const rateApp = createSliceReducer(initialState, ({ set, setWithPayload }) => {
  const fail = set({
    isLoading: false,
    fetched: false,
    error: true,
    data: noPendingReview,
    updatedAt: null,
  });

  return {
    [rateAppConstants.PENDING_REVIEW_RESET]: () => initialState,
    [rateAppConstants.GET_PENDING_REVIEW_REQUEST]: set({
      data: noPendingReview,
      error: false,
      isLoading: true,
      fetched: false,
    }),
    [rateAppConstants.GET_PENDING_REVIEW_SUCCESS]: setWithPayload(
      { isLoading: false, fetched: true, error: false },
      'data',
      'updatedAt',
    ),
    [rateAppConstants.GET_PENDING_REVIEW_FAILURE]: fail,
    [rateAppConstants.SET_PENDING_REVIEW_REQUEST]: set({ error: false, isLoading: true, updatedAt: null }),
    [rateAppConstants.SET_PENDING_REVIEW_SUCCESS]: set({
      isLoading: false,
      fetched: true,
      error: false,
      data: noPendingReview,
      updatedAt: null,
    }),
    [rateAppConstants.SET_PENDING_REVIEW_FAILURE]: fail,
  };
});
