import { attempt } from '@/api/outcome';
import { ApiFailure } from '@/api/request/answer';
import { openRoute, openRouteName, routeKeyBelowLock } from '@/app/shared/navigation';
import { isScreenAvailable } from '@/app/shared/offeredRoutes';
import { isLoadErrorShown } from '@/app/shared/shownLoadErrors';
import { showToast } from '@/app/shared/toast';
import { i18n } from '@/i18n/i18n';

/** Error code for a customer who may not use the trading market yet. */
export const NEEDS_VALIDATION = 40102;
const VALIDATION_GATE = 'ZeltoTradeCompleteValidation';

/** Returns the message for a failed trading request. There always is one. */
export function failureTextOf({ data, status }: ApiFailure): string {
  const text = data.message || data.detail;
  if (typeof text === 'string' && text) return text;
  return i18n.t(status ? 'error_handler_title' : 'bad_connection_description');
}

/**
 * The home screen also shows the market to customers who don't trade, so it isn't replaced by the validation
 * screen.
 */
const HOME = 'Dashboard';

/**
 * If the customer may not use the market yet, opens a screen that says so in place of the market's screens.
 * Returns whether it did.
 */
export function openValidationScreen({ data }: ApiFailure): boolean {
  const isBlocked =
    data.error_code === NEEDS_VALIDATION && isScreenAvailable(VALIDATION_GATE) && openRouteName() !== HOME;
  if (isBlocked) openRoute({ name: VALIDATION_GATE, params: { err: data } });
  return isBlocked;
}

/** Tells the customer what went wrong, on the screen of `openValidationScreen` or by a message. */
export function showTradeFailure(failure: ApiFailure, showMessage: (text: string) => void = showToast): void {
  if (!openValidationScreen(failure)) showMessage(failureTextOf(failure));
}

/**
 * In milliseconds. The toast is delayed by this time, and left out if the screen itself shows by then that
 * its data is missing.
 */
const SHOWING = 1_000;

const showDelayedToast = (text: string) => {
  setTimeout(() => {
    if (!isLoadErrorShown()) showToast(text);
  }, SHOWING);
};

/**
 * Call this before a request. The returned function tells the customer of a failure only if they are still on
 * the same screen, so that problems of the market don't disturb them elsewhere, for example during a payment.
 */
export function createFailureReporter(
  report: (failure: ApiFailure) => unknown = (failure) => showTradeFailure(failure, showDelayedToast),
): (failure: ApiFailure) => void {
  const screenKey = routeKeyBelowLock();
  return (failure) => {
    if (routeKeyBelowLock() === screenKey) report(failure);
  };
}

/** For queries: resolves to the response, or tells the customer of the failure and rejects. */
export async function fetchOrShowFailure<Data>(ask: () => Promise<Data>): Promise<Data> {
  const reportFailure = createFailureReporter();
  const outcome = await attempt(ask);
  if (outcome.status === 'done') return outcome.data;
  if (outcome.status === 'skipped') throw new ApiFailure();
  reportFailure(outcome.failure);
  throw outcome.failure;
}
