import { taxConstants } from '@/store/constants/taxConstants';
import { endpoints } from '../endpoints';
import { load } from '../load';
import { accountChange } from './accountActions';

/**
 * Saves whether the customer is a registered taxpayer. The account contains this too, so it is reloaded.
 */
export const setResponsibleEnable = (body: { registeredTaxPayer: boolean; cuit?: string }) =>
  load({
    request: taxConstants.SET_RESPONSIBLE_ENABLE_REQUEST,
    send: (api) => api.put(endpoints.responsibleEnable, body),
    success: taxConstants.SET_RESPONSIBLE_ENABLE_SUCCESS,
    failure: taxConstants.SET_RESPONSIBLE_ENABLE_FAILURE,
    changes: accountChange,
  });
