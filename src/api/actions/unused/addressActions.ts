import { addressConstants } from '@/store/constants/addressConstants';
import type { AppAction } from '@/store/slice';
import type { NetworkState } from '@/store/slices/network';
import type { AppThunk } from '@/store/store';
import { endpoints } from '../../endpoints';
import { createLatestRequest } from '../../latest';
import { load } from '../../load';
import { getErrorMessage, getResponseOrFailure } from '../../outcome';
import { pathSegment } from '../../pathSegment';
import { ApiFailure, type ApiResponse } from '../../request/answer';
import { createApi } from '../../request/createApi';

/** Drops a stale response for another currency: coins sent to that address would be lost. */
const addresses = createLatestRequest();
const networks = createLatestRequest();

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
    send: (api, signal) =>
      api.get<NetworkState['networkData']>(endpoints.addresNetworksUrl(pathSegment(currency)), { signal }),
    success: addressConstants.ADDRESS_NETWORKS_SUCCESS,
    failure: addressConstants.ADDRESS_NETWORKS_FAILURE,
    latest: networks,
  });

interface AddressBody extends Record<string, unknown> {
  currency: string;
}

/** Resolves with the back end's response, or with the failure action. */
const createAddressAction =
  (url: string) =>
  (body: AddressBody): AppThunk<Promise<ApiResponse | AppAction>> =>
  async (dispatch) => {
    dispatch({ type: addressConstants.ADDRESS_NETWORKS_REQUEST, payload: { currency: body.currency } });
    const response = await getResponseOrFailure(async () => {
      const api = await createApi(addressConstants.ADDRESS_REQUEST);
      return api.post(url, body);
    });
    if (!(response instanceof ApiFailure)) return response;
    return dispatch({
      type: addressConstants.ADDRESS_FAILURE,
      payload: { error: getErrorMessage(response) },
    });
  };

export const createAddress = createAddressAction(endpoints.addAddressUrl);
export const createInvoice = createAddressAction(endpoints.addressInvoice);

/** Writes nothing to the store. Resolves with an `ApiFailure` if the request fails. */
export const verifyAdress = (body: Record<string, unknown>) =>
  getResponseOrFailure(async () => {
    const api = await createApi(addressConstants.ADDRESS_REQUEST);
    return api.post(endpoints.verifyAddress, body);
  });
