import { attempt } from '@/api/outcome';
import { ApiFailure } from '@/api/request/answer';
import { isMissingSaid } from '@/app/shared/missingPlaces';
import { openRoute, openRouteKey, openRouteName } from '@/app/shared/navigation';
import { isOffered } from '@/app/shared/offeredRoutes';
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

/** The home screen also shows the market to customers who don't trade, so they aren't led away from it. */
const HOME = 'Dashboard';

/**
 * If the customer may not use the market yet, opens a screen that says so in place of the market's screens.
 * Returns whether it did.
 */
export function openGate({ data }: ApiFailure): boolean {
  const isKeptOut =
    data.error_code === NEEDS_VALIDATION && isOffered(VALIDATION_GATE) && openRouteName() !== HOME;
  if (isKeptOut) openRoute({ name: VALIDATION_GATE, params: { err: data } });
  return isKeptOut;
}

/** Tells the customer what went wrong, on the screen of `openGate` or by a message. */
export function tellFailure(failure: ApiFailure, tell: (text: string) => void = showToast): void {
  if (!openGate(failure)) tell(failureTextOf(failure));
}

/** In milliseconds. A screen has this long to say itself that its data is missing, before a toast does. */
const SHOWING = 1_000;

const tellUnlessSaid = (text: string) => {
  setTimeout(() => {
    if (!isMissingSaid()) showToast(text);
  }, SHOWING);
};

/**
 * Call this before a request. The returned function tells the customer of a failure only if they are still on
 * the same screen, so that problems of the market don't disturb them elsewhere, for example during a payment.
 */
export function tellIfInFront(
  tell: (failure: ApiFailure) => unknown = (failure) => tellFailure(failure, tellUnlessSaid),
): (failure: ApiFailure) => void {
  const asker = openRouteKey();
  return (failure) => {
    if (openRouteKey() === asker) tell(failure);
  };
}

/** For queries: resolves to the response, or tells the customer of the failure and rejects. */
export async function askOrTell<Data>(ask: () => Promise<Data>): Promise<Data> {
  const tellUnread = tellIfInFront();
  const outcome = await attempt(ask);
  if (outcome.ended === 'done') return outcome.data;
  if (outcome.ended === 'skipped') throw new ApiFailure();
  tellUnread(outcome.failure);
  throw outcome.failure;
}
