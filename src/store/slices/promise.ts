import { promiseConstants } from '../constants/promiseConstants';
import { createSliceReducer } from '../slice';

/** The short-lived quote of a buy or a sale. Rates are decimal strings, in local currency per unit. */
export interface PricePromise {
  /** Sent with the trade that uses the quote. */
  uuid: string;
  currency_pair: string;
  alt_currency_pair: string | null;
  buy_rate: string;
  sell_rate: string;
  alt_buy_rate: string;
  alt_sell_rate: string;
  created_at: number;
  /** Seconds for which the quote is valid once it is received. */
  expires_in: number;
}

interface PromiseState {
  fetching: boolean;
  error?: string | null;
  data: PricePromise | null;
  fetched: boolean;
}

const initialState: PromiseState = { fetching: false, error: null, data: null, fetched: false };

export const promise = createSliceReducer(initialState, ({ resetAndLoad }) =>
  resetAndLoad(
    {
      request: promiseConstants.PROMISE_REQUEST,
      success: promiseConstants.PROMISE_SUCCESS,
      failure: promiseConstants.PROMISE_FAILURE,
    },
    'fetching',
  ),
);
