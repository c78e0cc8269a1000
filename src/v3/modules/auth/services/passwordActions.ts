import { endpoints } from '@/api/endpoints';
import { load } from '@/api/load';
import { pathSegment } from '@/api/pathSegment';
import { configFor } from '@/api/request/APIConfig';
import { ApiFailure } from '@/api/request/answer';
import type { FetchApi } from '@/api/request/FetchApi';
import { changePasswordConstants } from '@/store/constants/changePasswordConstants';
import { resetPaswordConstants } from '@/store/constants/resetPaswordConstants';
import { toldRefusal } from './tellFailure';

/** What the steps of a password flow have collected: the body of the request as it stands. */
export interface PasswordData {
  old_password?: string;
  password?: string;
  password_repeat?: string;
}

/** An address without an account ends like any other: nobody learns here who has one. */
const unknownAddress = (failure: unknown) => {
  if (failure instanceof ApiFailure && failure.status === 404) return { data: undefined };
  throw failure;
};

/** Asks for the e-mail with the link to a new password. */
export const generateRecoverPassword = (email: string) =>
  load({
    request: { type: resetPaswordConstants.GENERATE_RESET_PASSWORD_REQUEST, payload: { email } },
    send: (api) => toldRefusal(api.post(endpoints.resetPasswordUrl, { email }).catch(unknownAddress)),
    success: resetPaswordConstants.GENERATE_RESET_PASSWORD_SUCCESS_GET,
    failure: resetPaswordConstants.GENERATE_RESET_PASSWORD_FAILURE_GET,
    config: () => configFor(undefined),
  });

/** Only the next login can tell which one holds. */
const newPassword = { adviceKey: 'unknown_outcome_of_password' };

const replacePassword = async (api: FetchApi, uuid: string, data: PasswordData) =>
  api.post(`${endpoints.resetPasswordUrl}${pathSegment(uuid, 'text')}/`, data);

/** `uuid` comes from the link of that e-mail. */
export const resetPassword = (uuid: string, data: PasswordData) =>
  load({
    request: resetPaswordConstants.RESET_PASSWORD_REQUEST,
    send: (api) => toldRefusal(replacePassword(api, uuid, data)),
    success: resetPaswordConstants.RESET_PASSWORD_SUCCESS_GET,
    failure: resetPaswordConstants.RESET_PASSWORD_FAILURE_GET,
    config: () => configFor(undefined),
    changes: newPassword,
  });

export const changePassword = (data: PasswordData) =>
  load({
    request: changePasswordConstants.CHANGE_PASSWORD_REQUEST,
    send: (api) => api.put(endpoints.changePasswordUrl, data),
    success: changePasswordConstants.CHANGE_PASSWORD_SUCCESS,
    failure: changePasswordConstants.CHANGE_PASSWORD_FAILURE,
    changes: newPassword,
  });
