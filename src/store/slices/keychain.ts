import { keychainConstants } from '../constants/keychainConstants';
import { createSliceReducer } from '../slice';
import type { TwoFactorMethod } from './login';

/** The device's own one-time-code generator, with the fields of its device at the service. */
export interface ZeltoGenerator extends Partial<Omit<TwoFactorMethod, 'confirmed'>> {
  /** Base32 text. */
  secret: string;
  /** As the service writes it: "SHA1". */
  algorithm: string;
  digits: number;
  /** Seconds for which a code holds. */
  step: number;
  confirmed: boolean;
  /** E-mail of the user whom the codes log in. */
  username: string;
}

export interface KeychainState {
  generator?: Partial<ZeltoGenerator>;
  error?: unknown;
}

const initialState: KeychainState = { generator: undefined, error: undefined };

export const keychain = createSliceReducer(
  initialState,
  ({ take, backToStart }) => ({
    [keychainConstants.SET_GENERATOR]: (state, { params }: { params: Partial<ZeltoGenerator> }) => ({
      ...state,
      generator: { ...state.generator, ...params },
    }),
    [keychainConstants.RESET]: backToStart(),
    [keychainConstants.SET_ERROR]: take('error'),
  }),
  { outlivesUser: true },
);
