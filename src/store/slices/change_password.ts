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

export const change_password = createSliceReducer(initialState, ({ set, resetState }) => ({
  [changePasswordConstants.CHANGE_PASSWORD_RESET_REDUCER]: resetState(),
  [changePasswordConstants.CHANGE_PASSWORD_REQUEST]: set({
    error: false,
    passwordChanged: false,
    isLoading: true,
  }),
  [changePasswordConstants.CHANGE_PASSWORD_SUCCESS]: set(
    { error: false, passwordChanged: true, isLoading: false },
    'data',
  ),
  [changePasswordConstants.CHANGE_PASSWORD_FAILURE]: set(
    { passwordChanged: false, isLoading: false },
    'error',
  ),
}));
