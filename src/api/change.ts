import { i18n } from '@/i18n/i18n';
import { type AppThunk, store } from '@/store/store';
import { host } from './host';
import { attempt, type Outcome, SKIPPED } from './outcome';
import { markRequestsOutdated } from './outdatedRequests';
import {
  MAX_PAYMENT_MS,
  type PaymentOutcome,
  type PendingPayment,
  storePendingPayment,
  type TimedPayment,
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
 * The payment in progress, for which the next one has to wait. `storePendingPayment` finds payments from
 * before a restart and from other tabs.
 */
let currentPayment: { hasLoggedOut: () => boolean; payment: TimedPayment } | undefined;

/**
 * Whether a payment has to wait for an earlier one. If so, the customer is told and nothing may be sent.
 * Flags in the store can't replace this check, since a screen resets them when it is left.
 */
export function isBlockedByPayment(change: Change | undefined): boolean {
  if (!change?.movesMoney || !currentPayment || currentPayment.hasLoggedOut()) return false;
  showWaitMessage(currentPayment.payment);
  return true;
}

function showWaitMessage(payment: TimedPayment): void {
  // After the payment's time is over, one last check can take up to `MAX_CHECK_MS`.
  const seconds = Math.ceil((Math.max(timeLeft(payment), 0) + MAX_CHECK_MS) / 1000);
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

export function showUnknownOutcome(messageKey: string, isPayment = false): void {
  const title = i18n.t('unknown_outcome_title');
  const advice = i18n.t(messageKey);
  if (isPayment) host.showPaymentMessage(title, advice);
  else host.showAlert(title, 'ALERT_TYPE_WARNING', advice);
}

/** Never rejects. */
async function dispatchReload(reload: Change['reload']): Promise<unknown> {
  if (!reload) return undefined;
  return store.dispatch(reload()).catch(() => undefined);
}

/**
 * Sends a request that changes something, once. If the response is lost, the customer is told and the data is
 * reloaded. After a payment this happens in the background, once its outcome is known (`unknownOutcome.ts`).
 *
 * ```ts
 * const outcome = await change(paymentChange, async () => (await api.post<Receipt>(url, body))?.data);
 * ```
 */
export async function change<Data>(
  options: Change,
  send: () => Promise<Data | undefined>,
  survivesLogout = false,
): Promise<Outcome<Data>> {
  if (isBlockedByPayment(options)) return SKIPPED;
  const {
    reload,
    reloadIfUnknown = reload,
    isResponseComplete,
    movesMoney = false,
    callerShowsOutcome,
  } = options;
  const outcome = await (movesMoney ? sendPaymentExclusively(options, send) : attempt(send, survivesLogout));
  const mayHaveChanged = outcome.status === 'done' || outcome.status === 'unknown';
  if (mayHaveChanged) markRequestsOutdated();
  if (outcome.status === 'done' && !isResponseComplete) dispatchReload(reload);
  if (outcome.status === 'refused' && movesMoney) host.onPaymentRefused();
  if (outcome.status !== 'unknown') return outcome;

  // Otherwise the request layer would report a failure, though the change may have been made.
  outcome.failure.markHandled();
  // An idempotent payment can simply be sent again, so its outcome isn't looked up later.
  const isOutcomeLookedUp = movesMoney && !options.isIdempotent;
  const defaultMessageKey = isOutcomeLookedUp ? 'unknown_outcome_of_money' : 'unknown_outcome_of_change';
  if (!callerShowsOutcome) showUnknownOutcome(options.messageKey ?? defaultMessageKey, movesMoney);
  const reloadPromise = dispatchReload(reloadIfUnknown);
  // After a payment the reload waits for the outcome, so the caller doesn't wait for the reload.
  if (!movesMoney) await reloadPromise;
  return outcome;
}

/**
 * Stores a payment on the device before sending it, so that it can't be sent again meanwhile, neither after a
 * restart nor from another tab.
 */
async function sendPaymentExclusively<Data>(
  options: Change,
  send: () => Promise<Data | undefined>,
): Promise<Outcome<Data>> {
  const hasLoggedOut = createLogoutCheck();
  const begunAt = Date.now();
  const blocking = { hasLoggedOut, payment: { id: '', begunAt, until: begunAt + MAX_PAYMENT_MS } };
  const unblockPayments = () => {
    if (currentPayment === blocking) currentPayment = undefined;
  };
  currentPayment = blocking;
  const pending = await storePendingPayment();
  if ('earlier' in pending) {
    unblockPayments();
    explainUnsentPayment(pending.earlier);
    dispatchReload(options.reloadIfUnknown);
    return { ...SKIPPED, cause: new ApiFailure() };
  }
  blocking.payment = pending.payment;

  // If the customer has logged out meanwhile, nothing is sent: the request could run in the name of the next
  // customer.
  let outcome = hasLoggedOut() ? SKIPPED : await attempt(send);
  if (outcome.status === 'refused' && (await mayHaveSucceeded(outcome.failure, pending.payment)))
    outcome = { status: 'unknown', failure: outcome.failure };
  if (outcome.status !== 'unknown' || options.isIdempotent) {
    pending.end(getPaymentEnd(outcome.status));
    unblockPayments();
    return outcome;
  }

  const hasBackendFailed = !MAYBE_PROCESSING_STATUSES.includes(outcome.failure.status);
  const lostPayment = pending.markResponseLost(hasBackendFailed);
  if (lostPayment)
    findOutcome(lostPayment, { isAwaited: true, wasPaid: options.wasPaid }).finally(unblockPayments);
  return outcome;
}

function getPaymentEnd(status: Outcome<unknown>['status']): PaymentOutcome {
  if (status === 'done') return 'done';
  return status === 'unknown' ? 'unclear' : 'refused';
}

/**
 * Whether a refused payment may have been made after all. Platforms repeat a request by themselves if its
 * connection breaks, and the second request may be refused because the first one has succeeded. If the
 * refusal names a limit, the payment certainly wasn't made.
 */
async function mayHaveSucceeded(failure: ApiFailure, payment: PendingPayment): Promise<boolean> {
  if (failure.status !== CONFLICT || failure.isLimitExceeded || !payment.shownAs) return false;
  // The refusal is shown once it is certain.
  failure.markHandled();
  // An equal payment from a moment ago doesn't call the refusal into question.
  const isListed = await isInHistory(payment, 0).catch(() => undefined);
  if (isListed !== false) return true;
  failure.showAfterAll();
  return false;
}
