import { elapsedSince } from '@zelto/core-library';
import { i18n } from '@/i18n/i18n';
import { enableLeavePrompt } from '@/platform/leaving';
import { plainStorage } from '@/platform/plainStorage';
import { runExclusively } from '@/platform/runExclusively';
import { storedKeys } from '@/store/constants/storedKeys';
import { accountDataSelector } from '@/store/selectors';
import { store } from '@/store/store';
import { ApiFailure } from './request/answer';
import { SessionManager } from './session/SessionManager';
import { getTokenUserId } from './session/tokenClaims';
import { DEFAULT_TIMEOUT_MS } from './timeLimit';
import { createLogoutCheck } from './userEpoch';

/**
 * How a payment has ended. "done" and "refused" are known from the response. If that was lost,
 * `unknownOutcome.ts` looks for the payment in the customer's history: it is "done" if it is found there,
 * "absent" if it isn't and no back end can be processing it any more, and "unclear" if neither is certain.
 */
export type PaymentOutcome = 'done' | 'refused' | 'absent' | 'unclear';

/**
 * A payment that was begun on this device. It is pending until it has an `end` or its time is over. The
 * amount and the receiver aren't stored on the device.
 */
export interface PendingPayment {
  id: string;
  /** The customer's id. Another customer may log in on this device and pay meanwhile. */
  owner?: string;
  /** Unix time in milliseconds, by the device's clock. */
  begunAt: number;
  /** The back end may still be processing the payment until this time. */
  until: number;
  /**
   * How the payment will appear in the customer's history: as a type of transaction ("SEND"), or as "ORDER"
   * on the trading market.
   */
  shownAs?: string;
  /**
   * The gateway that the history will name. It distinguishes the payment from others of the same type in the
   * same minute.
   */
  gateway?: string;
  /** Only in memory, never stored. */
  amount?: string | number;
  /** Whether the Web3 wallet has made it. Such payments don't change the exchange's balances. */
  isOfWallet?: boolean;
  end?: PaymentOutcome;
}

const { PAYMENTS_KEY } = storedKeys;

/**
 * In milliseconds. A back end processes a request no longer than the application waits for the response. The
 * additional 5 seconds are for the way to the back end.
 */
export const MAX_PAYMENT_MS = DEFAULT_TIMEOUT_MS + 5_000;
/**
 * A back end that reports a failure may have made the payment, or passed it on to another one. The payment
 * gets this long to appear in the customer's history, which may come from a database that lags behind.
 */
const GRACE_AFTER_FAILURE_MS = 30_000;
/** A phone that has just woken up may have no connection yet. */
const GRACE_AFTER_SLEEP_MS = 10_000;

/**
 * Payments whose response the application is waiting for, by id. After a logout their responses are ignored.
 */
const awaitedPayments = new Map<string, { payment: PendingPayment; hasLoggedOut: () => boolean }>();

const isAwaited = ({ id }: PendingPayment) => awaitedPayments.get(id)?.hasLoggedOut() === false;

const getAwaitedPayments = () =>
  [...awaitedPayments.values()].map(({ payment }) => payment).filter(isAwaited);

/** Whether the application is waiting for the response to a payment. */
export const isPaying = (): boolean => getAwaitedPayments().some((payment) => !payment.end);

/**
 * Whether a payment was confirmed so long ago that it must not be sent any more, because the phone was asleep
 * or the application in the background. On a slow connection, three requests may precede the payment and each
 * take up to the time limit: to refresh the session, to reload what the customer has agreed to, and to find
 * out whether a code is needed.
 */
export const isTooLateToSend = (pressedAt: number): boolean =>
  elapsedSince(pressedAt) > 3 * DEFAULT_TIMEOUT_MS;

/**
 * An HTTP status that no back end sends. A screen might misunderstand a common one such as 400, for example
 * as a sign that an order is over.
 */
const TOO_LATE_STATUS = 412;

/**
 * Throws a refusal if a payment was confirmed too long ago. Call this right before the request, because the
 * phone may fall asleep between any two steps.
 */
export function throwIfTooLate(...confirmationTimes: number[]): void {
  if (!confirmationTimes.some(isTooLateToSend)) return;
  throw new ApiFailure({ detail: i18n.t('payment_not_sent') }, TOO_LATE_STATUS);
}

/**
 * Start times of the payments that were begun since the application was started, by id. They come from
 * `performance.now()`, which doesn't change with the device's clock.
 */
const startTimes = new Map<string, number>();

export type TimedPayment = Pick<PendingPayment, 'id' | 'begunAt' | 'until'>;

/**
 * Returns how many milliseconds ago a payment was begun. After a restart or in another tab, this is
 * calculated from the device's clock, which may have been corrected since.
 */
export const getPaymentAge = ({ id, begunAt }: TimedPayment): number => {
  const startedAt = startTimes.get(id);
  return startedAt === undefined ? Date.now() - begunAt : performance.now() - startedAt;
};

/** Returns for how many more milliseconds a back end may be processing the payment. */
export const timeLeft = (payment: TimedPayment): number =>
  payment.until - payment.begunAt - getPaymentAge(payment);

/**
 * Whether a back end may still be processing the payment. If more time is left than a payment can take, the
 * device's clock was set back. The time that is really left is then unknown, and the payment is treated as
 * over.
 */
export const mayBeProcessing = (payment: TimedPayment): boolean =>
  timeLeft(payment) > 0 && timeLeft(payment) <= MAX_PAYMENT_MS;

const isPayment = (payment: Partial<PendingPayment> | null) =>
  typeof payment?.id === 'string' && typeof payment.until === 'number';

/**
 * Parses the stored payments. If they can't be parsed, no payment is blocked, and the next change overwrites
 * them.
 */
function parsePayments(json: string | null): PendingPayment[] {
  try {
    const payments: unknown = JSON.parse(json ?? '[]');
    return Array.isArray(payments) ? payments.filter(isPayment) : [];
  } catch {
    return [];
  }
}

/**
 * Changes the stored list, and resolves with the payments as changed. All tabs of a browser share the list,
 * so changes run one after the other. A payment that has ended stays in the list until its time is over, so
 * that other tabs can read its end.
 */
const updateStoredPayments = (
  change: (payments: PendingPayment[]) => PendingPayment[],
): Promise<PendingPayment[]> =>
  runExclusively('zelto payments', async () => {
    const payments = change(parsePayments(await plainStorage.getItem(PAYMENTS_KEY)));
    const paymentsToStore = payments.filter((payment) => !payment.end || mayBeProcessing(payment));
    if (paymentsToStore.length) await plainStorage.setItem(PAYMENTS_KEY, JSON.stringify(paymentsToStore));
    else await plainStorage.removeItem(PAYMENTS_KEY);
    return payments;
  });

const updatePayment = (id: string, changes: Partial<PendingPayment>) =>
  updateStoredPayments((payments) =>
    payments.map((payment) => (payment.id === id ? { ...payment, ...changes } : payment)),
  );

/**
 * Returns the id of the signed-in customer, or undefined without a session. If the token doesn't contain the
 * id, the account does.
 */
async function getCurrentOwner(): Promise<string | undefined> {
  const token = await SessionManager.getInstance().checkAccessToken();
  return token && (getTokenUserId(token) ?? String(accountDataSelector(store.getState())?.id));
}

/** A payment whose response the application is waiting for. */
export interface OwnPayment {
  payment: PendingPayment;
  /** Call this when the response has arrived, or if its loss has no consequences. */
  end(outcome: PaymentOutcome): void;
  /**
   * Call this when the response is lost. `hasFailed` means that the back end itself has reported a failure
   * and will hardly go on processing the payment. Returns the payment, so that its end can be found out, or
   * undefined if the customer has logged out.
   */
  markResponseLost(hasFailed?: boolean): PendingPayment | undefined;
}

function createOwnPayment(
  payment: PendingPayment,
  hasLoggedOut: () => boolean,
  disableLeavePrompt: () => void,
): OwnPayment {
  return {
    payment,
    end(outcome) {
      disableLeavePrompt();
      payment.end = outcome;
      // If the customer has logged out, the payment stays in the list, so that they are told how it has ended
      // when they log in again.
      if (hasLoggedOut()) {
        awaitedPayments.delete(payment.id);
        return;
      }
      updatePayment(payment.id, { end: outcome })
        .catch(() => undefined)
        .finally(() => awaitedPayments.delete(payment.id));
    },
    markResponseLost(hasFailed = false) {
      disableLeavePrompt();
      awaitedPayments.delete(payment.id);
      if (hasLoggedOut()) return undefined;
      const remainingMs = timeLeft(payment);
      if (remainingMs < 0) payment.until += GRACE_AFTER_SLEEP_MS - remainingMs;
      else if (hasFailed) payment.until += GRACE_AFTER_FAILURE_MS - remainingMs;
      updatePayment(payment.id, { until: payment.until }).catch(() => undefined);
      return payment;
    },
  };
}

/**
 * Stores a payment before it is sent, so that it isn't sent again after a reload or a restart of the
 * application. If an earlier payment of the same customer is still pending, in another tab or from before a
 * restart, that one is returned as `earlier` and nothing may be sent. If the payment was confirmed too long
 * ago, nothing may be sent either, and `earlier` is undefined.
 */
export async function storePendingPayment(
  details: Pick<PendingPayment, 'isOfWallet'> = {},
  pressedAt = Date.now(),
): Promise<OwnPayment | { earlier: PendingPayment | undefined }> {
  const hasLoggedOut = createLogoutCheck();
  // This may refresh the session, which must not take up any of the payment's time.
  const owner = await getCurrentOwner().catch(() => undefined);
  if (!hasLoggedOut() && isTooLateToSend(pressedAt)) return { earlier: undefined };
  const begunAt = Date.now();
  const payment: PendingPayment = {
    ...details,
    id: `${begunAt}.${Math.random()}`,
    begunAt,
    until: begunAt + MAX_PAYMENT_MS,
  };
  startTimes.set(payment.id, performance.now());
  awaitedPayments.set(payment.id, { payment, hasLoggedOut });
  const disableLeavePrompt = enableLeavePrompt();
  const ownPayment = createOwnPayment(payment, hasLoggedOut, disableLeavePrompt);
  // If the customer has logged out meanwhile, nothing will be sent, so there is nothing to store.
  if (!owner || hasLoggedOut()) return ownPayment;
  payment.owner = owner;
  try {
    let earlier: PendingPayment | undefined;
    await updateStoredPayments((payments) => {
      earlier = payments.find((stored) => stored.owner === owner && !stored.end && mayBeProcessing(stored));
      return earlier ? payments : [...payments, payment];
    });
    if (!earlier) return ownPayment;
    disableLeavePrompt();
    awaitedPayments.delete(payment.id);
    return { earlier };
  } catch {
    // If the device's storage fails, customers can still pay.
    return ownPayment;
  }
}

/**
 * Stores how the payment that is about to be sent will appear in the customer's history, where it is looked
 * for if its response is lost. Await this before the request. Rejects with a refusal if the payment was
 * confirmed too long ago: the session may have been refreshed once more, and the phone may have been asleep
 * meanwhile.
 */
export async function storePaymentDetails(
  shownAs: string,
  gateway: string | undefined,
  amount?: string | number,
): Promise<void> {
  const payments = getAwaitedPayments();
  const updates = payments.map((payment) => {
    Object.assign(payment, { shownAs, gateway, amount });
    return updatePayment(payment.id, { shownAs, gateway });
  });
  await Promise.allSettled(updates);
  throwIfTooLate(...payments.map(({ begunAt }) => begunAt));
}

/**
 * Returns the signed-in customer's payments without an end, except those whose response the application is
 * still waiting for.
 */
export async function loadUnresolvedPayments(): Promise<PendingPayment[]> {
  const payments = parsePayments(await plainStorage.getItem(PAYMENTS_KEY));
  // Every load of balances calls this function, so the session is only checked if there are payments.
  if (payments.length === 0) return [];
  const owner = await getCurrentOwner();
  return payments.filter((payment) => payment.owner === owner && !payment.end && !isAwaited(payment));
}

/**
 * Returns what is stored about a payment now, which another tab may have changed. Undefined once it has ended
 * and its time is over.
 */
export const readStoredPayment = async ({ id }: PendingPayment): Promise<PendingPayment | undefined> =>
  parsePayments(await plainStorage.getItem(PAYMENTS_KEY)).find((payment) => payment.id === id);

/**
 * Stores how a payment has ended, and resolves with that. If an end is already stored, that one remains
 * and is returned instead.
 */
export async function storeOutcome({ id }: PendingPayment, outcome: PaymentOutcome): Promise<PaymentOutcome> {
  const payments = await updateStoredPayments((storedPayments) =>
    storedPayments.map((payment) =>
      payment.id === id && !payment.end ? { ...payment, end: outcome } : payment,
    ),
  );
  return payments.find((payment) => payment.id === id)?.end ?? outcome;
}
