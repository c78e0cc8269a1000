import { provincesConstants } from '@/store/constants/provincesConstants';
import type { Place } from '@/store/slices/countries';
import { endpoints } from '../endpoints';
import { createLatest } from '../latest';
import { load } from '../load';

const questions = createLatest();

export const getProvinces = (country: string) =>
  load({
    request: provincesConstants.REQUEST_GET_PROVINCES,
    send: (api, signal) => api.get<Place[]>(endpoints.provincesUrl(country), { signal }),
    success: provincesConstants.SUCCESS_GET_PROVINCES,
    failure: provincesConstants.FAILURE_GET_PROVINCES,
    latest: questions,
  });
