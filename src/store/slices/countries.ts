import { countriesConstants } from '../constants/countriesConstants';
import { createSliceReducer } from '../slice';

/** A country or a province as pickers show it. */
export interface Place {
  code: string;
  name: string;
}

export interface CountriesState {
  fetching: boolean;
  error?: string | null;
  data: { first_countries: Place[] } | null;
  fetched: boolean;
  updatedAt: string | null;
}

const initialState: CountriesState = {
  fetching: false,
  error: null,
  data: null,
  fetched: false,
  updatedAt: null,
};

export const countries = createSliceReducer(
  initialState,
  ({ resetAndLoad }) =>
    resetAndLoad(
      {
        request: countriesConstants.REQUEST_GET_COUNTRIES,
        success: countriesConstants.SUCCESS_GET_COUNTRIES,
        failure: countriesConstants.FAILURE_GET_COUNTRIES,
      },
      'fetching',
    ),
  { survivesLogout: true },
);
