import { chartPriceConstants } from '../constants/chartPriceConstants';
import { createSliceReducer } from '../slice';

export interface PricePoint {
  buy_rate: number;
  /** Day/month/year. */
  date: string;
  sell_rate: number;
}

interface ChartPriceState {
  isLoading: boolean;
  isError: boolean;
  /** By ticker. */
  data: Record<string, PricePoint[]> | null;
  /** A finger is on the chart. */
  isTouch: boolean;
  /** Ticker of the history loaded last. */
  currency: string | null;
  /** The point under the finger. */
  selected: Partial<PricePoint>;
  updatedAt?: string | null;
}

const initialState: ChartPriceState = {
  isLoading: true,
  isError: false,
  data: null,
  isTouch: false,
  currency: null,
  selected: {},
  updatedAt: undefined,
};

export const chart_price = createSliceReducer(initialState, ({ set, setWithPayload }) => ({
  [chartPriceConstants.TOUCH_MOVE]: setWithPayload({ isTouch: true }, 'selected'),
  [chartPriceConstants.TOUCH_END]: setWithPayload({ isTouch: false }, 'selected'),
  [chartPriceConstants.PRICES_RESET]: () => initialState,
  [chartPriceConstants.PRICES_REQUEST_START]: set({ isLoading: true, isError: false }),
  [chartPriceConstants.PRICES_REQUEST_FAILURE]: set({ isLoading: false, isError: true }),
  [chartPriceConstants.PRICES_REQUEST_SUCCESS]: setWithPayload(
    { isLoading: false, isError: false },
    'currency',
    'data',
    'updatedAt',
  ),
}));
