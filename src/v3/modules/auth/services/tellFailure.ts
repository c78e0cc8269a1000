import { reasonOf } from '@/api/outcome';
import { type ApiAnswer, ApiFailure, failureText, TOO_MANY } from '@/api/request/answer';
import { ServiceResponse } from '@/api/services/ServiceResponse';
import { showToast } from '@/app/shared/toast';
import { i18n } from '@/i18n/i18n';

const UNAVAILABLE = '0006';
/** Too many requests, and whatever else says nothing about what was sent. */
const BUSY = ['0007', 'old'];

/**
 * For requests whose failures nobody else presents: an outage, a lost connection or a service that is too busy says nothing
 * about what the user typed. True when it was one, and the user has been told.
 */
export function tellNoAnswer(failure: unknown): boolean {
  const { status = 0 } = failure instanceof ApiFailure ? failure : {};
  const code = failure instanceof ServiceResponse ? failure.code : undefined;
  const isBusy = status === TOO_MANY || BUSY.includes(code ?? '');
  const isOutage = code ? code === UNAVAILABLE : failure instanceof ApiFailure && (!status || status >= 500);
  if (isBusy) showToast(i18n.t('alert_500_error'));
  else if (isOutage) showToast(i18n.t('bad_connection_description'));
  return isBusy || isOutage;
}

/** With these a login isn't refused: it asks for more. */
const CHALLENGES = ['x-zelto-otp', 'x-email-access', 'x-email-with-code', 'x-email-not-confirmed'];
export const asksForMore = ({ headers }: ApiFailure): boolean =>
  CHALLENGES.some((name) => headers?.get(name));

/** Tells what the request layer keeps to itself: whatever the user has asked for ends with a word. */
export function tellSilentFailure(failure: unknown): void {
  const known = failure instanceof ApiFailure ? failure : new ApiFailure();
  const { status } = known;
  if (!status) showToast(i18n.t('bad_connection_description'));
  else if (status === TOO_MANY) showToast(i18n.t('alert_500_error'));
  else if (status === 404) showToast(i18n.t('error_handler_title'));
  else if (status < 500 && !failureText(known) && !asksForMore(known)) {
    showToast(reasonOf(known));
  }
}

/**
 * For what the user has asked for without a session, or with a code: the request layer takes a 401 for the end of the
 * session and is silent, but here it is the answer.
 */
export async function toldRefusal<Data>(
  request: Promise<ApiAnswer<Data> | undefined>,
  textKey = 'error_handler_title',
): Promise<ApiAnswer<Data> | undefined> {
  try {
    const answer = await request;
    if (!answer) showToast(i18n.t(textKey));
    return answer;
  } catch (failure) {
    tellSilentFailure(failure);
    throw failure;
  }
}
