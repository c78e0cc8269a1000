import { twoFactorConstants } from '@/store/constants/twoFactorConstants';
import type { TwoFactorMethod } from '@/store/slices/login';
import { endpoints } from '../endpoints';
import { load } from '../load';

/**
 * Loads the customer's second-factor methods. Called at the start of every session and after a change of the
 * account's country. A server error isn't shown: customers who return from the page of a payment service would
 * take it for a failed payment.
 */
export const getMethods = () =>
  load({
    request: twoFactorConstants.REQUEST_GET_METHODS,
    handleErrors: false,
    send: (api) => api.get<TwoFactorMethod[]>(endpoints.twoFactorDevicesUrl),
    success: twoFactorConstants.SUCCESS_GET_METHODS,
    failure: twoFactorConstants.FAILURE_GET_METHODS,
  });
