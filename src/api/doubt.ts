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
 * What becomes of a payment whose answer nobody hears any more, whether that was lost or its run of the application has ended:
 *
 *     under way ──▶ in doubt ──┬─ another tab knows its end ──────────▶ that one
 *                              ├─ it shows among what was done ───────▶ done
 *                              └─ no back end works on it any more ───▶ absent, or unclear
 *
 * Until then the next payment has to wait, and balances are unknown. Then the customer is told.
 */
interface Doubt {
  /** Its customer has logged out since. */
  hasLeft: () => boolean;
  payment: Payment;
  /** Somebody here has sent it, or was told to wait for it. */
  isAwaited: boolean;
  /** Nothing for a customer who has logged out, or isn't concerned. */
  ended: Promise<End | undefined>;
}

/** Whether a payment was made, as far as anybody can tell. May reject. */
export type Look = (payment: Payment) => Promise<boolean | undefined>;

/** Milliseconds between two looks. */
const PAUSE = 2_000;
/** A connection that has died lets nobody wait for longer. */
export const LONGEST_LOOK = 10_000;

const doubts = new Set<Doubt>();

/** Those of whoever is signed in. */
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
    // What is looked for after its time can't come any more.
    const isOver = !hasTime(payment);
    if (isOver) lastLookEnds = Math.min(lastLookEnds, performance.now() + LONGEST_LOOK);
    const limit = isOver ? lastLookEnds - performance.now() : rest();
    const isDone = known ? undefined : await inTime(look(payment), limit);
    // A phone that wakes after that time may have no line yet.
    const isMissed = isDone === null && performance.now() < lastLookEnds;
    // The customer who has logged out is told when they come back.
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

/** Null: nobody has answered. */
const inTime = (look: Promise<boolean | undefined>, limit: number): Promise<boolean | undefined | null> =>
  Promise.race([
    look.catch(() => null),
    new Promise<null>((resolve) => setTimeout(resolve, Math.min(LONGEST_LOOK, limit), null)),
  ]);

/** How a payment has ended, and what to do unless it was done. */
export function wordsFor(end: End): [title: string, advice?: string] {
  if (end === 'done') return [i18n.t('earlier_payment_received')];
  if (end === 'unclear') return [i18n.t('lost_payment_title'), i18n.t('lost_payment_advice')];
  return [i18n.t('absent_payment_title'), i18n.t('absent_payment_advice')];
}

/** Settles when it is known what has become of the payment that was lost last. */
export const whenFoundOut = async (): Promise<End | undefined> => currentDoubts().at(-1)?.ended;

/**
 * Settles once every payment of this customer has an end: what is read before that may be wrong a moment later. False when the
 * customer has gone meanwhile.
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
  /** Plain digits, in any of its currencies. */
  amounts?: string[];
  /** ISO text. */
  date: string;
  /** It was refused. */
  hasFailed?: boolean;
}

interface DeedList {
  url: string;
  /** By so large a share an amount may differ from what was asked for. */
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

/** On the market an order's side and pair are its way. */
export const orderWay = (side: number, pair: string): string => `${side} ${pair}`;

const orders: DeedList = {
  url: endpoints.allMyOrders(1),
  // Who buys says what it may cost, and the market sells whole units for that.
  tolerance: 0.01,
  deedsIn: ({ data }: { data: { orders: TradeOrder[] } }) =>
    data.orders.map(({ type, pair, requested_amount: amount, unit_price: price, create_date: date }) => ({
      shownAs: 'ORDER',
      gateway: orderWay(type, pair.code),
      amounts: [String(amount), String(Number(amount) * Number(price))],
      date,
    })),
};

/** So many milliseconds a device's clock may be set back by itself, after a sleep for one. */
const CORRECTION = 3_000;

/** As far as both are known. */
const isOf = ({ gateway, amount }: Payment, deed: Deed, tolerance: number): boolean =>
  (!gateway || gateway === deed.gateway) &&
  (!amount ||
    !deed.amounts ||
    deed.amounts.some((other) => Math.abs(Number(other) - Number(amount)) <= Number(amount) * tolerance));

/**
 * Whether a payment is among what was done since it was begun. Nobody can tell where there is only another one of its type, which
 * has come by itself or from another device, where the list doesn't reach back so far or is an old one, or once the clock was set
 * back.
 */
export async function lookForDeed(payment: Payment): Promise<boolean | undefined> {
  const { shownAs, begunAt, until } = payment;
  if (!shownAs) return undefined;
  const { url, tolerance, deedsIn } = shownAs === 'ORDER' ? orders : movements;
  const api = await createApi(QUIET_REQUEST, true);
  const askedAt = Date.now();
  const ageWhenAsked = ageOf(payment);
  const answer: ApiAnswer<never> | undefined = await api.get<never>(url);
  // A cache on the way may have kept it, whatever it was asked for, and some write their own date on it.
  if (!answer || Number(answer.headers?.get('age')) > 0) return undefined;
  const answeredAt = Date.now();
  // The device's clock may be wrong, so it tells only how long ago that was.
  const toldAt = Date.parse(answer.headers?.get('date') ?? '');
  const ago = ({ date }: Deed) => (toldAt || askedAt) - Date.parse(time.withZone(date));
  // The list was written at some time between question and answer: what may be older than the payment proves nothing. The device's
  // clock may have been corrected meanwhile, and the other one rests while the phone sleeps: either may be right.
  const ages = [askedAt - begunAt, ageWhenAsked];
  const age = Math.max(...ages);
  const deeds = deedsIn(answer.data);
  // One whose date can't be read may be later, too.
  const later = deeds.filter((deed) => !(ago(deed) > age + answeredAt - askedAt + CORRECTION));
  const alike = later.filter((deed) => deed.shownAs === shownAs);
  const isFromThen = (deed: Deed) =>
    ages.some((since) => ago(deed) <= since && ago(deed) >= since - (until - begunAt));
  if (alike.some((deed) => !deed.hasFailed && isOf(payment, deed, tolerance) && isFromThen(deed)))
    return true;
  const isCutOff = deeds.length > 0 && later.length === deeds.length;
  // A browser may keep the back end's time from us: then any that is the same may be this one.
  const mayBeLater =
    !toldAt && deeds.some((deed) => deed.shownAs === shownAs && isOf(payment, deed, tolerance));
  return alike.length > 0 || isCutOff || age < 0 || mayBeLater ? undefined : false;
}
