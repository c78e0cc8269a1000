import { taxConstants } from '../constants/taxConstants';
import { createSliceReducer } from '../slice';

interface TaxPayerState {
  isLoading: boolean;
  error?: string | false;
  logged: boolean;
  fetched: boolean;
  data: unknown;
}

const initialState: TaxPayerState = {
  isLoading: true,
  error: false,
  logged: false,
  fetched: false,
  data: null,
};

export const tax_payer = createSliceReducer(initialState, ({ load }) =>
  load({
    request: taxConstants.SET_RESPONSIBLE_ENABLE_REQUEST,
    success: taxConstants.SET_RESPONSIBLE_ENABLE_SUCCESS,
    failure: taxConstants.SET_RESPONSIBLE_ENABLE_FAILURE,
  }),
);
