import { ratesConstants } from '@/store/constants/ratesConstants';
import type { AppAction } from '@/store/slice';
import type { Rate } from '@/store/slices/rates';
import { endpoints } from '../endpoints';
import { createLatest } from '../latest';
import { load } from '../load';

const readings = createLatest();

/**
 * Loads the rates, unless a load is already running; a refresh doesn't count as one. A quiet load is always
 * sent.
 */
export const getRates = (isRefresh = false, { isQuiet = false } = {}) =>
  load({
    request: ratesRequest(isRefresh || isQuiet),
    isQuiet,
    send: (api, signal) => api.get<Rate[]>(endpoints.ratesUrl, { signal }),
    success: ({ data }) => ratesSuccess(data),
    failure: ratesConstants.RATES_FAILURE,
    skipIf: ({ rates }) => rates.isLoading && !isQuiet,
    latest: readings,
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
