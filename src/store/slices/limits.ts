import { limitsConstants } from '../constants/limitsConstants';
import { createSliceReducer, discardData } from '../slice';

/** Amounts are numbers in `currency`; -1 means no limit. */
export interface ActionLimit {
  action: string;
  currency: string;
  display_currency?: string;
  schema?: string;
  limits: {
    min_amount: number;
    max_amount: number;
    daily_amount: number;
    monthly_amount: number;
    annual_amount: number;
    daily_qty?: number;
    monthly_qty?: number;
    annual_qty?: number;
  };
  /** What is left of the limits in each period, as far as it is known. */
  remaining?: {
    daily_amount?: number;
    monthly_amount?: number;
    annual_amount?: number;
    daily_qty?: number;
    monthly_qty?: number;
    annual_qty?: number;
  };
}

export interface GatewayLimits {
  /** "global" stands for the limits across all gateways. */
  gateway: string;
  actions: ActionLimit[];
}

export interface LimitsState {
  fetching: boolean;
  error?: string | null;
  data: GatewayLimits[];
  fetched: boolean;
  updatedAt?: string;
}

const initialState: LimitsState = {
  fetching: false,
  error: null,
  data: [],
  fetched: false,
  updatedAt: undefined,
};

export const limits = createSliceReducer(initialState, ({ load }) => ({
  ...load(
    {
      request: limitsConstants.LIMITS_REQUEST,
      success: limitsConstants.LIMITS_SUCCESS,
      failure: limitsConstants.LIMITS_FAILURE,
      reset: limitsConstants.LIMITS_RESET,
    },
    'fetching',
  ),
  // A payment changes what is left of the limits, not the limits themselves.
  [discardData(limitsConstants.LIMITS_FAILURE).type]: (state) => ({
    ...state,
    data: state.data.map((limit) => ({
      ...limit,
      actions: limit.actions.map((action) => ({ ...action, remaining: {} })),
    })),
  }),
}));
