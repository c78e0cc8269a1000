import { networkFeeConstants } from '../constants/networkFeeConstants';
import { createSliceReducer } from '../slice';

interface NetworkFeeState {
  isLoading: boolean;
  error?: string | false;
  success: boolean;
  fetched: boolean;
  data: unknown;
}

const initialState: NetworkFeeState = {
  isLoading: false,
  error: false,
  success: false,
  fetched: false,
  data: null,
};

export const networkFee = createSliceReducer(initialState, ({ load, set }) => ({
  ...load({
    request: networkFeeConstants.NETWORK_FEE_REQUEST,
    success: networkFeeConstants.NETWORK_FEE_SUCCESS,
    failure: networkFeeConstants.NETWORK_FEE_FAILURE,
    reset: networkFeeConstants.NETWORK_FEE_RESET,
  }),
  // Discards the previous fee, which was for another amount.
  [networkFeeConstants.NETWORK_FEE_REQUEST]: set({ ...initialState, isLoading: true }),
}));
