import { host } from '../host';
import { RequestFailure } from './clients';
import { t } from './t';

/** Returns the service's error message: the text of a list with one entry, or `detail`. */
function wordsOf(data: unknown): string | undefined {
  if (Array.isArray(data)) return data[0] === undefined ? undefined : String(data[0]);
  return typeof data === 'object' && data && 'detail' in data ? String(data.detail) : undefined;
}

/**
 * Reports a failed request to the developers, and shows the service's error message to the customer. Without
 * a message, a general text is shown, but only if the customer has asked for the request (`isAsked`).
 */
export function tellFailure(failure: unknown, whatFailed: string, isAsked = true): void {
  const { response, isTold } = failure instanceof RequestFailure ? failure : new RequestFailure();
  host.report(`${whatFailed}: ${response?.status ?? 'no answer'}`, 'wallet');
  const words = wordsOf(response?.data);
  if (!isTold && (isAsked || words)) host.showToast(words ?? t('bad_connection_description'));
}
