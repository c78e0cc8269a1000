import { ApiFailure } from '@/api/request/answer';
import { ServiceResponse } from '@/api/services/ServiceResponse';
import { i18n } from '@/i18n/i18n';
import { showToast } from './showToast';

const UNAVAILABLE = '0006';

/**
 * For requests whose failures nobody else presents: an outage or a lost connection says nothing about what the user
 * typed. True when it was one, and he has been told.
 */
export function tellNoAnswer(failure: unknown): boolean {
  const isOutage =
    failure instanceof ServiceResponse
      ? failure.code === UNAVAILABLE
      : failure instanceof ApiFailure && (!failure.status || failure.status >= 500);
  if (isOutage) showToast(i18n.t('bad_connection_description'));
  return isOutage;
}
