import { resetConstants } from '../constants/resetConstants';
import { createSliceReducer } from '../slice';

/** The reset of the second factor, for which the customer has to record a video as a proof of life. */
export interface ResetState {
  isLoading: boolean;
  error?: string | false;
  stored: { username: string; [stepField: string]: unknown };
  data: { sentence: string };
  fetched: boolean;
  /** Where the video is to be uploaded. */
  link: { url?: string; fields?: Record<string, string> };
  s3: unknown;
  confirm: { life_proof_video?: string };
}

const initialState: ResetState = {
  isLoading: false,
  error: false,
  stored: { username: '' },
  data: { sentence: '' },
  fetched: false,
  link: {},
  s3: {},
  confirm: {},
};

export const reset = createSliceReducer(initialState, ({ set, setWithPayload, storeDataAs }) => {
  const begin = set({ isLoading: true, error: false });
  const fail = setWithPayload({ isLoading: false }, 'error');
  const notLoading = { isLoading: false };

  return {
    [resetConstants.RESET_REDUCER]: () => initialState,
    [resetConstants.RESET_REQUEST]: begin,
    [resetConstants.RESET_SUCCESS]: setWithPayload({ isLoading: false, fetched: true }, 'data'),
    [resetConstants.RESET_FAILURE]: setWithPayload({ isLoading: false, fetched: false }, 'error'),
    [resetConstants.SAVE_DATA]: (state, { data }: { data: Partial<ResetState['stored']> }) => ({
      ...state,
      isLoading: false,
      stored: { ...state.stored, ...data },
    }),
    [resetConstants.UPLOAD_FILE_REQUEST]: begin,
    [resetConstants.UPLOAD_FILE_SUCCESS]: storeDataAs('link', notLoading),
    [resetConstants.UPLOAD_FILE_FAILURE]: fail,
    [resetConstants.UPLOAD_FILE_S3_REQUEST]: begin,
    [resetConstants.UPLOAD_FILE_S3_SUCCESS]: storeDataAs('s3', notLoading),
    [resetConstants.UPLOAD_FILE_S3_FAILURE]: fail,
    [resetConstants.CONFIRM_FILE_REQUEST]: begin,
    [resetConstants.CONFIRM_FILE_SUCCESS]: storeDataAs('confirm', notLoading),
    [resetConstants.CONFIRM_FILE_FAILURE]: fail,
  };
});
