import { ratesCategoriesConstants } from '../constants/ratesCategoriesConstants';
import { createSliceReducer } from '../slice';

/** The tags by which the price list can be filtered. */
interface RatesCategoriesState {
  isLoading: boolean;
  error?: string | false;
  success: boolean;
  fetched: boolean;
  data: string[];
}

const initialState: RatesCategoriesState = {
  isLoading: false,
  error: false,
  success: false,
  fetched: false,
  data: [],
};

export const ratesCategories = createSliceReducer(initialState, ({ load }) =>
  load({
    request: ratesCategoriesConstants.CATEGORIES_REQUEST,
    success: ratesCategoriesConstants.CATEGORIES_SUCCESS,
    failure: ratesCategoriesConstants.CATEGORIES_FAILURE,
    reset: ratesCategoriesConstants.CATEGORIES_RESET,
  }),
);
