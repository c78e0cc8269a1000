import { i18n } from '@/i18n/i18n';
import { type AppThunk, store } from '@/store/store';
import { host } from './host';
import { attempt, type Outcome, SKIPPED } from './outcome';
import { markRequestsOutdated } from './outdatedRequests';
import {
  LONGEST_PAYMENT,
  type PendingPayment,
  storePendingPayment,
  type Timed,
  timeLeft,
} from './pendingPayments';
import { ApiFailure } from './request/answer';
import {
  findOutcome,
  getUnresolvedPayments,
  isInHistory,
  MAX_CHECK_MS,
  type PaymentCheck,
} from './unknownOutcome';
import { createLogoutCheck } from './userEpoch';

/** Describes what a request changes at a back end, and what has to happen afterwards. */
export interface Change {
  /** Reloads the data that the request has changed, or may have changed. */
  reload?: () => AppThunk<Promise<unknown>>;
  /** Used instead of `reload` if the outcome of the request is unknown. */
  reloadIfUnknown?: () => AppThunk<Promise<unknown>>;
  /**
   * Whether the response already contains everything that has changed. `reload` is then only used if the
   * response is lost.
   */
  isResponseComplete?: boolean;
  /** Whether the caller finds out the outcome after a lost response, and tells the customer. */
  callerShowsOutcome?: boolean;
  /** Translation key of the message after a lost response, if the default message isn't specific enough. */
  messageKey?: string;
  /**
   * Whether the request moves money. Only one such request runs at a time, and the next one has to wait until
   * the outcome of this one is known.
   */
  movesMoney?: boolean;
  /**
   * Checks whether a payment was made, for payments that are listed neither in the transactions nor in the
   * orders.
   */
  wasPaid?: PaymentCheck;
  /**
   * Whether the back end carries out the request only once, however often it is sent. After a lost response
   * the customer can then try again at once.
   */
  isIdempotent?: boolean;
}

const CONFLICT = 409;
/**
 * Statuses after which a back end may still be processing the request, mostly because a gateway stopped
 * waiting for it. Undefined stands for no response.
 */
export const MAYBE_PROCESSING_STATUSES: readonly (number | undefined)[] = [
  undefined,
  408,
  409,
  502,
  503,
  504,
  520,
  522,
  524,
];

/**
 * The payment in progress, for which the next one has to wait. `storePendingPayment` finds payments from before a
 * restart and from other tabs.
 */
let paying: { hasLoggedOut: () => boolean; payment: Timed } | undefined;

/**
 * Whether a payment has to wait for an earlier one. If so, the customer is told and nothing may be sent.
 * Flags in the store can't replace this check, since a screen resets them when it is left.
 */
export function isBlockedByPayment(change: Change | undefined): boolean {
  if (!change?.movesMoney || !paying || paying.hasLoggedOut()) return false;
  showWaitMessage(paying.payment);
  return true;
}

function showWaitMessage(payment: Timed): void {
  // After the payment's time is over, one last check can take up to `MAX_CHECK_MS`.
  const seconds = Math.ceil(Math.max(timeLeft(payment), MAX_CHECK_MS) / 1000);
  host.showToast(i18n.t('earlier_payment_under_way', { seconds }), 'trouble');
}

/** Tells the customer why they can't send money yet, and for how long. For screens that send money. */
export function warnIfPaymentUnresolved(): void {
  const [earlier] = getUnresolvedPayments();
  if (earlier) showWaitMessage(earlier);
}

/**
 * Tells the customer why a payment wasn't sent. If an earlier one from another tab or from before a restart
 * is still in progress, they are told its outcome too.
 */
export function explainUnsentPayment(earlier: PendingPayment | undefined): void {
  if (!earlier) {
    host.showPaymentMessage(i18n.t('payment_not_sent'));
    return;
  }
  showWaitMessage(earlier);
  findOutcome(earlier, { isAwaited: true });
}

export function showUnknownOutcome(messageKey: string, isOfMoney = false): void {
  const [title, advice] = [i18n.t('unknown_outcome_title'), i18n.t(messageKey)];
  if (isOfMoney) host.showPaymentMessage(title, advice);
  else host.showAlert(title, 'ALERT_TYPE_WARNING', advice);
}

const dispatchReload = async (reload: Change['reload']) =>
  reload && store.dispatch(reload()).catch(() => undefined);

/**
 * Sends a request that changes something, once. If the response is lost, the customer is told and the data is
 * reloaded. After a payment this happens in the background, once its outcome is known (`unknownOutcome.ts`).
 *
 * ```ts
 * const outcome = await change(paymentChange, async () => (await api.post<Receipt>(url, body))?.data);
 * ```
 */
export async function change<Answer>(
  options: Change,
  send: () => Promise<Answer | undefined>,
  survivesLogout = false,
): Promise<Outcome<Answer>> {
  if (isBlockedByPayment(options)) return SKIPPED;
  const {
    reload,
    reloadIfUnknown = reload,
    isResponseComplete,
    movesMoney = false,
    callerShowsOutcome,
  } = options;
  // An idempotent request can simply be sent again, so its outcome isn't looked up later.
  const isFoundOut = movesMoney && !options.isIdempotent;
  const { messageKey = isFoundOut ? 'unknown_outcome_of_money' : 'unknown_outcome_of_change' } = options;
  const outcome = await (movesMoney ? sendPaymentExclusively(options, send) : attempt(send, survivesLogout));
  if (outcome.status === 'done' || outcome.status === 'unknown') markRequestsOutdated();
  if (outcome.status === 'done' && !isResponseComplete) dispatchReload(reload);
  if (outcome.status === 'refused' && movesMoney) host.onPaymentRefused();
  if (outcome.status !== 'unknown') return outcome;

  // Otherwise the request layer would report a failure, though the change may have been made.
  outcome.failure.markHandled();
  if (!callerShowsOutcome) showUnknownOutcome(messageKey, movesMoney);
  const reloading = dispatchReload(reloadIfUnknown);
  if (!movesMoney) await reloading;
  return outcome;
}

/**
 * Stores a payment on the device before sending it, so that it can't be sent again meanwhile, neither after a
 * restart nor from another tab.
 */
async function sendPaymentExclusively<Answer>(
  options: Change,
  send: () => Promise<Answer | undefined>,
): Promise<Outcome<Answer>> {
  const hasLoggedOut = createLogoutCheck();
  const begunAt = Date.now();
  const current = { hasLoggedOut, payment: { id: '', begunAt, until: begunAt + LONGEST_PAYMENT } };
  const unblockPayments = () => {
    if (paying === current) paying = undefined;
  };
  paying = current;
  const noted = await storePendingPayment();
  if ('earlier' in noted) {
    unblockPayments();
    explainUnsentPayment(noted.earlier);
    dispatchReload(options.reloadIfUnknown);
    return { ...SKIPPED, cause: new ApiFailure() };
  }
  current.payment = noted.payment;
  // If the customer has logged out meanwhile, nothing is sent: the request could run in the name of the next
  // customer.
  let outcome = hasLoggedOut() ? SKIPPED : await attempt(send);
  if (outcome.status === 'refused' && (await mayHaveSucceeded(outcome.failure, noted.payment)))
    outcome = { status: 'unknown', failure: outcome.failure };
  if (outcome.status !== 'unknown' || options.isIdempotent) {
    noted.end(outcome.status === 'unknown' ? 'unclear' : outcome.status === 'done' ? 'done' : 'refused');
    unblockPayments();
    return outcome;
  }
  const lost = noted.markResponseLost(!MAYBE_PROCESSING_STATUSES.includes(outcome.failure.status));
  if (lost) findOutcome(lost, { isAwaited: true, wasPaid: options.wasPaid }).finally(unblockPayments);
  return outcome;
}

/**
 * Whether a refused payment may have been made after all. Platforms repeat a request by themselves if its
 * connection breaks, and the second request may be refused because the first one has succeeded. If the
 * refusal names a limit, the payment certainly wasn't made.
 */
async function mayHaveSucceeded(failure: ApiFailure, payment: PendingPayment): Promise<boolean> {
  if (failure.status !== CONFLICT || failure.namesLimit || !payment.shownAs) return false;
  // The caller shows the refusal, once it is certain.
  failure.markHandled();
  return (await isInHistory(payment).catch(() => undefined)) !== false;
}
