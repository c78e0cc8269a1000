import { ratesConstants } from '@/store/constants/ratesConstants';
import type { AppAction } from '@/store/slice';
import type { Rate } from '@/store/slices/rates';
import { endpoints } from '../endpoints';
import { createLatestRequest } from '../latest';
import { load } from '../load';

const latestRequest = createLatestRequest();

/**
 * Loads the rates, unless they are already being loaded. A refresh that is still running doesn't prevent
 * another load. A background load is always sent.
 */
export const getRates = (isRefresh = false, { isBackground = false } = {}) =>
  load({
    request: ratesRequest(isRefresh || isBackground),
    isBackground,
    send: (api, signal) => api.get<Rate[]>(endpoints.ratesUrl, { signal }),
    success: ({ data }) => ratesSuccess(data),
    failure: ratesConstants.RATES_FAILURE,
    skipIf: ({ rates }) => rates.isLoading && !isBackground,
    latest: latestRequest,
  });

export const ratesRequest = (isRefresh = false): AppAction => ({
  type: ratesConstants.RATES_REQUEST,
  payload: { isRefresh },
});
export const ratesSuccess = (data: Rate[]) => ({ type: ratesConstants.RATES_SUCCESS, payload: { data } });
export const ratesFailure = (error?: string): AppAction => ({
  type: ratesConstants.RATES_FAILURE,
  payload: { error },
});
export const ratesReset = (): AppAction => ({ type: ratesConstants.RATES_RESET, payload: {} });
