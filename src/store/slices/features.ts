import { featuresConstants } from '../constants/featuresConstants';
import { type AppAction, createSliceReducer } from '../slice';

export interface FeatureFlag {
  name: string;
  enabled: boolean;
}

export interface FeatureResponse {
  data?: { products?: FeatureFlag[]; sections?: FeatureFlag[] };
}

interface FeaturesState {
  isLoading: boolean;
  fetched: boolean;
  error: string | null;
  features: FeatureResponse;
}

const initialState: FeaturesState = {
  isLoading: false,
  fetched: false,
  error: null,
  features: { data: { products: [], sections: [] } },
};

export const getFeaturesRequest = (): AppAction => ({ type: featuresConstants.GET_FEATURES });

export const getFeaturesSuccess = (response: FeatureResponse): AppAction => ({
  type: featuresConstants.GET_FEATURES_SUCCESS,
  payload: response,
});

export const getFeaturesFailure = (message?: string): AppAction => ({
  type: featuresConstants.GET_FEATURES_FAILURE,
  payload: message ?? null,
});

export const features = createSliceReducer(initialState, ({ set }) => ({
  [featuresConstants.GET_FEATURES]: set({ isLoading: true, error: null }),
  [featuresConstants.GET_FEATURES_SUCCESS]: (state, response: FeatureResponse) => ({
    ...state,
    fetched: true,
    isLoading: false,
    features: response,
  }),
  [featuresConstants.GET_FEATURES_FAILURE]: (state, error: string | null) => ({
    ...state,
    isLoading: false,
    error,
  }),
  [featuresConstants.FEATURES_RESET]: () => initialState,
}));
