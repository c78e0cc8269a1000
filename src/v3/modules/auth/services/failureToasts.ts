import { getErrorMessage } from '@/api/outcome';
import {
  Aborted,
  ApiFailure,
  type ApiResponse,
  getBackendMessage,
  TOO_MANY_REQUESTS,
} from '@/api/request/answer';
import { ServiceResponse } from '@/api/services/ServiceResponse';
import { showToast } from '@/app/shared/toast';
import { i18n } from '@/i18n/i18n';

const UNAVAILABLE_CODE = '0006';
/**
 * Codes for too many requests: "0007" in an envelope, "old" for a response without one. "old" also stands for
 * every other HTTP status that has no code of its own.
 */
const THROTTLED_CODES = ['0007', 'old'];

function isThrottled(failure: unknown): boolean {
  if (failure instanceof ServiceResponse) return THROTTLED_CODES.includes(failure.code);
  return failure instanceof ApiFailure && failure.status === TOO_MANY_REQUESTS;
}

/** Whether the request failed because of an outage or a lost connection. */
function isOutage(failure: unknown): boolean {
  if (failure instanceof ServiceResponse) return failure.code === UNAVAILABLE_CODE;
  return failure instanceof ApiFailure && (!failure.status || failure.status >= 500);
}

/**
 * Shows a message if the request failed because of an outage, a lost connection or too many requests, and
 * returns true. After a logout it returns true without a message, because the back end may have done what was
 * requested. Returns false for other failures, which may mean that the customer has typed something wrong.
 * Only for requests whose failures aren't shown elsewhere.
 */
export function showToastIfUnavailable(failure: unknown): boolean {
  if (failure instanceof Aborted) return true;
  if (isThrottled(failure)) {
    showToast(i18n.t('alert_500_error'));
    return true;
  }
  if (isOutage(failure)) {
    showToast(i18n.t('bad_connection_description'));
    return true;
  }
  return false;
}

/** Headers of a response that doesn't refuse a login but asks for another step. */
const CHALLENGE_HEADERS = ['x-zelto-otp', 'x-email-access', 'x-email-with-code', 'x-email-not-confirmed'];

export const needsAnotherStep = ({ headers }: ApiFailure): boolean =>
  CHALLENGE_HEADERS.some((name) => headers?.get(name));

/**
 * Shows the failures that the request layer doesn't show, because the customer must learn how every action of
 * theirs has ended. The request layer only shows server errors and refusals with a message.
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
  errorKey = 'error_handler_title',
): Promise<ApiResponse<Data> | undefined> {
  try {
    const response = await request;
    if (!response) showToast(i18n.t(errorKey));
    return response;
  } catch (failure) {
    showSilentFailure(failure);
    throw failure;
  }
}
