import { getErrorMessage } from '@/api/outcome';
import { ApiFailure, type ApiResponse, getBackendMessage, TOO_MANY_REQUESTS } from '@/api/request/answer';
import { ServiceResponse } from '@/api/services/ServiceResponse';
import { showToast } from '@/app/shared/toast';
import { i18n } from '@/i18n/i18n';

const UNAVAILABLE = '0006';
/**
 * Codes for too many requests: "0007" in an envelope, "old" for a response without one. "old" also stands for
 * every other HTTP status that has no code of its own.
 */
const BUSY = ['0007', 'old'];

/**
 * Shows a message if the request failed because of an outage, a lost connection or too many requests, and
 * returns true. Returns false for other failures, which may mean that the customer has typed something wrong.
 * Only for requests whose failures aren't shown elsewhere.
 */
export function showIfUnavailable(failure: unknown): boolean {
  const { status = 0 } = failure instanceof ApiFailure ? failure : {};
  const code = failure instanceof ServiceResponse ? failure.code : undefined;
  const isBusy = status === TOO_MANY_REQUESTS || BUSY.includes(code ?? '');
  const isOutage = code ? code === UNAVAILABLE : failure instanceof ApiFailure && (!status || status >= 500);
  if (isBusy) showToast(i18n.t('alert_500_error'));
  else if (isOutage) showToast(i18n.t('bad_connection_description'));
  return isBusy || isOutage;
}

/** Headers of a response that doesn't refuse a login but asks for another step. */
const CHALLENGES = ['x-zelto-otp', 'x-email-access', 'x-email-with-code', 'x-email-not-confirmed'];
export const needsAnotherStep = ({ headers }: ApiFailure): boolean =>
  CHALLENGES.some((name) => headers?.get(name));

/**
 * Shows the failures that the request layer doesn't show, because the customer must learn how every action of
 * theirs has ended.
 */
export function showSilentFailure(failure: unknown): void {
  const apiFailure = failure instanceof ApiFailure ? failure : new ApiFailure();
  const { status } = apiFailure;
  if (!status) showToast(i18n.t('bad_connection_description'));
  else if (status === TOO_MANY_REQUESTS) showToast(i18n.t('alert_500_error'));
  else if (status === 404) showToast(i18n.t('error_handler_title'));
  else if (status < 500 && !getBackendMessage(apiFailure) && !needsAnotherStep(apiFailure)) {
    showToast(getErrorMessage(apiFailure));
  }
}

/**
 * Shows a message if the request fails, even with a 401. The request layer shows none for a 401, because it
 * takes that for the end of the session. For a request without a session or with a one-time code, the 401
 * means that the back end has refused the request itself.
 */
export async function withFailureToast<Data>(
  request: Promise<ApiResponse<Data> | undefined>,
  textKey = 'error_handler_title',
): Promise<ApiResponse<Data> | undefined> {
  try {
    const response = await request;
    if (!response) showToast(i18n.t(textKey));
    return response;
  } catch (failure) {
    showSilentFailure(failure);
    throw failure;
  }
}
