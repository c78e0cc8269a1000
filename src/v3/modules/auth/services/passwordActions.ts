import { endpoints } from '@/api/endpoints';
import { load } from '@/api/load';
import { pathSegment } from '@/api/pathSegment';
import { createRequestConfig } from '@/api/request/APIConfig';
import { ApiFailure } from '@/api/request/answer';
import type { FetchApi } from '@/api/request/FetchApi';
import { changePasswordConstants } from '@/store/constants/changePasswordConstants';
import { resetPaswordConstants } from '@/store/constants/resetPaswordConstants';
import { withFailureToast } from './failureToasts';

/** The passwords that the steps have collected. Sent unchanged as the body of the request. */
export interface PasswordData {
  old_password?: string;
  password?: string;
  password_repeat?: string;
}

/** An address without an account counts as a success, so that the form doesn't reveal who has an account. */
const ignoreUnknownEmail = (failure: unknown) => {
  if (failure instanceof ApiFailure && failure.status === 404) return { data: undefined };
  throw failure;
};

/** Requests the e-mail with the link for a new password. */
export const generateRecoverPassword = (email: string) =>
  load({
    request: { type: resetPaswordConstants.GENERATE_RESET_PASSWORD_REQUEST, payload: { email } },
    send: (api) =>
      withFailureToast(api.post(endpoints.resetPasswordUrl, { email }).catch(ignoreUnknownEmail)),
    success: resetPaswordConstants.GENERATE_RESET_PASSWORD_SUCCESS_GET,
    failure: resetPaswordConstants.GENERATE_RESET_PASSWORD_FAILURE_GET,
    config: () => createRequestConfig(),
  });

/** After a lost response only the next login can tell whether the old or the new password is valid. */
const passwordChangeOptions = { messageKey: 'unknown_outcome_of_password' };

/** Asynchronous, so that an invalid `uuid` rejects like a refused request and is shown, too. */
const replacePassword = async (api: FetchApi, uuid: string, data: PasswordData) =>
  api.post(`${endpoints.resetPasswordUrl}${pathSegment(uuid, 'text')}/`, data);

/** Sets a new password. `uuid` comes from the link in the password-recovery e-mail. */
export const resetPassword = (uuid: string, data: PasswordData) =>
  load({
    request: resetPaswordConstants.RESET_PASSWORD_REQUEST,
    send: (api) => withFailureToast(replacePassword(api, uuid, data)),
    success: resetPaswordConstants.RESET_PASSWORD_SUCCESS_GET,
    failure: resetPaswordConstants.RESET_PASSWORD_FAILURE_GET,
    config: () => createRequestConfig(),
    changes: passwordChangeOptions,
  });

export const changePassword = (data: PasswordData) =>
  load({
    request: changePasswordConstants.CHANGE_PASSWORD_REQUEST,
    send: (api) => api.put(endpoints.changePasswordUrl, data),
    success: changePasswordConstants.CHANGE_PASSWORD_SUCCESS,
    failure: changePasswordConstants.CHANGE_PASSWORD_FAILURE,
    changes: passwordChangeOptions,
  });
