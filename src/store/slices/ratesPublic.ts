import { ratesPublicConstants } from '../constants/ratesPublicConstants';
import { createSliceReducer } from '../slice';
import type { Rate } from './rates';

/** The rates for visitors without a login. No screen shows them yet. */
interface RatesPublicState {
  isLoading: boolean;
  error?: string | false;
  success: boolean;
  fetched: boolean;
  data: Rate[] | null;
}

const initialState: RatesPublicState = {
  isLoading: true,
  error: false,
  success: false,
  fetched: false,
  data: null,
};

export const ratesPublic = createSliceReducer(initialState, ({ load }) =>
  load({
    request: ratesPublicConstants.RATES_REQUEST,
    success: ratesPublicConstants.RATES_SUCCESS,
    failure: ratesPublicConstants.RATES_FAILURE,
    reset: ratesPublicConstants.RATES_RESET,
  }),
);
