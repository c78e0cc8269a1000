import { type ApiAnswer, ApiFailure } from '@/api/request/answer';
import { ServiceResponse } from '@/api/services/ServiceResponse';
import { i18n } from '@/i18n/i18n';
import { showToast } from './showToast';

const UNAVAILABLE = '0006';

/**
 * For requests whose failures nobody else presents: an outage or a lost connection says nothing about what the user
 * typed. True when it was one, and the user has been told.
 */
export function tellNoAnswer(failure: unknown): boolean {
  const isOutage =
    failure instanceof ServiceResponse
      ? failure.code === UNAVAILABLE
      : failure instanceof ApiFailure && (!failure.status || failure.status >= 500);
  if (isOutage) showToast(i18n.t('bad_connection_description'));
  return isOutage;
}

/** Tells what the request layer keeps to itself: no answer in time, a link to nothing, too many tries. */
export function tellSilentFailure(failure: unknown): void {
  const status = failure instanceof ApiFailure ? failure.status : undefined;
  if (!status) showToast(i18n.t('bad_connection_description'));
  if (status === 404) showToast(i18n.t('error_handler_title'));
  if (status === 429) showToast(i18n.t('alert_500_error'));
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
