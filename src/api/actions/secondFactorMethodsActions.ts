import { twoFactorConstants } from '@/store/constants/twoFactorConstants';
import type { TwoFactorMethod } from '@/store/slices/login';
import { endpoints } from '../endpoints';
import { load } from '../load';

/** The user's second-factor devices. Read at every session start, and in another country. */
export const getMethods = () =>
  load({
    request: twoFactorConstants.REQUEST_GET_METHODS,
    send: (api) => api.get<TwoFactorMethod[]>(endpoints.twoFactorDevicesUrl),
    success: twoFactorConstants.SUCCESS_GET_METHODS,
    failure: twoFactorConstants.FAILURE_GET_METHODS,
  });
