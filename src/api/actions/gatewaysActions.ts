import { gatewaysConstants } from '@/store/constants/gatewaysConstants';
import type { Gateway, GatewayOption } from '@/store/slices/gateways';
import type { AppThunk } from '@/store/store';
import { endpoints } from '../endpoints';
import { createLatestRequest } from '../latest';
import { load } from '../load';

const latestRequest = createLatestRequest();

export const getAllGateways = ({ isBackground = false } = {}) =>
  load({
    request: gatewaysConstants.ALL_GATEWAYS_REQUEST,
    isBackground,
    send: (api, signal) => api.get<Gateway[]>(endpoints.gatewaysUrl, { signal }),
    success: gatewaysConstants.ALL_GATEWAYS_SUCCESS,
    failure: gatewaysConstants.ALL_GATEWAYS_FAILURE,
    latest: latestRequest,
  });

/** Selects the loaded gateways that offer an operation, in the back end's order. */
export const getGateways =
  (action?: string, excludedGateways: readonly string[] = []): AppThunk<FilteredGateways> =>
  (dispatch, getState) => {
    dispatch({ type: gatewaysConstants.GATEWAYS_REQUEST, payload: {} });
    const allowedGateways = getState().gateways.allGatewaysData.filter(
      ({ gateway }) => !excludedGateways.includes(gateway),
    );
    const data = allowedGateways.flatMap((gateway) => getGatewayOptions(gateway, action));
    return dispatch({ type: gatewaysConstants.GATEWAYS_FILTER_ACTIONS, payload: { data, action } });
  };

interface FilteredGateways {
  type: string;
  payload: { data: GatewayOption[]; action?: string };
}

function getGatewayOptions({ gateway, name, actions }: Gateway, requestedAction?: string): GatewayOption[] {
  return actions
    .filter(({ action, enabled }) => enabled && action === requestedAction)
    .map(
      ({ action, min_amount, fee, alt_fee, alt_fee_currency, custom_fee_currencies, account_enabled }) => ({
        gateway,
        label: name,
        action,
        min_amount,
        fee,
        alt_fee,
        alt_fee_currency,
        custom_fee_currencies,
        accountEnabled: account_enabled,
      }),
    );
}
