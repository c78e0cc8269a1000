import { ratesCategoriesConstants } from '@/store/constants/ratesCategoriesConstants';
import type { AppAction } from '@/store/slice';
import { endpoints } from '../endpoints';
import { acceptsStoredData, load } from '../load';

/** Loads the tags by which prices can be filtered. */
export const getRatesCategories = (lazy?: unknown) =>
  load({
    request: ratesCategoriesConstants.CATEGORIES_REQUEST,
    send: (api) => api.get<string[]>(endpoints.ratesCategiriesUrl),
    success: ratesCategoriesConstants.CATEGORIES_SUCCESS,
    failure: ratesCategoriesConstants.CATEGORIES_FAILURE,
    skipIf: ({ ratesCategories }) =>
      ratesCategories.isLoading || acceptsStoredData(lazy, ratesCategories.data),
  });

export const ratesCategiriesReset = (): AppAction => ({
  type: ratesCategoriesConstants.CATEGORIES_RESET,
  payload: {},
});
