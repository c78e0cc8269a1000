import { registerConstants } from '../constants/registerConstants';
import { createSliceReducer, type PlainAction } from '../slice';

/** The sign-up form, filled step by step; the last step sends it whole. */
export interface RegisterForm {
  username: string;
  password: string;
  country: string;
  terms?: boolean;
  privacy?: boolean;
}

interface RegisterState {
  isLoading: boolean;
  error?: string | false;
  /** The sign-up was accepted. */
  register: boolean;
  /** The e-mail was confirmed or sent again. */
  confirmEmail: boolean;
  stored: RegisterForm;
  promotion: { promotion_validated: boolean; promotion_validated_error: unknown };
  theme: string | null;
  /** The service's response to the sign-up. */
  registerMessage?: unknown;
  data?: { resendEmail: true | null };
}

const initialState: RegisterState = {
  isLoading: false,
  error: false,
  register: false,
  confirmEmail: false,
  stored: { username: '', password: '', country: '' },
  promotion: { promotion_validated: false, promotion_validated_error: null },
  theme: null,
  registerMessage: undefined,
  data: undefined,
};

export const register = createSliceReducer(initialState, ({ set, storeDataAs }) => {
  // A failure without a text keeps the previous error.
  const failWith =
    (values: Partial<RegisterState>) =>
    (state: RegisterState, { error = state.error }: Pick<RegisterState, 'error'>): RegisterState => ({
      ...state,
      ...values,
      isLoading: false,
      error,
    });

  return {
    [registerConstants.RESET_REDUCER]: () => initialState,
    [registerConstants.SAVE_DATA]: (state, { data }: { data: Partial<RegisterForm> }) => ({
      ...state,
      isLoading: false,
      confirmEmail: false,
      error: false,
      stored: { ...state.stored, ...data },
    }),

    [registerConstants.REGISTER_REQUEST]: set({ isLoading: true, register: false, error: false }),
    // The response is in the action's `register` field, not in the payload.
    [registerConstants.REGISTER_SUCCESS]: (state, _payload: unknown, action: PlainAction) => ({
      ...state,
      isLoading: false,
      register: true,
      error: false,
      registerMessage: action.register,
    }),
    [registerConstants.REGISTER_FAILURE]: failWith({ register: false }),

    [registerConstants.CONFIRM_EMAIL_REQUEST]: set({ isLoading: true, confirmEmail: false, error: false }),
    [registerConstants.CONFIRM_EMAIL_SUCCESS]: set({ isLoading: false, confirmEmail: true, error: false }),
    [registerConstants.CONFIRM_EMAIL_FAILURE]: failWith({ confirmEmail: false }),

    [registerConstants.RESEND_EMAIL_REQUEST]: set({
      isLoading: true,
      error: false,
      data: { resendEmail: null },
    }),
    [registerConstants.RESEND_EMAIL_SUCCESS]: set({
      isLoading: false,
      error: false,
      data: { resendEmail: true },
    }),
    [registerConstants.RESEND_EMAIL_FAILURE]: failWith({}),

    [registerConstants.SET_THEME]: storeDataAs('theme'),
  };
});
