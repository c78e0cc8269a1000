import { provincesConstants } from '@/store/constants/provincesConstants';
import type { Place } from '@/store/slices/countries';
import { endpoints } from '../endpoints';
import { createLatestRequest } from '../latest';
import { load } from '../load';

const latestRequest = createLatestRequest();

export const getProvinces = (country: string, { isBackground = false } = {}) =>
  load({
    request: provincesConstants.REQUEST_GET_PROVINCES,
    isBackground,
    send: (api, signal) => api.get<Place[]>(endpoints.provincesUrl(country), { signal }),
    success: provincesConstants.SUCCESS_GET_PROVINCES,
    failure: provincesConstants.FAILURE_GET_PROVINCES,
    latest: latestRequest,
  });
