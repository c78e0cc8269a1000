import { pairsConstants } from '@/store/constants/pairsConstants';
import type { CurrencyPairInfo } from '@/store/slices/pairs';
import { endpoints } from '../endpoints';
import { acceptsStoredData, load } from '../load';

export const getPairs = (forceFetch = false, lazy?: unknown, { isBackground = false } = {}) =>
  load({
    request: pairsConstants.PAIRS_REQUEST,
    isBackground,
    send: (api) => api.get<CurrencyPairInfo[]>(endpoints.pairsUrl),
    success: pairsConstants.PAIRS_SUCCESS,
    failure: pairsConstants.PAIRS_FAILURE,
    forceFetch,
    skipIf: ({ pairs }) => acceptsStoredData(lazy, pairs.data),
  });
