import { totpConstants } from '../constants/totpConstants';
import { createSliceReducer } from '../slice';

export interface TotpState {
  generators: {
    defaultGenerator: {
      username: string | null;
      secret: string | null;
      algorithm: string | null;
      digits: number;
      step: number;
      confirmed: boolean;
    };
  };
}

const initialState: TotpState = {
  generators: {
    defaultGenerator: {
      username: null,
      secret: null,
      algorithm: null,
      digits: 6,
      step: 30,
      confirmed: false,
    },
  },
};

/** Holds the code generator that an earlier version stored. It can only be removed. */
export const totp = createSliceReducer(
  initialState,
  () => ({ [totpConstants.RESET_TOTP]: () => initialState }),
  { survivesLogout: true },
);
