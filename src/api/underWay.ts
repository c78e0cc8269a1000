import { since } from '@zelto/core-library';
import { i18n } from '@/i18n/i18n';
import { exclusively } from '@/platform/exclusively';
import { askBeforeLeaving } from '@/platform/leaving';
import { plainStorage } from '@/platform/plainStorage';
import { storedKeys } from '@/store/constants/storedKeys';
import { accountDataSelector } from '@/store/selectors';
import { store } from '@/store/store';
import { ApiFailure } from './request/answer';
import { SessionManager } from './session/SessionManager';
import { ownerOf } from './session/tokenExpiration';
import { TIME_LIMIT } from './timeLimit';
import { noteUser } from './userEpoch';

/**
 * How a payment has ended. The first two are its answer's. Without one `doubt.ts` finds out: it is done once it shows among
 * what the customer has done, and absent when it doesn't, though no back end works on it any more. Unclear: nobody can tell.
 */
export type End = 'done' | 'refused' | 'absent' | 'unclear';

/**
 * A payment that was begun on this device. It is under way until it has an end, or its time is over. It says nothing of what is
 * paid, nor to whom.
 */
export interface Payment {
  id: string;
  /** The customer's id. On this device others may pay meanwhile. */
  owner?: string;
  /** Milliseconds of the device's clock. */
  begunAt: number;
  /** So long a back end may be working on it. */
  until: number;
  /** What it will show as: a type of movement ("SEND"), or "ORDER" on the trading market. */
  shownAs?: string;
  /** How the money leaves, as its movement will say it: others of the same type may come in the same minute. */
  gateway?: string;
  /** Plain digits. Only the run that has sent it knows: it isn't written down. */
  amount?: string;
  /** The exchange's balances know nothing of it. */
  isOfWallet?: boolean;
  end?: End;
}

const KEY = storedKeys.PAYMENTS_KEY;

/** No back end works longer on a request than the application waits for it. The rest is for the way there. */
export const LONGEST_PAYMENT = TIME_LIMIT + 5_000;
/** A back end that has failed may have handed the payment on to another one before. */
const AFTER_FAILURE = 5_000;
/** A phone that wakes may have no line yet. */
const AFTER_SLEEP = 10_000;

/** Those whose answer this run waits for, by id. After a logout nobody hears it. */
const awaited = new Map<string, { payment: Payment; hasLeft: () => boolean }>();

const isAwaited = ({ id }: Payment) => awaited.get(id)?.hasLeft() === false;

/** Whether this run waits for the answer of a payment. */
export const isPaying = (): boolean =>
  [...awaited.values()].some(({ payment }) => isAwaited(payment) && !payment.end);

/**
 * Whether the phone has lain away since a press: its payment isn't sent any more. On a slow line the session, what was agreed to
 * and whether it needs a code may take their whole time, one after the other.
 */
export const isLate = (pressedAt: number): boolean => since(pressedAt) > 3 * TIME_LIMIT;

/** Of no back end: a screen may read more into a 400, such as that an order is over. */
const TOO_LATE = 412;

/** Comes right before the request: the phone may have been put away between any two steps. */
export function refuseIfLate(...pressedAt: number[]): void {
  if (pressedAt.some(isLate)) throw new ApiFailure({ detail: i18n.t('payment_not_sent') }, TOO_LATE);
}

/** When this run has begun its payments, by the clock that nobody sets. */
const starts = new Map<string, number>();

export type Timed = Pick<Payment, 'id' | 'begunAt' | 'until'>;

/** Milliseconds since it was begun. Another run knows only the device's clock, which may have been corrected since. */
export const ageOf = ({ id, begunAt }: Timed): number => {
  const start = starts.get(id);
  return start === undefined ? Date.now() - begunAt : performance.now() - start;
};

/** Milliseconds in which a back end may still be working on it. */
export const timeLeft = (payment: Timed): number => payment.until - payment.begunAt - ageOf(payment);

/** A clock that was set back makes none last longer. */
export const hasTime = (payment: Timed): boolean =>
  timeLeft(payment) > 0 && timeLeft(payment) <= LONGEST_PAYMENT;

const isPayment = (payment: Partial<Payment> | null) =>
  typeof payment?.id === 'string' && typeof payment.until === 'number';

/** What can't be read holds nobody up, and the next change writes over it. */
function readPayments(stored: string | null): Payment[] {
  try {
    const payments: unknown = JSON.parse(stored ?? '[]');
    return Array.isArray(payments) ? payments.filter(isPayment) : [];
  } catch {
    return [];
  }
}

/** All tabs of a browser share the list, so each change of it is made alone. Other tabs read an end there for a while. */
const edit = (change: (payments: Payment[]) => Payment[]): Promise<Payment[]> =>
  exclusively('zelto payments', async () => {
    const changed = change(readPayments(await plainStorage.getItem(KEY)));
    const kept = changed.filter((payment) => !payment.end || hasTime(payment));
    if (kept.length) await plainStorage.setItem(KEY, JSON.stringify(kept));
    else await plainStorage.removeItem(KEY);
    return changed;
  });

const amend = (id: string, news: Partial<Payment>) =>
  edit((payments) => payments.map((payment) => (payment.id === id ? { ...payment, ...news } : payment)));

/** Whoever pays now; nothing without a session. A token needn't say whose it is: then the account does. */
async function currentOwner(): Promise<string | undefined> {
  const token = await SessionManager.getInstance().checkAccessToken();
  return token && (ownerOf(token) ?? String(accountDataSelector(store.getState())?.id));
}

/** A payment whose answer this run waits for. */
export interface OwnPayment {
  payment: Payment;
  /** The answer has come, or nobody asks for it. */
  end(how: End): void;
  /**
   * It won't come any more. `hasFailed`: the back end itself has said so, and hardly works on it any longer. The payment comes
   * back for whoever finds out its end, unless its customer has gone.
   */
  loseAnswer(hasFailed?: boolean): Payment | undefined;
}

/**
 * Notes a payment down before it is sent: a reload, or a phone that ends the application, must not let it go out again. When an
 * earlier one of the same customer is still under way, be it in another tab or left by another run, that one comes back, and
 * nothing may be sent. Nor may it when the press was too long ago: then there is no earlier one.
 */
export async function noteDown(
  about: Pick<Payment, 'isOfWallet'> = {},
  pressedAt = Date.now(),
): Promise<OwnPayment | { earlier: Payment | undefined }> {
  const hasLeft = noteUser();
  // The session may have to be renewed for it, and that takes none of the payment's time.
  const owner = await currentOwner().catch(() => undefined);
  if (!hasLeft() && isLate(pressedAt)) return { earlier: undefined };
  const begunAt = Date.now();
  const payment: Payment = {
    ...about,
    id: `${begunAt}.${Math.random()}`,
    begunAt,
    until: begunAt + LONGEST_PAYMENT,
  };
  starts.set(payment.id, performance.now());
  awaited.set(payment.id, { payment, hasLeft });
  const letGo = askBeforeLeaving();
  const own: OwnPayment = {
    payment,
    end(how) {
      letGo();
      payment.end = how;
      // It stays for a customer who has logged out: they are told when they come back.
      if (hasLeft()) {
        awaited.delete(payment.id);
        return;
      }
      amend(payment.id, { end: how })
        .catch(() => undefined)
        .finally(() => awaited.delete(payment.id));
    },
    loseAnswer(hasFailed = false) {
      letGo();
      awaited.delete(payment.id);
      if (hasLeft()) return undefined;
      const left = timeLeft(payment);
      if (left < 0) payment.until += AFTER_SLEEP - left;
      else if (hasFailed) payment.until -= Math.max(0, left - AFTER_FAILURE);
      amend(payment.id, { until: payment.until }).catch(() => undefined);
      return payment;
    },
  };
  // Whoever has logged out meanwhile sends nothing, and nobody waits for that.
  if (!owner || hasLeft()) return own;
  payment.owner = owner;
  try {
    let earlier: Payment | undefined;
    await edit((payments) => {
      earlier = payments.find((other) => other.owner === owner && !other.end && hasTime(other));
      return earlier ? payments : [...payments, payment];
    });
    if (!earlier) return own;
    letGo();
    awaited.delete(payment.id);
    return { earlier };
  } catch {
    // Whoever can't write on this device can still pay.
    return own;
  }
}

/**
 * Notes what the payment that is being sent will show as once it is booked. It is written down before the request leaves. Rejects
 * with a refusal when that comes too late: the session was renewed once more, and the phone has lain away meanwhile.
 */
export async function willShowAs(
  shownAs: string,
  gateway: string | undefined,
  amount?: string,
): Promise<void> {
  const sent = [...awaited.values()].filter(({ payment }) => isAwaited(payment));
  const noted = sent.map(({ payment }) => {
    Object.assign(payment, { shownAs, gateway, amount });
    return amend(payment.id, { shownAs, gateway });
  });
  await Promise.allSettled(noted);
  refuseIfLate(...sent.map(({ payment }) => payment.begunAt));
}

/** This customer's payments without an end, but for those whose answer this run waits for. */
export async function openPayments(): Promise<Payment[]> {
  const payments = readPayments(await plainStorage.getItem(KEY));
  if (payments.length === 0) return [];
  // Each reading of balances asks for this.
  const owner = await currentOwner();
  return payments.filter((payment) => payment.owner === owner && !payment.end && !isAwaited(payment));
}

/** What is noted of it by now, also by another tab. Nothing once it has ended and its time is over. */
export const readAgain = async ({ id }: Payment): Promise<Payment | undefined> =>
  readPayments(await plainStorage.getItem(KEY)).find((payment) => payment.id === id);

/** Each payment ends once: whoever finds out later gets the end that it has. */
export async function settle({ id }: Payment, how: End): Promise<End> {
  const payments = await edit((all) =>
    all.map((payment) => (payment.id === id && !payment.end ? { ...payment, end: how } : payment)),
  );
  return payments.find((payment) => payment.id === id)?.end ?? how;
}
