import { addressConstants } from '@/store/constants/addressConstants';
import { endpoints } from '../endpoints';
import { createLatest } from '../latest';
import { load } from '../load';
import { pathSegment } from '../pathSegment';
import { orFailure } from '../request/answer';
import { createApi } from '../request/createApi';

/** An address that arrives after the currency has changed would take somebody's money. */
const addresses = createLatest();
const networks = createLatest();

export const getAddress = (currency: string) =>
  load({
    request: { type: addressConstants.ADDRESS_REQUEST, payload: { currency } },
    send: (api, signal) => api.get(endpoints.addressUrl(pathSegment(currency)), { signal }),
    success: addressConstants.ADDRESS_SUCCESS,
    failure: addressConstants.ADDRESS_FAILURE,
    latest: addresses,
  });

export const getNetworkByCurrency = (currency: string) =>
  load({
    request: { type: addressConstants.ADDRESS_NETWORKS_REQUEST, payload: { currency } },
    send: (api, signal) => api.get(endpoints.addresNetworksUrl(pathSegment(currency)), { signal }),
    success: addressConstants.ADDRESS_NETWORKS_SUCCESS,
    failure: addressConstants.ADDRESS_NETWORKS_FAILURE,
    latest: networks,
  });

interface AddressBody extends Record<string, unknown> {
  currency: string;
}

const create = (url: string) => (body: AddressBody) =>
  load({
    request: { type: addressConstants.ADDRESS_REQUEST, payload: { currency: body.currency } },
    send: (api) => api.post(url, body),
    success: addressConstants.ADDRESS_SUCCESS,
    failure: addressConstants.ADDRESS_FAILURE,
  });

export const createAddress = create(endpoints.addAddressUrl);
export const createInvoice = create(endpoints.addressInvoice);

/** Not for the store; a failure resolves with its record. */
export const verifyAdress = (body: Record<string, unknown>) =>
  orFailure(async () => {
    const api = await createApi(addressConstants.ADDRESS_REQUEST);
    return api.post(endpoints.verifyAddress, body);
  });
