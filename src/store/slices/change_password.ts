import { changePasswordConstants } from '../constants/changePasswordConstants';
import { createSliceReducer } from '../slice';

interface ChangePasswordState {
  isLoading: boolean;
  error?: string | false;
  passwordChanged: boolean;
  data: unknown;
}

const initialState: ChangePasswordState = {
  isLoading: false,
  error: false,
  passwordChanged: false,
  data: null,
};

export const change_password = createSliceReducer(initialState, ({ set, setWithPayload }) => ({
  [changePasswordConstants.CHANGE_PASSWORD_RESET_REDUCER]: () => initialState,
  [changePasswordConstants.CHANGE_PASSWORD_REQUEST]: set({
    error: false,
    passwordChanged: false,
    isLoading: true,
  }),
  [changePasswordConstants.CHANGE_PASSWORD_SUCCESS]: setWithPayload(
    { error: false, passwordChanged: true, isLoading: false },
    'data',
  ),
  [changePasswordConstants.CHANGE_PASSWORD_FAILURE]: setWithPayload(
    { passwordChanged: false, isLoading: false },
    'error',
  ),
}));
