import { resetPaswordConstants } from '../constants/resetPaswordConstants';
import { createSliceReducer } from '../slice';

interface ResetPasswordState {
  isLoading: boolean;
  error?: string | false;
  /** The recovery e-mail was sent. */
  passwordKeyGenerated: boolean;
  passwordChanged: boolean;
  data: unknown;
  /** The address to which the recovery e-mail was sent. */
  stored: { email: string };
}

const initialState: ResetPasswordState = {
  isLoading: false,
  error: false,
  passwordKeyGenerated: false,
  passwordChanged: false,
  data: null,
  stored: { email: '' },
};

export const reset_password = createSliceReducer(initialState, ({ set, setWithPayload }) => {
  const fail = setWithPayload({ passwordKeyGenerated: false, isLoading: false }, 'error');

  return {
    [resetPaswordConstants.RESET_REDUCER]: () => initialState,
    [resetPaswordConstants.GENERATE_RESET_PASSWORD_REQUEST]: (state, { email }: { email: string }) => ({
      ...state,
      error: false,
      passwordKeyGenerated: false,
      isLoading: true,
      stored: { ...state.stored, email },
    }),
    [resetPaswordConstants.GENERATE_RESET_PASSWORD_SUCCESS_GET]: set({
      error: false,
      passwordKeyGenerated: true,
      isLoading: false,
    }),
    [resetPaswordConstants.GENERATE_RESET_PASSWORD_FAILURE_GET]: fail,
    [resetPaswordConstants.RESET_PASSWORD_REQUEST]: set({
      error: false,
      passwordChanged: false,
      isLoading: true,
    }),
    [resetPaswordConstants.RESET_PASSWORD_SUCCESS_GET]: set({
      error: false,
      passwordChanged: true,
      isLoading: false,
    }),
    [resetPaswordConstants.RESET_PASSWORD_FAILURE_GET]: fail,
  };
});
