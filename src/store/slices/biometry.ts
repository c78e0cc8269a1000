import { biometryConstants } from '../constants/biometryConstants';
import { createSliceReducer } from '../slice';

export interface BiometryState {
  /** The login as typed, encrypted under the PIN. */
  credentials: string | null;
  /** The same login, encrypted under the signature that the biometric prompt returns. */
  bioCredentials: string | null;
  pinDismiss: boolean;
  bioDismiss: boolean;
  /** The PIN's digits. After a restart only the text "set", because the digits aren't stored. */
  pin: string | null;
  pin_repeat: string | null;
  /** Wrong entries in a row. They are stored, because a restart must not give new tries. */
  pin_tries: number;
  /** All tries are used up: only the password opens the application. */
  pin_forgot: boolean;
  /** "pin" or a biometric method. */
  method: string | null;
  /**
   * Whether the login in progress was started with the PIN. If it wasn't, the PIN is removed when the login
   * succeeds.
   */
  fromPin: boolean;
}

const initialState: BiometryState = {
  credentials: null,
  bioCredentials: null,
  pinDismiss: false,
  bioDismiss: false,
  pin: null,
  pin_repeat: null,
  pin_tries: 0,
  pin_forgot: false,
  method: null,
  fromPin: false,
};

export const biometry = createSliceReducer(initialState, ({ set, setFromPayload, setWithPayload }) => {
  // Setting up a way to unlock clears the dismissals and the failed tries.
  const clearedFlags = { pinDismiss: false, bioDismiss: false, pin_tries: 0, pin_forgot: false };

  return {
    [biometryConstants.SET_ENCRYPTED_CREDENTIALS]: setWithPayload(
      { ...clearedFlags, method: 'pin' },
      'credentials',
    ),
    [biometryConstants.SET_ENCRYPTED_BIO_CREDENTIALS]: setWithPayload(
      clearedFlags,
      'bioCredentials',
      'method',
    ),
    [biometryConstants.RESET_BIOMETRY]: () => initialState,
    [biometryConstants.DISMISS_PIN]: set({ pinDismiss: true }),
    [biometryConstants.DISMISS_BIO]: set({ bioDismiss: true }),
    [biometryConstants.SAVE_DATA]: (state, { data }: { data: Partial<BiometryState> }) => ({
      ...state,
      ...data,
    }),
    [biometryConstants.RESET_BIOCREDENTIALS_ONLY]: set({
      bioCredentials: null,
      bioDismiss: false,
      method: null,
      pin_forgot: false,
    }),
    [biometryConstants.SET_FROM_PIN]: setFromPayload('fromPin'),
  };
});
