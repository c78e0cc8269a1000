import { host } from '../host';
import { RequestFailure } from './clients';
import { t } from './t';

/** The service's own words: a list with one text, or `detail`. */
function wordsOf(data: unknown): string | undefined {
  if (Array.isArray(data)) return data[0] === undefined ? undefined : String(data[0]);
  return typeof data === 'object' && data && 'detail' in data ? String(data.detail) : undefined;
}

/**
 * Shows the service's own words to the customer, and reports what has failed to the developers. Without such
 * words nobody hears of it who has asked for nothing.
 */
export function tellFailure(failure: unknown, whatFailed: string, isAsked = true): void {
  const { response, isTold } = failure instanceof RequestFailure ? failure : new RequestFailure();
  host.report(`${whatFailed}: ${response?.status ?? 'no answer'}`, 'wallet');
  const words = wordsOf(response?.data);
  if (!isTold && (isAsked || words)) host.showToast(words ?? t('bad_connection_description'));
}
