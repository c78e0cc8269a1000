import { time } from '@zelto/core-library';
import { i18n } from '@/i18n/i18n';
import { failedStatuses } from '@/store/constants/transactionStates';
import type { Transaction } from '@/store/slices/transactions';
import type { TradeOrder } from '@/store/slices/zeltoTrade';
import { endpoints } from './endpoints';
import { host } from './host';
import {
  ageOf,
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

/** Milliseconds between two checks. */
const PAUSE = 2_000;
/**
 * In milliseconds. A check is given up after this time, so that a dead connection doesn't block the next
 * payment for longer.
 */
export const MAX_CHECK_MS = 10_000;

const unknownOutcomes = new Set<UnknownOutcome>();

/** The payments with an unknown outcome of the customer who is signed in. */
const currentUnknownOutcomes = () => [...unknownOutcomes].filter(({ hasLoggedOut }) => !hasLoggedOut());

/** Finds out what has become of a payment, and tells the customer once. */
export function findOutcome(
  payment: PendingPayment,
  { isAwaited = false, wasPaid = isInHistory } = {},
): Promise<PaymentOutcome | undefined> {
  const known = currentUnknownOutcomes().find((unknownOutcome) => unknownOutcome.payment.id === payment.id);
  if (known) {
    known.isAwaited ||= isAwaited;
    return known.promise;
  }
  const unknownOutcome: UnknownOutcome = {
    hasLoggedOut: createLogoutCheck(),
    payment,
    isAwaited,
    promise: Promise.resolve(undefined),
  };
  unknownOutcomes.add(unknownOutcome);
  unknownOutcome.promise = follow(unknownOutcome, wasPaid).finally(() =>
    unknownOutcomes.delete(unknownOutcome),
  );
  return unknownOutcome.promise;
}

async function follow(
  unknownOutcome: UnknownOutcome,
  wasPaid: PaymentCheck,
): Promise<PaymentOutcome | undefined> {
  const { payment, hasLoggedOut } = unknownOutcome;
  const getRemainingMs = () => Math.max(0, timeLeft(payment)) + 1;
  let lastCheckEnds = Number.POSITIVE_INFINITY;
  while (!hasLoggedOut()) {
    const stored = await readStoredPayment(payment).catch(() => payment);
    if (!stored && !unknownOutcome.isAwaited) return undefined;
    const storedEnd = stored?.end;
    // After `until` no back end processes the payment any more, so this check is the last one.
    const isOver = !mayBeProcessing(payment);
    if (isOver) lastCheckEnds = Math.min(lastCheckEnds, performance.now() + MAX_CHECK_MS);
    const limit = isOver ? lastCheckEnds - performance.now() : getRemainingMs();
    const isDone = storedEnd ? undefined : await inTime(wasPaid(payment), limit);
    // A phone that wakes up after `until` may still be offline. The check is then repeated.
    const isMissed = isDone === null && performance.now() < lastCheckEnds;
    // A customer who has logged out is told after the next login.
    if (hasLoggedOut()) return undefined;
    if (storedEnd || isDone || (isOver && !isMissed)) {
      const found = isDone ? 'done' : isDone === false ? 'absent' : 'unclear';
      const end = storedEnd ?? (await storeOutcome(payment, found).catch(() => found));
      if (unknownOutcome.isAwaited || !storedEnd) host.showPaymentMessage(...getOutcomeMessage(end));
      return end;
    }
    await new Promise((resolve) => setTimeout(resolve, isOver ? PAUSE : Math.min(PAUSE, getRemainingMs())));
  }
  return undefined;
}

/** Resolves with null if the check fails or takes too long. */
const inTime = (wasPaid: Promise<boolean | undefined>, limit: number): Promise<boolean | undefined | null> =>
  Promise.race([
    wasPaid.catch(() => null),
    new Promise<null>((resolve) => setTimeout(resolve, Math.min(MAX_CHECK_MS, limit), null)),
  ]);

/** Returns the message that tells the customer how a payment ended, with advice unless it was made. */
export function getOutcomeMessage(end: PaymentOutcome): [title: string, advice?: string] {
  if (end === 'done') return [i18n.t('earlier_payment_received')];
  if (end === 'unclear') return [i18n.t('lost_payment_title'), i18n.t('lost_payment_advice')];
  return [i18n.t('absent_payment_title'), i18n.t('absent_payment_advice')];
}

/** Resolves with the outcome of the last lost payment as soon as it is known. */
export const getLastOutcome = async (): Promise<PaymentOutcome | undefined> =>
  currentUnknownOutcomes().at(-1)?.promise;

/**
 * Waits until the outcome of every payment of this customer is known, since data that is read earlier may be
 * wrong a moment later. Resolves with false if the customer has logged out meanwhile.
 */
export async function waitForOutcomes(): Promise<boolean> {
  const hasLoggedOut = createLogoutCheck();
  const unresolved = await loadUnresolvedPayments().catch(() => []);
  if (hasLoggedOut()) return false;
  for (const payment of unresolved) findOutcome(payment);
  await Promise.all(
    currentUnknownOutcomes().map(({ payment, promise }) => (payment.isOfWallet ? undefined : promise)),
  );
  return !hasLoggedOut();
}

export const getUnresolvedPayments = (): PendingPayment[] =>
  currentUnknownOutcomes().map(({ payment }) => payment);

interface HistoryEntry {
  shownAs: string;
  gateway?: string;
  /** In plain digits, once for each currency of the transaction. */
  amounts?: string[];
  /** As ISO text. */
  date: string;
  /** Whether it has failed, so that no money was moved. */
  hasFailed?: boolean;
}

interface HistorySource {
  url: string;
  /** The share by which a listed amount may differ from the requested one: 0.01 stands for 1 %. */
  tolerance: number;
  entriesIn(data: never): HistoryEntry[];
}

const movements: HistorySource = {
  url: `${endpoints.txsUrl}?limit=10&offset=0`,
  tolerance: 0,
  entriesIn: ({ data }: { data: Transaction[] }) =>
    data.map(({ txn_type: shownAs, gateway, amount, crypto_amount, date_created: date, status }) => ({
      shownAs: shownAs?.toUpperCase(),
      gateway,
      amounts: [amount, crypto_amount],
      date,
      hasFailed: failedStatuses.includes(status?.toUpperCase()),
    })),
};

/** Returns the `gateway` of an order on the trading market, which consists of its side and its pair. */
export const orderGateway = (side: number, pair: string): string => `${side} ${pair}`;

const orders: HistorySource = {
  url: endpoints.allMyOrders(1),
  // A buyer states how much to spend, and the market sells whole units for that, so the amounts may differ
  // slightly.
  tolerance: 0.01,
  entriesIn: ({ data }: { data: { orders: TradeOrder[] } }) =>
    data.orders.map(({ type, pair, requested_amount: amount, unit_price: price, create_date: date }) => ({
      shownAs: 'ORDER',
      gateway: orderGateway(type, pair.code),
      amounts: [String(amount), String(Number(amount) * Number(price))],
      date,
    })),
};

/** Milliseconds by which a device may set its clock back by itself, for example after it was asleep. */
const CORRECTION = 3_000;

/** Whether a listed entry has the gateway and the amount of the payment, as far as both are known. */
const matchesPayment = (
  { gateway, amount }: PendingPayment,
  entry: HistoryEntry,
  tolerance: number,
): boolean =>
  (!gateway || gateway === entry.gateway) &&
  (!amount ||
    !entry.amounts ||
    entry.amounts.some((other) => Math.abs(Number(other) - Number(amount)) <= Number(amount) * tolerance));

/**
 * Looks for a payment among the customer's transactions or orders. Resolves with undefined if it remains
 * unclear whether the payment was made: the list contains only another entry of the same type (incoming
 * money, or a payment from another device), doesn't reach back far enough or comes from a cache, or the clock
 * was set back.
 */
export async function isInHistory(payment: PendingPayment): Promise<boolean | undefined> {
  const { shownAs, begunAt, until } = payment;
  if (!shownAs) return undefined;
  const { url, tolerance, entriesIn } = shownAs === 'ORDER' ? orders : movements;
  const api = await createApi(BACKGROUND_REQUEST, true);
  const requestedAt = Date.now();
  const ageWhenAsked = ageOf(payment);
  const response: ApiResponse<never> | undefined = await api.get<never>(url);
  // A cache may have answered although the request forbids it, and some caches replace the `date` header.
  if (!response || Number(response.headers?.get('age')) > 0) return undefined;
  const answeredAt = Date.now();
  // The device's clock may be wrong, so it only measures how much time has passed. Dates are compared with
  // the back end's time.
  const serverTime = Date.parse(response.headers?.get('date') ?? '');
  const getEntryAge = ({ date }: HistoryEntry) =>
    (serverTime || requestedAt) - Date.parse(time.withZone(date));
  // The list was created at some time between request and response, so an entry that may be older than the
  // payment proves nothing. The payment has two possible ages: the device's clock may have been corrected
  // meanwhile, and the clock behind `ageOf` stops while the phone is asleep.
  const ages = [requestedAt - begunAt, ageWhenAsked];
  const age = Math.max(...ages);
  const entries = entriesIn(response.data);
  // An entry whose date can't be read is included, because it may be later than the payment.
  const later = entries.filter(
    (entry) => !(getEntryAge(entry) > age + answeredAt - requestedAt + CORRECTION),
  );
  const alike = later.filter((entry) => entry.shownAs === shownAs);
  const isFromThen = (entry: HistoryEntry) =>
    ages.some(
      (paymentAge) =>
        getEntryAge(entry) <= paymentAge && getEntryAge(entry) >= paymentAge - (until - begunAt),
    );
  if (
    alike.some((entry) => !entry.hasFailed && matchesPayment(payment, entry, tolerance) && isFromThen(entry))
  )
    return true;
  const isCutOff = entries.length > 0 && later.length === entries.length;
  // Browsers may hide the `date` header. Any equal entry may then be this payment.
  const mayBeLater =
    !serverTime &&
    entries.some((entry) => entry.shownAs === shownAs && matchesPayment(payment, entry, tolerance));
  return alike.length > 0 || isCutOff || age < 0 || mayBeLater ? undefined : false;
}
