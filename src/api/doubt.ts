import { i18n } from '@/i18n/i18n';
import { endpoints } from './endpoints';
import { host } from './host';
import type { ApiAnswer } from './request/answer';
import { createApi } from './request/createApi';
import { QUIET_REQUEST } from './request/interceptors';
import { type End, hasTime, openPayments, type Payment, readAgain, settle } from './underWay';
import { currentUserEpoch } from './userEpoch';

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
  customer: number;
  payment: Payment;
  /** Somebody here has sent it, or was told to wait for it. */
  isAwaited: boolean;
  ended: Promise<void>;
}

/** Whether a payment was made, as far as anybody can tell. May reject. */
export type Look = (payment: Payment) => Promise<boolean | undefined>;

/** Milliseconds between two looks. */
const PAUSE = 2_000;

const doubts = new Set<Doubt>();

/** Those of whoever is signed in. */
const currentDoubts = () => [...doubts].filter(({ customer }) => customer === currentUserEpoch());

/** Finds out what has become of a payment, and tells the customer once. */
export function findOut(payment: Payment, { isAwaited = false, look = lookForDeed } = {}): Promise<void> {
  const known = currentDoubts().find((doubt) => doubt.payment.id === payment.id);
  if (known) {
    known.isAwaited ||= isAwaited;
    return known.ended;
  }
  const doubt: Doubt = { customer: currentUserEpoch(), payment, isAwaited, ended: Promise.resolve() };
  doubts.add(doubt);
  doubt.ended = follow(doubt, look).finally(() => doubts.delete(doubt));
  return doubt.ended;
}

async function follow(doubt: Doubt, look: Look): Promise<void> {
  const { payment, customer } = doubt;
  const hasLeft = () => customer !== currentUserEpoch();
  while (!hasLeft()) {
    const noted = await readAgain(payment).catch(() => payment);
    if (!noted && !doubt.isAwaited) return;
    const known = noted?.end;
    // What is looked for after its time can't come any more.
    const isOver = !hasTime(payment);
    const isDone = known ? undefined : await look(payment).catch(() => undefined);
    // The customer who has logged out is told when they come back.
    if (hasLeft()) return;
    if (known || isDone || isOver) {
      const found = isDone ? 'done' : isDone === false ? 'absent' : 'unclear';
      const end = known ?? (await settle(payment, found).catch(() => found));
      if (doubt.isAwaited || !known) tellEnd(end);
      return;
    }
    const rest = Math.max(0, payment.until - Date.now()) + 1;
    await new Promise((resolve) => setTimeout(resolve, Math.min(PAUSE, rest)));
  }
}

function tellEnd(end: End): void {
  if (end === 'done') host.tellOfMoney(i18n.t('earlier_payment_received'));
  else if (end === 'unclear') host.tellOfMoney(i18n.t('lost_payment_title'), i18n.t('lost_payment_advice'));
  else host.tellOfMoney(i18n.t('absent_payment_title'), i18n.t('absent_payment_advice'));
}

/**
 * Settles once every payment of this customer has an end: what is read before that may be wrong a moment later. False when the
 * customer has gone meanwhile.
 */
export async function whenMoneyIsCertain(): Promise<boolean> {
  const customer = currentUserEpoch();
  const open = await openPayments().catch(() => []);
  if (customer !== currentUserEpoch()) return false;
  for (const payment of open) findOut(payment);
  await Promise.all(currentDoubts().map(({ payment, ended }) => (payment.isOfWallet ? undefined : ended)));
  return customer === currentUserEpoch();
}

export const paymentsInDoubt = (): Payment[] => currentDoubts().map(({ payment }) => payment);

interface Deed {
  shownAs: string;
  /** ISO text. */
  date: string;
}

interface DeedList {
  url: string;
  deedsIn(data: never): Deed[];
}

const movements: DeedList = {
  url: `${endpoints.txsUrl}?limit=10&offset=0`,
  deedsIn: ({ data }: { data: { txn_type: string; date_created: string }[] }) =>
    data.map(({ txn_type: shownAs, date_created: date }) => ({ shownAs, date })),
};

const orders: DeedList = {
  url: endpoints.allMyOrders(1),
  deedsIn: ({ data }: { data: { orders: { create_date: string }[] } }) =>
    data.orders.map(({ create_date: date }) => ({ shownAs: 'ORDER', date })),
};

/** Whether something of the payment's kind was done since it was begun. */
export async function lookForDeed({ shownAs, begunAt }: Payment): Promise<boolean | undefined> {
  if (!shownAs) return undefined;
  const { url, deedsIn } = shownAs === 'ORDER' ? orders : movements;
  const answer: ApiAnswer<never> | undefined = await (await createApi(QUIET_REQUEST, true)).get<never>(url);
  if (!answer) return undefined;
  // The device's clock may be wrong, so it tells only how long ago that was.
  const now = Date.parse(answer.headers?.get('date') ?? '') || Date.now();
  const begun = now - (Date.now() - begunAt);
  return deedsIn(answer.data).some((deed) => deed.shownAs === shownAs && Date.parse(deed.date) >= begun);
}
