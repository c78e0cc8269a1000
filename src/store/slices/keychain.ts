import { keychainConstants } from '../constants/keychainConstants';
import { createSliceReducer } from '../slice';
import type { TwoFactorMethod } from './login';

/** The one-time-code generator on this device, with the fields that the authentication service has for it. */
export interface ZeltoGenerator extends Partial<Omit<TwoFactorMethod, 'confirmed'>> {
  /** Base32 text. */
  secret: string;
  /** As the service writes it: "SHA1". */
  algorithm: string;
  digits: number;
  /** Seconds for which a code is valid. */
  step: number;
  confirmed: boolean;
  /** E-mail address of the customer who logs in with the codes. */
  username: string;
}

export interface KeychainState {
  generator?: Partial<ZeltoGenerator>;
  error?: unknown;
}

const initialState: KeychainState = { generator: undefined, error: undefined };

export const keychain = createSliceReducer(
  initialState,
  ({ setFromPayload }) => ({
    [keychainConstants.SET_GENERATOR]: (state, { params }: { params: Partial<ZeltoGenerator> }) => ({
      ...state,
      generator: { ...state.generator, ...params },
    }),
    [keychainConstants.RESET]: () => initialState,
    [keychainConstants.SET_ERROR]: setFromPayload('error'),
  }),
  { survivesLogout: true },
);
