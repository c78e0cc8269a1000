import { endpoints } from '@/api/endpoints';
import { load } from '@/api/load';
import { getBackendMessage } from '@/api/request/answer';
import { i18n } from '@/i18n/i18n';
import { twoFactorConstants } from '@/store/constants/twoFactorConstants';
import type { AppAction, PlainAction } from '@/store/slice';
import type { TwoFactorMethod } from '@/store/slices/login';
import type { AppThunk } from '@/store/store';

const createFailureAction =
  <Type extends string>(type: Type) =>
  (failure: unknown) => ({
    type,
    payload: { error: getBackendMessage(failure) ?? i18n.t('error') },
  });

/**
 * Confirms a new second factor with its first code. Its id is `deviceId`, or comes from the response that
 * created it.
 */
export const confirm2FA =
  (
    body: { otp: string },
    deviceId?: string,
    creationResponse?: { data?: Partial<TwoFactorMethod> },
  ): AppThunk<Promise<PlainAction>> =>
  async (dispatch) => {
    const id = deviceId ?? creationResponse?.data?.persistent_id;
    if (!id) {
      dispatch({ type: twoFactorConstants.REQUEST_CONFIRM_2FA, payload: {} });
      return dispatch({ type: twoFactorConstants.FAILURE_CONFIRM_2FA, payload: { error: 'NO_DEVICE_ID' } });
    }
    return dispatch(
      load({
        request: twoFactorConstants.REQUEST_CONFIRM_2FA,
        send: (api) => api.put(endpoints.twoFactorDevicesConfirmUrl(encodeURIComponent(id)), body),
        success: twoFactorConstants.SUCCESS_CONFIRM_2FA,
        failure: createFailureAction(twoFactorConstants.FAILURE_CONFIRM_2FA),
      }),
    );
  };

export const delete2FA = (id: string) =>
  load({
    request: twoFactorConstants.REQUEST_DELETE_2FA,
    send: (api) => api.delete(endpoints.twoFactorDevicesDeleteUrl(encodeURIComponent(id))),
    success: twoFactorConstants.SUCCESS_DELETE_2FA,
    failure: createFailureAction(twoFactorConstants.FAILURE_DELETE_2FA),
  });

export const setPushPending = (pushPending: boolean): AppAction => ({
  type: twoFactorConstants.SET_PUSH_PENDING,
  payload: { pushPending },
});
