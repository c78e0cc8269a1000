import { host } from '../host';
import { RequestFailure } from './clients';
import { t } from './t';

/** The service's own words: a list with one text, or `detail`. */
function wordsOf(data: unknown): string | undefined {
  if (Array.isArray(data)) return data[0] === undefined ? undefined : String(data[0]);
  return typeof data === 'object' && data && 'detail' in data ? String(data.detail) : undefined;
}

/**
 * Shows the service's own words to the customer, and reports what has failed to the developers. Of a missing answer nobody
 * hears who has asked for nothing.
 */
export function tellFailure(failure: unknown, whatFailed: string, isAsked = true): void {
  const { response, isTold } = failure instanceof RequestFailure ? failure : new RequestFailure();
  host.report(`${whatFailed}: ${response?.status ?? 'no answer'}`, 'wallet');
  if (!isTold && (isAsked || response))
    host.showToast(wordsOf(response?.data) ?? t('bad_connection_description'));
}
