import { ChartsConstants } from '../constants/chartsConstants';
import { createSliceReducer } from '../slice';

/** The short price histories of the price widgets. */
export interface ChartsState {
  isLoading: boolean;
  isRefresh: boolean;
  error?: string | false;
  success: boolean;
  fetched: boolean;
  /** By pair, as in "BTC_ARS"; an empty list until loaded. */
  data: Record<string, { buy_rate: string | number }[]> | [];
}

const initialState: ChartsState = {
  isLoading: false,
  isRefresh: false,
  error: false,
  success: false,
  fetched: false,
  data: [],
};

export const charts = createSliceReducer(initialState, ({ load }) =>
  load({
    request: ChartsConstants.CHARTS_REQUEST,
    success: ChartsConstants.CHARTS_SUCCESS,
    failure: ChartsConstants.CHARTS_FAILURE,
    reset: ChartsConstants.CHARTS_RESET,
  }),
);
