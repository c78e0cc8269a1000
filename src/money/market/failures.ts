import { attempt } from '@/api/outcome';
import { ApiFailure } from '@/api/request/answer';
import { isMissingSaid } from '@/app/shared/missingPlaces';
import { openRoute, openRouteKey, openRouteName } from '@/app/shared/navigation';
import { isOffered } from '@/app/shared/offeredRoutes';
import { showToast } from '@/app/shared/toast';
import { i18n } from '@/i18n/i18n';

/** The market doesn't serve this customer yet. */
export const NEEDS_VALIDATION = 40102;
const VALIDATION_GATE = 'ZeltoTradeCompleteValidation';

/** What the customer reads of a failed trading request. There always is something. */
export function failureTextOf({ data, status }: ApiFailure): string {
  const text = data.message || data.detail;
  if (typeof text === 'string' && text) return text;
  return i18n.t(status ? 'error_handler_title' : 'bad_connection_description');
}

/** The home shows the market too, also to customers who don't trade. */
const HOME = 'Dashboard';

/** Whom the market doesn't serve reads that in the place of its screens. Tells whether that is so. */
export function openGate({ data }: ApiFailure): boolean {
  const isKeptOut =
    data.error_code === NEEDS_VALIDATION && isOffered(VALIDATION_GATE) && openRouteName() !== HOME;
  if (isKeptOut) openRoute({ name: VALIDATION_GATE, params: { err: data } });
  return isKeptOut;
}

/** Tells what went wrong. */
export function tellFailure(failure: ApiFailure, tell: (text: string) => void = showToast): void {
  if (!openGate(failure)) tell(failureTextOf(failure));
}

/** So long a screen takes to show what it lacks. */
const SHOWING = 1_000;

const tellUnlessSaid = (text: string) => {
  setTimeout(() => {
    if (!isMissingSaid()) showToast(text);
  }, SHOWING);
};

/**
 * For whoever begins to read something: tells what went wrong, unless the customer has left the screen meanwhile that wants it.
 * Nobody paying somewhere else has to hear of the market.
 */
export function tellIfInFront(
  tell: (failure: ApiFailure) => unknown = (failure) => tellFailure(failure, tellUnlessSaid),
): (failure: ApiFailure) => void {
  const asker = openRouteKey();
  return (failure) => {
    if (openRouteKey() === asker) tell(failure);
  };
}

/** For queries: gives the answer, or tells the customer of the failure and rejects. */
export async function askOrTell<Data>(ask: () => Promise<Data>): Promise<Data> {
  const tellUnread = tellIfInFront();
  const outcome = await attempt(ask);
  if (outcome.ended === 'done') return outcome.data;
  if (outcome.ended === 'skipped') throw new ApiFailure();
  tellUnread(outcome.failure);
  throw outcome.failure;
}
