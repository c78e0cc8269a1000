import { termsAndConditionsConstants } from '../constants/termsAndConditionsConstants';
import { createSliceReducer } from '../slice';

/** One terms document, and whether the customer has accepted it. */
export interface TycSummary {
  accepted?: boolean;
  code: string;
  id: string | number;
  name: string;
  country: string;
  expiration_date: string;
  link: string;
  user_date_until: string;
  /** The field of the acceptance request that holds the chosen deposit currency. */
  accept_field?: string;
  extra?: {
    cta?: string;
    description?: string;
    title?: string;
    default_currency?: string;
    show_dropdown?: boolean;
  };
}

export interface TermsAndConditionsState {
  isLoading: boolean;
  error?: string | false;
  success: boolean;
  fetched: boolean;
  data: { all?: TycSummary[] } | null;
  termsPending?: boolean | null;
}

const initialState: TermsAndConditionsState = {
  isLoading: false,
  error: false,
  success: false,
  fetched: false,
  data: null,
  termsPending: null,
};

export const termsAndConditions = createSliceReducer(initialState, ({ load }) => ({
  ...load({
    request: termsAndConditionsConstants.TERMS_AND_CONDITIONS_REQUEST,
    success: termsAndConditionsConstants.TERMS_AND_CONDITIONS_SUCCESS,
    failure: termsAndConditionsConstants.TERMS_AND_CONDITIONS_FAILURE,
    reset: termsAndConditionsConstants.TERMS_AND_CONDITIONS_RESET,
  }),
  [termsAndConditionsConstants.TERMS_AND_CONDITIONS_SUCCESS]: (
    _state,
    { data, isPending }: { data: { all?: TycSummary[] } | null; isPending?: boolean },
  ) => ({ isLoading: false, error: false, success: true, fetched: true, data, termsPending: isPending }),
}));
