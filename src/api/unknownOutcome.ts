import { time } from '@zelto/core-library';
import { i18n } from '@/i18n/i18n';
import { errorMonitoring } from '@/platform/errorMonitoring';
import { failedStatuses } from '@/store/constants/transactionStates';
import type { Transaction } from '@/store/slices/transactions';
import type { TradeOrder } from '@/store/slices/zeltoTrade';
import { endpoints } from './endpoints';
import { host } from './host';
import {
  getPaymentAge,
  loadUnresolvedPayments,
  mayBeProcessing,
  type PaymentOutcome,
  type PendingPayment,
  readStoredPayment,
  storeOutcome,
  timeLeft,
} from './pendingPayments';
import type { ApiResponse } from './request/answer';
import { createApi } from './request/createApi';
import { BACKGROUND_REQUEST } from './request/interceptors';
import { createLogoutCheck } from './userEpoch';

/**
 * A payment whose response can't arrive any more: it was lost, or the application was restarted meanwhile.
 *
 *     pending ──▶ unknown ──┬─ another tab knows how it ended ────────▶ that end
 *                           ├─ it is among the transactions or orders ▶ done
 *                           └─ no back end processes it any more ─────▶ absent, or unclear
 *
 * Until the payment has ended, the next one has to wait and balances are unknown. Then the customer is told.
 */
interface UnknownOutcome {
  /** Whether the payment's customer has logged out since. */
  hasLoggedOut: () => boolean;
  payment: PendingPayment;
  /**
   * Whether the customer has sent the payment since the application was started, or was told to wait for it.
   */
  isAwaited: boolean;
  /**
   * Undefined if the customer has logged out, or if the payment is no longer stored on the device and
   * `isAwaited` is false.
   */
  promise: Promise<PaymentOutcome | undefined>;
}

/** Checks whether a payment was made. Resolves with undefined if that can't be decided. May reject. */
export type PaymentCheck = (payment: PendingPayment) => Promise<boolean | undefined>;

const CHECK_INTERVAL_MS = 2_000;
/**
 * A check is given up after this time, so that a dead connection doesn't block the next payment for longer.
 */
export const MAX_CHECK_MS = 10_000;

const unknownOutcomes = new Set<UnknownOutcome>();
/** The payment that was lost last, even if its outcome is known by now. */
let lastUnknownOutcome: UnknownOutcome | undefined;

/** The payments with an unknown outcome of the customer who is signed in. */
const getCurrentUnknownOutcomes = () => [...unknownOutcomes].filter(({ hasLoggedOut }) => !hasLoggedOut());

/** Finds out what has become of a payment, and tells the customer once. */
export function findOutcome(
  payment: PendingPayment,
  { isAwaited = false, wasPaid = isInHistory } = {},
): Promise<PaymentOutcome | undefined> {
  const running = getCurrentUnknownOutcomes().find((outcome) => outcome.payment.id === payment.id);
  if (running) {
    running.isAwaited ||= isAwaited;
    return running.promise;
  }
  const unknownOutcome: UnknownOutcome = {
    hasLoggedOut: createLogoutCheck(),
    payment,
    isAwaited,
    promise: Promise.resolve(undefined),
  };
  unknownOutcomes.add(unknownOutcome);
  lastUnknownOutcome = unknownOutcome;
  unknownOutcome.promise = trackOutcome(unknownOutcome, wasPaid).finally(() =>
    unknownOutcomes.delete(unknownOutcome),
  );
  return unknownOutcome.promise;
}

/**
 * Repeats the check until the payment is found or its time is over. Resolves with undefined if the customer
 * has logged out, since they are told after the next login, or if another tab has already told them.
 */
async function trackOutcome(
  unknownOutcome: UnknownOutcome,
  wasPaid: PaymentCheck,
): Promise<PaymentOutcome | undefined> {
  const { payment, hasLoggedOut } = unknownOutcome;
  const getRemainingMs = () => Math.max(0, timeLeft(payment)) + 1;
  let lastCheckEndsAt = Number.POSITIVE_INFINITY;
  while (!hasLoggedOut()) {
    const stored = await readStoredPayment(payment).catch(() => payment);
    if (!stored && !unknownOutcome.isAwaited) return undefined;
    if (stored?.end) {
      if (hasLoggedOut()) return undefined;
      // Another tab knows how the payment ended. The customer is told here too if they had to wait for it.
      if (unknownOutcome.isAwaited) host.showPaymentMessage(...getOutcomeMessage(stored.end, payment));
      return stored.end;
    }

    // After `until` no back end processes the payment any more, so this check is the last one.
    const isLastCheck = !mayBeProcessing(payment);
    if (isLastCheck) lastCheckEndsAt = Math.min(lastCheckEndsAt, performance.now() + MAX_CHECK_MS);
    const timeoutMs = isLastCheck ? lastCheckEndsAt - performance.now() : getRemainingMs();
    const isPaid = await limitCheck(wasPaid(payment), timeoutMs);
    // A phone that wakes up after `until` may still be offline. The last check is then repeated.
    const canRetry = isPaid === null && performance.now() < lastCheckEndsAt;
    if (hasLoggedOut()) return undefined;
    if (isPaid || (isLastCheck && !canRetry)) {
      const outcome = toPaymentOutcome(isPaid);
      const storedOutcome = await storeOutcome(payment, outcome).catch(() => outcome);
      host.showPaymentMessage(...getOutcomeMessage(storedOutcome, payment));
      if (storedOutcome === 'unclear') {
        const type = payment.shownAs ?? 'unknown type';
        errorMonitoring.report(new Error(`The outcome of a payment is unclear: ${type}`), 'payment');
      }
      return storedOutcome;
    }

    const pauseMs = isLastCheck ? CHECK_INTERVAL_MS : Math.min(CHECK_INTERVAL_MS, getRemainingMs());
    await new Promise((resolve) => setTimeout(resolve, pauseMs));
  }
  return undefined;
}

/** Resolves with null if the check fails or takes too long. */
const limitCheck = (
  check: Promise<boolean | undefined>,
  timeoutMs: number,
): Promise<boolean | undefined | null> =>
  Promise.race([
    check.catch(() => null),
    new Promise<null>((resolve) => setTimeout(resolve, Math.min(MAX_CHECK_MS, timeoutMs), null)),
  ]);

function toPaymentOutcome(isPaid: boolean | undefined | null): PaymentOutcome {
  if (isPaid) return 'done';
  return isPaid === false ? 'absent' : 'unclear';
}

/** Returns the message that tells the customer how a payment ended, with advice unless it was made. */
export function getOutcomeMessage(
  end: PaymentOutcome,
  { isOfWallet = false }: Pick<PendingPayment, 'isOfWallet'> = {},
): [title: string, advice?: string] {
  if (end === 'done')
    return [i18n.t(isOfWallet ? 'earlier_wallet_payment_received' : 'earlier_payment_received')];
  if (end === 'unclear') {
    const advice = i18n.t(isOfWallet ? 'lost_wallet_payment_advice' : 'lost_payment_advice');
    return [i18n.t('lost_payment_title'), advice];
  }
  return [i18n.t('absent_payment_title'), i18n.t('absent_payment_advice')];
}

/** Resolves with the outcome of the last lost payment as soon as it is known. */
export const getLastOutcome = async (): Promise<PaymentOutcome | undefined> =>
  lastUnknownOutcome?.hasLoggedOut() ? undefined : lastUnknownOutcome?.promise;

/**
 * Waits until the outcome of every payment at the exchange is known, since data that is read earlier may be
 * wrong a moment later. Resolves with false if the customer has logged out meanwhile.
 */
export async function waitForOutcomes(): Promise<boolean> {
  const hasLoggedOut = createLogoutCheck();
  const unresolved = await loadUnresolvedPayments().catch(() => []);
  if (hasLoggedOut()) return false;
  for (const payment of unresolved) findOutcome(payment);
  const exchangePayments = getCurrentUnknownOutcomes().filter(({ payment }) => !payment.isOfWallet);
  await Promise.all(exchangePayments.map(({ promise }) => promise));
  return !hasLoggedOut();
}

export const getUnresolvedPayments = (): PendingPayment[] =>
  getCurrentUnknownOutcomes().map(({ payment }) => payment);

interface HistoryEntry {
  shownAs: string;
  gateway?: string;
  /** In plain digits, once for each currency of the transaction. */
  amounts?: string[];
  /** As ISO text. */
  date: string;
  /** Whether the transaction has failed, so that no money was moved. */
  hasFailed?: boolean;
}

interface HistorySource {
  url: string;
  /** The share by which a listed amount may differ from the requested one: 0.01 stands for 1 %. */
  tolerance: number;
  toEntries(data: never): HistoryEntry[];
}

const movements: HistorySource = {
  url: `${endpoints.txsUrl}?limit=10&offset=0`,
  tolerance: 0,
  toEntries: ({ data }: { data: Transaction[] }) =>
    data.map(({ txn_type, gateway, amount, crypto_amount, date_created, status }) => ({
      shownAs: txn_type?.toUpperCase(),
      gateway,
      amounts: [amount, crypto_amount],
      date: date_created,
      hasFailed: failedStatuses.includes(status?.toUpperCase()),
    })),
};

/** Returns the `gateway` of an order on the trading market, which consists of its side and its pair. */
export const getOrderGateway = (side: number, pair: string): string => `${side} ${pair}`;

const orders: HistorySource = {
  url: endpoints.allMyOrders(1),
  // A buyer states how much to spend, and the market rounds what that buys, so the amounts may differ
  // slightly.
  tolerance: 0.01,
  toEntries: ({ data }: { data: { orders: TradeOrder[] } }) =>
    data.orders.map(({ type, pair, requested_amount, unit_price, create_date }) => ({
      shownAs: 'ORDER',
      gateway: getOrderGateway(type, pair.code),
      amounts: [String(requested_amount), String(Number(requested_amount) * Number(unit_price))],
      date: create_date,
    })),
};

/** By how much a device may set its clock back by itself, for example after it was asleep. */
const MAX_CLOCK_CORRECTION_MS = 3_000;
/**
 * By how much older a payment may seem in the list, because another clock has dated it or because it has the
 * date of its quote.
 */
const MAX_BACKDATING_MS = 120_000;

/** Whether a listed entry has the gateway and the amount of the payment, as far as both are known. */
function matchesPayment(
  { gateway, amount }: PendingPayment,
  entry: HistoryEntry,
  tolerance: number,
): boolean {
  if (gateway && gateway !== entry.gateway) return false;
  if (!amount || !entry.amounts) return true;
  const maxDifference = Number(amount) * tolerance;
  return entry.amounts.some((listed) => Math.abs(Number(listed) - Number(amount)) <= maxDifference);
}

/**
 * Looks for a payment among the customer's transactions or orders. Resolves with undefined if it remains
 * unclear whether the payment was made: the list contains only another entry of the same type (incoming
 * money, or a payment from another device) or an equal one that seems up to `maxBackdatingMs` older, doesn't
 * reach back far enough or comes from a cache, or the clock was set back.
 */
export async function isInHistory(
  payment: PendingPayment,
  maxBackdatingMs = MAX_BACKDATING_MS,
): Promise<boolean | undefined> {
  const { shownAs, begunAt, until } = payment;
  if (!shownAs) return undefined;
  const { url, tolerance, toEntries } = shownAs === 'ORDER' ? orders : movements;
  const api = await createApi(BACKGROUND_REQUEST, true);
  const requestedAt = Date.now();
  const ageAtRequest = getPaymentAge(payment);
  const response: ApiResponse<never> | undefined = await api.get<never>(url);
  // A cache may have answered although the request forbids it, and some caches replace the `date` header.
  if (!response || Number(response.headers?.get('age')) > 0) return undefined;
  const receivedAt = Date.now();

  // The device's clock may be wrong, so it only measures how much time has passed. Dates are compared with
  // the back end's time.
  const serverTime = Date.parse(response.headers?.get('date') ?? '');
  const getEntryAge = ({ date }: HistoryEntry) =>
    (serverTime || requestedAt) - Date.parse(time.withUtcZone(date));
  // The payment has two possible ages: the device's clock may have been corrected meanwhile, and the clock
  // behind `getPaymentAge` stops while the phone is asleep.
  const paymentAges = [requestedAt - begunAt, ageAtRequest];
  const maxPaymentAge = Math.max(...paymentAges);
  // The list was created at some time between request and response. An entry that may be older than the
  // payment proves nothing, so it has to be younger than the payment was at the request.
  const wasCreatedWithPayment = (entry: HistoryEntry) => {
    const entryAge = getEntryAge(entry);
    return paymentAges.some(
      (paymentAge) => entryAge <= paymentAge && entryAge >= paymentAge - (until - begunAt),
    );
  };

  const entries = toEntries(response.data);
  // An entry whose date can't be read is included, because it may be later than the payment.
  const maxEntryAge = maxPaymentAge + receivedAt - requestedAt + MAX_CLOCK_CORRECTION_MS;
  const laterEntries = entries.filter((entry) => !(getEntryAge(entry) > maxEntryAge));
  const laterEntriesOfType = laterEntries.filter((entry) => entry.shownAs === shownAs);
  const isListed = laterEntriesOfType.some(
    (entry) => !entry.hasFailed && matchesPayment(payment, entry, tolerance) && wasCreatedWithPayment(entry),
  );
  if (isListed) return true;

  const isListTooShort = entries.length > 0 && laterEntries.length === entries.length;
  const wasClockSetBack = maxPaymentAge < 0;
  // Browsers may hide the `date` header. Any equal entry may then be this payment.
  const maxEqualAge = serverTime ? maxPaymentAge + maxBackdatingMs : Number.POSITIVE_INFINITY;
  const mayBeListed = entries.some(
    (entry) =>
      entry.shownAs === shownAs &&
      matchesPayment(payment, entry, tolerance) &&
      getEntryAge(entry) <= maxEqualAge,
  );
  const isUnclear = laterEntriesOfType.length > 0 || isListTooShort || wasClockSetBack || mayBeListed;
  return isUnclear ? undefined : false;
}
