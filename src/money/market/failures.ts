import { attempt } from '@/api/outcome';
import { ApiFailure } from '@/api/request/answer';
import { getOpenRouteName, getRouteKeyBelowLock, openRoute } from '@/app/shared/navigation';
import { isScreenAvailable } from '@/app/shared/offeredRoutes';
import { isLoadErrorShown } from '@/app/shared/shownLoadErrors';
import { showToast } from '@/app/shared/toast';
import { i18n } from '@/i18n/i18n';

/** Error code for a customer who may not use the trading market yet. */
export const NEEDS_VALIDATION = 40102;
const VALIDATION_GATE = 'ZeltoTradeCompleteValidation';

/** Returns the message for a failed trading request. There always is one. */
export function getFailureMessage({ data, status }: ApiFailure): string {
  const backendMessage = data.message || data.detail;
  if (typeof backendMessage === 'string' && backendMessage) return backendMessage;
  return i18n.t(status ? 'error_handler_title' : 'bad_connection_description');
}

const HOME_SCREEN = 'Dashboard';

/**
 * If the customer may not use the market yet, opens a screen that says so in place of the market's screens.
 * Returns whether that screen was opened.
 */
export function openValidationScreen({ data }: ApiFailure): boolean {
  // The home screen also shows the market to customers who don't trade, so it stays open.
  const canOpen =
    data.error_code === NEEDS_VALIDATION &&
    isScreenAvailable(VALIDATION_GATE) &&
    getOpenRouteName() !== HOME_SCREEN;
  if (canOpen) openRoute({ name: VALIDATION_GATE, params: { err: data } });
  return canOpen;
}

/** Tells the customer what went wrong, on the screen of `openValidationScreen` or by a message. */
export function showTradeFailure(failure: ApiFailure, showMessage: (text: string) => void = showToast): void {
  if (!openValidationScreen(failure)) showMessage(getFailureMessage(failure));
}

const TOAST_DELAY_MS = 1_000;

/** Shows a toast, unless the screen itself shows by then that its data is missing. */
const showDelayedToast = (text: string) => {
  setTimeout(() => {
    if (!isLoadErrorShown()) showToast(text);
  }, TOAST_DELAY_MS);
};

/**
 * Call this before a request. The returned function tells the customer of a failure only if they are still on
 * the same screen, so that problems of the market don't disturb them elsewhere, for example during a payment.
 */
export function createFailureReporter(
  report: (failure: ApiFailure) => unknown = (failure) => showTradeFailure(failure, showDelayedToast),
): (failure: ApiFailure) => void {
  const screenKey = getRouteKeyBelowLock();
  return (failure) => {
    if (getRouteKeyBelowLock() === screenKey) report(failure);
  };
}

/** For queries: resolves to the response, or tells the customer of the failure and rejects. */
export async function fetchOrShowFailure<Data>(
  send: () => Promise<Data>,
  report?: (failure: ApiFailure) => unknown,
): Promise<Data> {
  const reportFailure = createFailureReporter(report);
  const outcome = await attempt(send);
  if (outcome.status === 'done') return outcome.data;
  if (outcome.status === 'skipped') throw new ApiFailure();
  reportFailure(outcome.failure);
  throw outcome.failure;
}
