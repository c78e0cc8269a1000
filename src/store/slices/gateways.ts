import { gatewaysConstants } from '../constants/gatewaysConstants';
import { createSliceReducer } from '../slice';

/** Percentages of the amount, as decimal strings. */
interface GatewayFees {
  fee: string;
  /** The fee if it is paid in the alternative currency. */
  alt_fee: string | null;
}

/** One operation that a gateway offers. */
export interface GatewayAction extends GatewayFees {
  action: string;
  enabled: boolean;
  account_enabled: boolean;
  fixed_fee: string;
  alt_fee_currency: string | null;
  /** Fees of the pairs that have fees of their own, by pair: "BTC_ARS". */
  custom_fee_currencies: Record<string, GatewayFees>;
  min_amount?: string | number | null;
  schemas?: unknown[];
}

/** A payment method that is available in the customer's country. */
export interface Gateway {
  gateway: string;
  name: string;
  actions: GatewayAction[];
}

/** One operation of a gateway, together with the gateway's name. */
export interface GatewayOption
  extends Pick<
    GatewayAction,
    'action' | 'min_amount' | 'fee' | 'alt_fee' | 'alt_fee_currency' | 'custom_fee_currencies'
  > {
  gateway: string;
  label: string;
  accountEnabled: boolean;
}

interface GatewaysState {
  isLoading: boolean;
  fetched: boolean;
  error?: string | false;
  /** The gateways that offer `action`. */
  data: GatewayOption[] | null;
  action?: string | null;
  allGatewaysData: Gateway[];
}

const initialState: GatewaysState = {
  isLoading: false,
  fetched: false,
  error: false,
  data: null,
  action: null,
  allGatewaysData: [],
};

export const gateways = createSliceReducer(initialState, ({ set, setWithPayload, storeDataAs }) => ({
  [gatewaysConstants.GATEWAYS_REQUEST]: set({ error: false, isLoading: true }),
  [gatewaysConstants.GATEWAYS_FILTER_ACTIONS]: setWithPayload(
    { fetched: true, isLoading: false, error: false },
    'data',
    'action',
  ),
  [gatewaysConstants.ALL_GATEWAYS_REQUEST]: (state, { isRefresh = false }: { isRefresh?: boolean }) => ({
    ...state,
    error: false,
    isLoading: !isRefresh,
  }),
  [gatewaysConstants.ALL_GATEWAYS_SUCCESS]: storeDataAs('allGatewaysData', {
    isLoading: false,
    error: false,
    fetched: true,
  }),
  [gatewaysConstants.ALL_GATEWAYS_FAILURE]: setWithPayload({ isLoading: false, fetched: false }, 'error'),
}));
