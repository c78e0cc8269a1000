import { networkFeeConstants } from '@/store/constants/networkFeeConstants';
import type { AppAction } from '@/store/slice';
import { endpoints } from '../../endpoints';
import { createLatestRequest } from '../../latest';
import { load } from '../../load';

const latestRequest = createLatestRequest();

/** `suffix` is appended to the URL: a path, a query string or both. */
export const getNetworkFee = (suffix: string) =>
  load({
    request: networkFeeConstants.NETWORK_FEE_REQUEST,
    send: (api, signal) => api.get(`${endpoints.networkFeeUrl}${suffix}`, { signal }),
    success: networkFeeConstants.NETWORK_FEE_SUCCESS,
    failure: networkFeeConstants.NETWORK_FEE_FAILURE,
    latest: latestRequest,
  });

export const networkFeeReset = (): AppAction => ({
  type: networkFeeConstants.NETWORK_FEE_RESET,
  payload: {},
});
