import {
  type FeatureResponse,
  getFeaturesFailure,
  getFeaturesRequest,
  getFeaturesSuccess,
} from '@/store/slices/features';
import { endpoints } from '../endpoints';
import { load } from '../load';
import { getFirstMessage } from '../request/answer';

export { getFeaturesFailure, getFeaturesRequest, getFeaturesSuccess };

/** Loads the products and sections that the back end has switched on. */
export const getFeatures = ({ isBackground = false } = {}) =>
  load({
    request: getFeaturesRequest(),
    send: (api) => api.get<FeatureResponse>(endpoints.featuresMobile),
    // The back end may leave out one of the two lists, which is then stored as an empty list.
    success: ({ data: { data } }) =>
      getFeaturesSuccess({
        data: data && { products: data.products ?? [], sections: data.sections ?? [] },
      }),
    failure: ({ data }) => getFeaturesFailure(getFirstMessage(data.detail) || 'Error'),
    isBackground,
  });
