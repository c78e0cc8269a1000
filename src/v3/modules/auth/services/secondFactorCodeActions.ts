import { endpoints } from '@/api/endpoints';
import { type LoadOutcome, load } from '@/api/load';
import { APIConfig, createRequestConfig } from '@/api/request/APIConfig';
import { EventsManager } from '@/app/shared/analyticsNamedEvents';
import { device } from '@/platform/device';
import { loginConstants } from '@/store/constants/loginConstants';
import type { AppAction } from '@/store/slice';
import type { TwoFactorMethod } from '@/store/slices/login';
import { type AppDispatch, type AppThunk, store } from '@/store/store';
import { createUnsentAction } from './createUnsentAction';
import { getPendingCredentials, getSecondFactorCredentials } from './credentials';
import { withFailureToast } from './failureToasts';

/**
 * Ids of the second factors for which a code is being requested. These requests set `login.isLoading` too,
 * but must not block the login itself.
 */
export const pendingCodeRequests = new Set<string>();

/**
 * Stores the confirmed second factors for the customer to choose from. If there is only one, selects it and
 * returns true.
 */
export function storeMethods(devices: unknown, dispatch: AppDispatch): boolean {
  if (!Array.isArray(devices) || devices.length === 0) return false;
  const methods = (devices as TwoFactorMethod[]).filter(({ confirmed }) => confirmed);
  dispatch({ type: loginConstants.SET_METHODS, payload: { methods } });
  const [method, ...otherMethods] = methods;
  if (!method || otherMethods.length > 0) return false;
  dispatch(setMethod(method));
  return true;
}

/** Selects the second factor for the login. If it sends codes only on request, requests a code. */
export const setMethod =
  (method: TwoFactorMethod | null): AppThunk =>
  (dispatch) => {
    if (!method) {
      dispatch({ type: loginConstants.SET_METHOD, payload: { needsOTP: false, selectedMethod: null } });
      return;
    }
    if (method.is_interactive) dispatch(sendToken(method));
    const { confirmed, description, is_interactive, name, number, order, persistent_id } = method;
    const selectedMethod = {
      confirmed,
      description,
      is_interactive,
      method: method.method,
      name,
      number,
      order,
      persistent_id,
    };
    dispatch({ type: loginConstants.SET_METHOD, payload: { needsOTP: true, selectedMethod } });
  };

/**
 * Requests a code for a second factor that sends codes only on request. Does nothing while an earlier request
 * for the same second factor is pending.
 */
export const sendToken =
  (method: TwoFactorMethod): AppThunk<Promise<LoadOutcome | undefined>> =>
  async (dispatch) => {
    const id = method.persistent_id;
    if (pendingCodeRequests.has(id)) return undefined;
    pendingCodeRequests.add(id);
    const outcome = await dispatch(requestCode(method));
    pendingCodeRequests.delete(id);
    if (outcome.type === loginConstants.GENERATE_CHALLENGE_FAILURE)
      EventsManager.getEvents()?.errorHttpStatusSendSMSEvent();
    return outcome;
  };

const requestCode = (method: TwoFactorMethod) =>
  load({
    request: loginConstants.GENERATE_CHALLENGE_REQUEST,
    success: loginConstants.GENERATE_CHALLENGE_SUCCESS,
    failure: createUnsentAction(loginConstants.GENERATE_CHALLENGE_FAILURE, method.persistent_id),
    // During a login, an open session may belong to another customer, so its token isn't sent.
    config: () => (getPendingCredentials(store.getState().login) ? createRequestConfig() : APIConfig()),
    send: async (api) => {
      const { login } = store.getState();
      const url = endpoints.generateChallenge(encodeURIComponent(method.persistent_id));
      const body = {
        ...getSecondFactorCredentials(login),
        selectedMethod: method.method,
        restore_info: { device_name: await device.getDeviceName(), fcm_id: await device.getDeviceId() },
      };
      return withFailureToast(api.put(url, body));
    },
  });

export const loginSetSelectedMethod = (selectedMethod: string): AppAction => ({
  type: loginConstants.SET_SELECTED_METHOD,
  payload: { selectedMethod },
});
