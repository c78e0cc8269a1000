import { countriesConstants } from '@/store/constants/countriesConstants';
import type { CountriesState } from '@/store/slices/countries';
import { endpoints } from '../endpoints';
import { load } from '../load';

export const getCountries = () =>
  load({
    request: countriesConstants.REQUEST_GET_COUNTRIES,
    send: (api) => api.get<NonNullable<CountriesState['data']>>(endpoints.countriesUrl),
    success: countriesConstants.SUCCESS_GET_COUNTRIES,
    failure: countriesConstants.FAILURE_GET_COUNTRIES,
    survivesLogout: true,
  });
