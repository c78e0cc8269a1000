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

/** The products and sections that the back end has switched on. */
export const getFeatures = ({ isQuiet = false } = {}) =>
  load({
    request: getFeaturesRequest(),
    send: (api) => api.get<FeatureAnswer>(endpoints.featuresMobile),
    // A list may be left out: nothing of it is switched on then, and the other one counts.
    success: ({ data: { data } }) =>
      getFeaturesSuccess({
        data: data && { products: data.products ?? [], sections: data.sections ?? [] },
      }),
    failure: ({ data }) => getFeaturesFailure(textOf(data.detail) || 'Error'),
    isQuiet,
  });
