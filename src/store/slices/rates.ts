import { ratesConstants } from '../constants/ratesConstants';
import { createSliceReducer } from '../slice';

/** The price of one unit of a currency in another, as decimal strings. */
export interface Rate {
  /** Base and quote: "BTC_ARS". */
  ticker: string;
  /** What the customer pays for a unit. */
  buy_rate: string;
  /** What the customer gets for a unit. */
  sell_rate: string;
  /** Signed, in percent. */
  variation: string;
}

export interface RatesState {
  isLoading: boolean;
  isRefresh: boolean;
  error?: string | false;
  success: boolean;
  fetched: boolean;
  data: Rate[];
}

const initialState: RatesState = {
  isLoading: false,
  isRefresh: false,
  error: false,
  success: false,
  fetched: false,
  data: [],
};

export const rates = createSliceReducer(initialState, ({ load }) =>
  load({
    request: ratesConstants.RATES_REQUEST,
    success: ratesConstants.RATES_SUCCESS,
    failure: ratesConstants.RATES_FAILURE,
    reset: ratesConstants.RATES_RESET,
  }),
);
