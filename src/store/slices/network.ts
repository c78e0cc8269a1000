import { addressConstants } from '../constants/addressConstants';
import { createSliceReducer } from '../slice';

export interface NetworkState {
  currency: string;
  networkIsLoading: boolean;
  networkError: boolean;
  networkSuccess: boolean;
  networkFetched: boolean;
  networkData: { status: string; code: string; detail: string; data: unknown[] };
}

const initialState: NetworkState = {
  currency: '',
  networkIsLoading: false,
  networkError: false,
  networkSuccess: false,
  networkFetched: false,
  networkData: { status: '', code: '', detail: '', data: [] },
};

export const network = createSliceReducer(initialState, ({ set, setWithPayload, storeDataAs }) => ({
  [addressConstants.ADDRESS_NETWORKS_REQUEST]: setWithPayload(
    { networkError: false, networkSuccess: false, networkIsLoading: true },
    'currency',
  ),
  [addressConstants.ADDRESS_NETWORKS_SUCCESS]: storeDataAs('networkData', {
    networkIsLoading: false,
    networkError: false,
    networkSuccess: true,
    networkFetched: true,
  }),
  [addressConstants.ADDRESS_NETWORKS_FAILURE]: set({
    networkIsLoading: false,
    networkError: true,
    networkSuccess: false,
    networkFetched: false,
  }),
}));
