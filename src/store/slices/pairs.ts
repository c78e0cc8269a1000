import { pairsConstants } from '../constants/pairsConstants';
import { createSliceReducer } from '../slice';
import type { OfferedAction } from './currencies';

/** A crypto-currency and the local currency it is traded for. */
export interface CurrencyPairInfo {
  /** "BTC_ARS". */
  ticker: string;
  base: string;
  quote: string;
  actions: OfferedAction[];
}

interface PairsState {
  fetching: boolean;
  error?: string | null;
  data: CurrencyPairInfo[];
  fetched: boolean;
  updatedAt: string | null;
}

const initialState: PairsState = {
  fetching: false,
  error: null,
  data: [],
  fetched: false,
  updatedAt: null,
};

export const pairs = createSliceReducer(initialState, ({ load }) =>
  load(
    {
      request: pairsConstants.PAIRS_REQUEST,
      success: pairsConstants.PAIRS_SUCCESS,
      failure: pairsConstants.PAIRS_FAILURE,
      reset: pairsConstants.PAIRS_RESET,
    },
    'fetching',
  ),
);
