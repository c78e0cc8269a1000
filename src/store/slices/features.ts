import { featuresConstants } from '../constants/featuresConstants';
import { type AppAction, createSliceReducer } from '../slice';

export interface FeatureFlag {
  name: string;
  enabled: boolean;
}

export interface FeatureAnswer {
  data?: { products?: FeatureFlag[]; sections?: FeatureFlag[] };
}

interface FeaturesState {
  isLoading: boolean;
  fetched: boolean;
  error: string | null;
  features: FeatureAnswer;
}

const initialState: FeaturesState = {
  isLoading: false,
  fetched: false,
  error: null,
  features: { data: { products: [], sections: [] } },
};

export const getFeaturesRequest = (): AppAction => ({ type: featuresConstants.GET_FEATURES });

export const getFeaturesSuccess = (answer: FeatureAnswer): AppAction => ({
  type: featuresConstants.GET_FEATURES_SUCCESS,
  payload: answer,
});

export const getFeaturesFailure = (text?: string): AppAction => ({
  type: featuresConstants.GET_FEATURES_FAILURE,
  payload: text ?? null,
});

export const features = createSliceReducer(initialState, ({ set, backToStart }) => ({
  [featuresConstants.GET_FEATURES]: set({ isLoading: true, error: null }),
  [featuresConstants.GET_FEATURES_SUCCESS]: (state, answer: FeatureAnswer) => ({
    ...state,
    fetched: true,
    isLoading: false,
    features: answer,
  }),
  [featuresConstants.GET_FEATURES_FAILURE]: (state, error: string | null) => ({
    ...state,
    isLoading: false,
    error,
  }),
  [featuresConstants.FEATURES_RESET]: backToStart(),
}));
