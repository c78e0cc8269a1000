import { time } from '@zelto/core-library';
import { i18n } from '@/i18n/i18n';
import { failedStatuses } from '@/store/constants/transactionStates';
import type { Transaction } from '@/store/slices/transactions';
import type { TradeOrder } from '@/store/slices/zeltoTrade';
import { endpoints } from './endpoints';
import { host } from './host';
import type { ApiAnswer } from './request/answer';
import { createApi } from './request/createApi';
import { QUIET_REQUEST } from './request/interceptors';
import {
  ageOf,
  type End,
  hasTime,
  openPayments,
  type Payment,
  readAgain,
  settle,
  timeLeft,
} from './underWay';
import { noteUser } from './userEpoch';

/**
 * A payment whose response can't arrive any more: it was lost, or the application was restarted meanwhile.
 *
 *     under way ──▶ in doubt ──┬─ another tab knows how it ended ────────▶ that end
 *                              ├─ it is among the transactions or orders ▶ done
 *                              └─ no back end processes it any more ─────▶ absent, or unclear
 *
 * Until the payment has ended, the next one has to wait and balances are unknown. Then the customer is told.
 */
interface Doubt {
  /** Whether the payment's customer has logged out since. */
  hasLeft: () => boolean;
  payment: Payment;
  /** Whether the customer has sent the payment here, or was told to wait for it. */
  isAwaited: boolean;
  /**
   * Undefined if the customer has logged out, or if the device no longer remembers the payment and nobody
   * waits for it.
   */
  ended: Promise<End | undefined>;
}

/** Checks whether a payment was made. Resolves with undefined if that can't be decided. May reject. */
export type Look = (payment: Payment) => Promise<boolean | undefined>;

/** Milliseconds between two checks. */
const PAUSE = 2_000;
/**
 * In milliseconds. A check is given up after this time, so that a dead connection doesn't block the next
 * payment for longer.
 */
export const LONGEST_LOOK = 10_000;

const doubts = new Set<Doubt>();

/** The doubts about payments of the customer who is signed in. */
const currentDoubts = () => [...doubts].filter(({ hasLeft }) => !hasLeft());

/** Finds out what has become of a payment, and tells the customer once. */
export function findOut(
  payment: Payment,
  { isAwaited = false, look = lookForDeed } = {},
): Promise<End | undefined> {
  const known = currentDoubts().find((doubt) => doubt.payment.id === payment.id);
  if (known) {
    known.isAwaited ||= isAwaited;
    return known.ended;
  }
  const doubt: Doubt = {
    hasLeft: noteUser(),
    payment,
    isAwaited,
    ended: Promise.resolve(undefined),
  };
  doubts.add(doubt);
  doubt.ended = follow(doubt, look).finally(() => doubts.delete(doubt));
  return doubt.ended;
}

async function follow(doubt: Doubt, look: Look): Promise<End | undefined> {
  const { payment, hasLeft } = doubt;
  const rest = () => Math.max(0, timeLeft(payment)) + 1;
  let lastLookEnds = Number.POSITIVE_INFINITY;
  while (!hasLeft()) {
    const noted = await readAgain(payment).catch(() => payment);
    if (!noted && !doubt.isAwaited) return undefined;
    const known = noted?.end;
    // After `until` no back end processes the payment any more, so this check is the last one.
    const isOver = !hasTime(payment);
    if (isOver) lastLookEnds = Math.min(lastLookEnds, performance.now() + LONGEST_LOOK);
    const limit = isOver ? lastLookEnds - performance.now() : rest();
    const isDone = known ? undefined : await inTime(look(payment), limit);
    // A phone that wakes up after that time may still be offline. The check is then repeated.
    const isMissed = isDone === null && performance.now() < lastLookEnds;
    // A customer who has logged out is told after the next login.
    if (hasLeft()) return undefined;
    if (known || isDone || (isOver && !isMissed)) {
      const found = isDone ? 'done' : isDone === false ? 'absent' : 'unclear';
      const end = known ?? (await settle(payment, found).catch(() => found));
      if (doubt.isAwaited || !known) host.tellOfMoney(...wordsFor(end));
      return end;
    }
    await new Promise((resolve) => setTimeout(resolve, isOver ? PAUSE : Math.min(PAUSE, rest())));
  }
  return undefined;
}

/** Resolves with null if the check fails or takes too long. */
const inTime = (look: Promise<boolean | undefined>, limit: number): Promise<boolean | undefined | null> =>
  Promise.race([
    look.catch(() => null),
    new Promise<null>((resolve) => setTimeout(resolve, Math.min(LONGEST_LOOK, limit), null)),
  ]);

/** Returns the message that tells the customer how a payment ended, with advice unless it was made. */
export function wordsFor(end: End): [title: string, advice?: string] {
  if (end === 'done') return [i18n.t('earlier_payment_received')];
  if (end === 'unclear') return [i18n.t('lost_payment_title'), i18n.t('lost_payment_advice')];
  return [i18n.t('absent_payment_title'), i18n.t('absent_payment_advice')];
}

/** Resolves with the outcome of the last lost payment as soon as it is known. */
export const whenFoundOut = async (): Promise<End | undefined> => currentDoubts().at(-1)?.ended;

/**
 * Waits until the outcome of every payment of this customer is known, since data that is read earlier may be
 * wrong a moment later. Resolves with false if the customer has logged out meanwhile.
 */
export async function whenMoneyIsCertain(): Promise<boolean> {
  const hasLeft = noteUser();
  const open = await openPayments().catch(() => []);
  if (hasLeft()) return false;
  for (const payment of open) findOut(payment);
  await Promise.all(currentDoubts().map(({ payment, ended }) => (payment.isOfWallet ? undefined : ended)));
  return !hasLeft();
}

export const paymentsInDoubt = (): Payment[] => currentDoubts().map(({ payment }) => payment);

interface Deed {
  shownAs: string;
  gateway?: string;
  /** In plain digits, once for each currency of the transaction. */
  amounts?: string[];
  /** As ISO text. */
  date: string;
  /** Whether it has failed, so that no money was moved. */
  hasFailed?: boolean;
}

interface DeedList {
  url: string;
  /** The share by which a listed amount may differ from the requested one: 0.01 stands for 1 %. */
  tolerance: number;
  deedsIn(data: never): Deed[];
}

const movements: DeedList = {
  url: `${endpoints.txsUrl}?limit=10&offset=0`,
  tolerance: 0,
  deedsIn: ({ data }: { data: Transaction[] }) =>
    data.map(({ txn_type: shownAs, gateway, amount, crypto_amount, date_created: date, status }) => ({
      shownAs: shownAs?.toUpperCase(),
      gateway,
      amounts: [amount, crypto_amount],
      date,
      hasFailed: failedStatuses.includes(status?.toUpperCase()),
    })),
};

/** Returns the `gateway` of an order on the trading market, which consists of its side and its pair. */
export const orderWay = (side: number, pair: string): string => `${side} ${pair}`;

const orders: DeedList = {
  url: endpoints.allMyOrders(1),
  // A buyer states how much to spend, and the market sells whole units for that, so the amounts may differ
  // slightly.
  tolerance: 0.01,
  deedsIn: ({ data }: { data: { orders: TradeOrder[] } }) =>
    data.orders.map(({ type, pair, requested_amount: amount, unit_price: price, create_date: date }) => ({
      shownAs: 'ORDER',
      gateway: orderWay(type, pair.code),
      amounts: [String(amount), String(Number(amount) * Number(price))],
      date,
    })),
};

/** Milliseconds by which a device may set its clock back by itself, for example after it was asleep. */
const CORRECTION = 3_000;

/** Whether a listed entry has the gateway and the amount of the payment, as far as both are known. */
const isOf = ({ gateway, amount }: Payment, deed: Deed, tolerance: number): boolean =>
  (!gateway || gateway === deed.gateway) &&
  (!amount ||
    !deed.amounts ||
    deed.amounts.some((other) => Math.abs(Number(other) - Number(amount)) <= Number(amount) * tolerance));

/**
 * Looks for a payment among the customer's transactions or orders. Resolves with undefined if it remains
 * unclear whether the payment was made: the list contains only another entry of the same type (incoming
 * money, or a payment from another device), doesn't reach back far enough or comes from a cache, or the clock
 * was set back.
 */
export async function lookForDeed(payment: Payment): Promise<boolean | undefined> {
  const { shownAs, begunAt, until } = payment;
  if (!shownAs) return undefined;
  const { url, tolerance, deedsIn } = shownAs === 'ORDER' ? orders : movements;
  const api = await createApi(QUIET_REQUEST, true);
  const askedAt = Date.now();
  const ageWhenAsked = ageOf(payment);
  const answer: ApiAnswer<never> | undefined = await api.get<never>(url);
  // A cache may have answered although the request forbids it, and some caches replace the `date` header.
  if (!answer || Number(answer.headers?.get('age')) > 0) return undefined;
  const answeredAt = Date.now();
  // The device's clock may be wrong, so it only measures how much time has passed. Dates are compared with
  // the back end's time.
  const toldAt = Date.parse(answer.headers?.get('date') ?? '');
  const ago = ({ date }: Deed) => (toldAt || askedAt) - Date.parse(time.withZone(date));
  // The list was created at some time between request and response, so an entry that may be older than the
  // payment proves nothing. The payment has two possible ages: the device's clock may have been corrected
  // meanwhile, and the clock behind `ageOf` stops while the phone is asleep.
  const ages = [askedAt - begunAt, ageWhenAsked];
  const age = Math.max(...ages);
  const deeds = deedsIn(answer.data);
  // An entry whose date can't be read may be later, too.
  const later = deeds.filter((deed) => !(ago(deed) > age + answeredAt - askedAt + CORRECTION));
  const alike = later.filter((deed) => deed.shownAs === shownAs);
  const isFromThen = (deed: Deed) =>
    ages.some((since) => ago(deed) <= since && ago(deed) >= since - (until - begunAt));
  if (alike.some((deed) => !deed.hasFailed && isOf(payment, deed, tolerance) && isFromThen(deed)))
    return true;
  const isCutOff = deeds.length > 0 && later.length === deeds.length;
  // Browsers may hide the `date` header. Any equal entry may then be this payment.
  const mayBeLater =
    !toldAt && deeds.some((deed) => deed.shownAs === shownAs && isOf(payment, deed, tolerance));
  return alike.length > 0 || isCutOff || age < 0 || mayBeLater ? undefined : false;
}
