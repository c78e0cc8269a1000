import { promiseConstants } from '../constants/promiseConstants';
import { createSliceReducer } from '../slice';

/** The short-lived quote of a buy or a sale. Rates are decimal texts, in local money for one unit. */
export interface PricePromise {
  /** The trade that uses the quote sends it back. */
  uuid: string;
  currency_pair: string;
  alt_currency_pair: string | null;
  buy_rate: string;
  sell_rate: string;
  alt_buy_rate: string;
  alt_sell_rate: string;
  created_at: number;
  /** Seconds from its receipt. */
  expires_in: number;
}

interface PromiseState {
  fetching: boolean;
  error?: string | null;
  data: PricePromise | null;
  fetched: boolean;
}

const initialState: PromiseState = { fetching: false, error: null, data: null, fetched: false };

export const promise = createSliceReducer(initialState, ({ loadAfresh }) =>
  loadAfresh(
    {
      request: promiseConstants.PROMISE_REQUEST,
      success: promiseConstants.PROMISE_SUCCESS,
      failure: promiseConstants.PROMISE_FAILURE,
    },
    'fetching',
  ),
);
