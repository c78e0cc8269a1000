import {
  type FeatureAnswer,
  getFeaturesFailure,
  getFeaturesRequest,
  getFeaturesSuccess,
} from '@/store/slices/features';
import { endpoints } from '../endpoints';
import { load } from '../load';
import { textOf } from '../request/answer';

export { getFeaturesFailure, getFeaturesRequest, getFeaturesSuccess };

/** Loads the products and sections that the back end has switched on. */
export const getFeatures = ({ isQuiet = false } = {}) =>
  load({
    request: getFeaturesRequest(),
    send: (api) => api.get<FeatureAnswer>(endpoints.featuresMobile),
    // The back end may leave out one of the two lists, which is then stored as an empty list.
    success: ({ data: { data } }) =>
      getFeaturesSuccess({
        data: data && { products: data.products ?? [], sections: data.sections ?? [] },
      }),
    failure: ({ data }) => getFeaturesFailure(textOf(data.detail) || 'Error'),
    isQuiet,
  });
