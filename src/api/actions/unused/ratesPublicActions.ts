import { ratesPublicConstants } from '@/store/constants/ratesPublicConstants';
import type { AppAction } from '@/store/slice';
import type { Rate } from '@/store/slices/rates';
import { endpoints } from '../../endpoints';
import { createLatestRequest } from '../../latest';
import { load } from '../../load';

const latestRequest = createLatestRequest();

/** Loads the public rates of Brazil for "BR", and those of Argentina otherwise. */
export const getPublicRates = (country?: string) =>
  load({
    request: ratesPublicConstants.RATES_REQUEST,
    send: (api, signal) => {
      const ratesCountry = country === 'BR' ? 'BR' : 'AR';
      return api.get<Rate[]>(`${endpoints.publicRatesUrl}?country=${ratesCountry}`, { signal });
    },
    success: ratesPublicConstants.RATES_SUCCESS,
    failure: ratesPublicConstants.RATES_FAILURE,
    latest: latestRequest,
  });

export const ratesReset = (): AppAction => ({ type: ratesPublicConstants.RATES_RESET, payload: {} });
