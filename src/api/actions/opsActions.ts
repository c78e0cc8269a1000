import { opsConstants } from '@/store/constants/opsConstants';
import type { AppAction } from '@/store/slice';
import type { OpsState } from '@/store/slices/ops';
import { endpoints } from '../endpoints';
import { createLatestRequest } from '../latest';
import { load } from '../load';

export const setOperationType = (operation_type: string): AppAction => ({
  type: opsConstants.SET_OPERATION,
  payload: { operation_type },
});

/** Sets fields of the current operation. */
export const setData = (fields: Partial<OpsState>) => ({
  type: opsConstants.SET_DATA,
  payload: { ...fields },
});

export const opsReset = (): AppAction => ({ type: opsConstants.OPERATIONS_RESET, payload: {} });

/**
 * Drops a stale response about a receiver who was selected earlier: otherwise the money would be sent to
 * them.
 */
const receivers = createLatestRequest();

/** Looks up the receiver of a Pix key, as typed. */
export const getPixAccountInfo = (key: string) =>
  load({
    request: pixGetAccountInfoRequest(),
    key: opsConstants.PIX_GET_ACCOUNT_INFO,
    send: (api, signal) => api.get(endpoints.getPixInfo(encodeURIComponent(key)), { signal }),
    success: ({ data }) => pixGetAccountInfoSuccess(data),
    failure: opsConstants.PIX_GET_ACCOUNT_INFO_FAILURE,
    latest: receivers,
  });

/** Looks up the receiver of a Pix code, as scanned. */
export const getPixQrInfo = (code: string) =>
  load({
    request: pixGetAccountQrRequest(),
    key: opsConstants.PIX_GET_QR_ACCOUNT_INFO,
    send: (api) => api.post<{ pix_key: string }>(endpoints.postPixInfoQR, { code: String(code) }),
    success: ({ data }) => pixGetAccountQrSuccess(data),
    failure: pixGetAccountQrFailure,
    latest: receivers,
  });

export const pixGetAccountInfoRequest = (): AppAction => ({
  type: opsConstants.PIX_GET_ACCOUNT_INFO_REQUEST,
  payload: {},
});
export const pixGetAccountInfoSuccess = <Data>(data: Data) => ({
  type: opsConstants.PIX_GET_ACCOUNT_INFO_SUCCESS,
  payload: { data },
});
export const pixGetAccountInfoFailure = (error: unknown): AppAction => ({
  type: opsConstants.PIX_GET_ACCOUNT_INFO_FAILURE,
  payload: { error },
});
export const pixGetAccountQrRequest = (): AppAction => ({
  type: opsConstants.PIX_GET_ACCOUNT_QR_REQUEST,
  payload: {},
});
export const pixGetAccountQrSuccess = <Data>(data: Data) => ({
  type: opsConstants.PIX_GET_ACCOUNT_QR_SUCCESS,
  payload: { data },
});
export const pixGetAccountQrFailure = (error: unknown): AppAction => ({
  type: opsConstants.PIX_GET_ACCOUNT_QR_FAILURE,
  payload: { error },
});
