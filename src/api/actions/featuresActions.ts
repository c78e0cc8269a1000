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
    success: ({ data }) => getFeaturesSuccess(data),
    failure: ({ data }) => getFeaturesFailure(textOf(data.detail) || 'Error'),
    isQuiet,
  });
