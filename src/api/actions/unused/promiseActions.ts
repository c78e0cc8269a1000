import { promiseConstants } from '@/store/constants/promiseConstants';
import type { PricePromise } from '@/store/slices/promise';
import { endpoints } from '../../endpoints';
import { createLatestRequest } from '../../latest';
import { load } from '../../load';

const quotes = createLatestRequest();

/**
 * Requests a price for a purchase or a sale, which the back end guarantees for a short time. Only the
 * response to the last request is stored. Purchases use `useGuaranteedPrice` instead.
 */
export const promise = (body: { currency_pair: string; alt_currency_pair?: string }) =>
  load({
    request: promiseConstants.PROMISE_REQUEST,
    send: (api) => api.post<PricePromise>(endpoints.promiseUrl, body),
    success: promiseConstants.PROMISE_SUCCESS,
    failure: promiseConstants.PROMISE_FAILURE,
    latest: quotes,
  });
