import { host } from '../host';
import { RequestFailure } from './clients';
import { t } from './t';

/**
 * Returns the error message from a response: the first entry if the response is a list, otherwise its field
 * `detail`.
 */
function readErrorMessage(data: unknown): string | undefined {
  if (Array.isArray(data)) return data[0] === undefined ? undefined : String(data[0]);
  const hasDetail = typeof data === 'object' && data && 'detail' in data;
  return hasDetail ? String(data.detail) : undefined;
}

/**
 * Reports a failed request to the developers, and shows the service's error message to the customer. Without
 * a message, a general text is shown, but only if the customer has asked for the request (`isUserInitiated`).
 */
export function reportFailure(failure: unknown, description: string, isUserInitiated = true): void {
  const { response, isShownToCustomer } = failure instanceof RequestFailure ? failure : new RequestFailure();
  host.report(`${description}: ${response?.status ?? 'no answer'}`, 'wallet');
  const message = readErrorMessage(response?.data);
  const shouldShowToast = !isShownToCustomer && (isUserInitiated || message);
  if (shouldShowToast) host.showToast(message ?? t('bad_connection_description'));
}
