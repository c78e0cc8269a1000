import { exclusively } from '@/platform/exclusively';
import { askBeforeLeaving } from '@/platform/leaving';
import { plainStorage } from '@/platform/plainStorage';
import { storedKeys } from '@/store/constants/storedKeys';
import { SessionManager } from './session/SessionManager';
import { ownerOf } from './session/tokenExpiration';
import { TIME_LIMIT } from './timeLimit';
import { currentUserEpoch } from './userEpoch';

/** A payment without an answer yet. It says nothing of what is paid, nor to whom. */
interface Payment {
  id: string;
  /** The customer's id. On this device others may pay meanwhile. */
  owner: string;
  /** Milliseconds of the device's clock. */
  until: number;
}

const KEY = storedKeys.PAYMENTS_KEY;

/** No back end works longer on a request than the application waits for it. The rest is for the way there. */
const LONGEST = TIME_LIMIT + 5_000;

/** Those of this run, by the epoch of their customer, who hears how they end. After a logout nobody does. */
const own = new Map<string, number>();

/** A clock that was set back makes none last longer. */
const isUnderWay = ({ until }: Payment) => until > Date.now() && until <= Date.now() + LONGEST;

/** What can't be read holds nobody up, and the next change writes over it. */
function readPayments(stored: string | null): Payment[] {
  try {
    const payments: unknown = JSON.parse(stored ?? '[]');
    return Array.isArray(payments) ? payments.filter((payment) => typeof payment?.id === 'string') : [];
  } catch {
    return [];
  }
}

/** All tabs of a browser share the list, so each change of it is made alone. */
const edit = <Change extends { kept: Payment[] }>(change: (payments: Payment[]) => Change): Promise<Change> =>
  exclusively('zelto payments', async () => {
    const changed = change(readPayments(await plainStorage.getItem(KEY)));
    if (changed.kept.length) await plainStorage.setItem(KEY, JSON.stringify(changed.kept));
    else await plainStorage.removeItem(KEY);
    return changed;
  });

const currentOwner = async () => ownerOf(await SessionManager.getInstance().checkAccessToken());

/**
 * Notes a payment down before it is sent: a reload, or a phone that ends the application, must not let it go out again. The
 * answered function belongs to its end. Nothing when an earlier one of the same customer is still under way, in another tab
 * or left by another run.
 */
export async function noteDown(): Promise<(() => void) | undefined> {
  const id = `${Date.now()}.${Math.random()}`;
  const payer = currentUserEpoch();
  own.set(id, payer);
  const letGo = askBeforeLeaving();
  const end = () => {
    letGo();
    // It stays for a customer who has logged out: they are told when they come back.
    if (payer !== currentUserEpoch()) return;
    const crossOut = edit((payments) => ({ kept: payments.filter((payment) => payment.id !== id) }));
    crossOut.catch(() => undefined).finally(() => own.delete(id));
  };
  try {
    const owner = await currentOwner();
    if (!owner) return end;
    const { mustWait } = await edit((payments) => {
      const mustWait = payments.some((payment) => payment.owner === owner && isUnderWay(payment));
      const payment = { id, owner, until: Date.now() + LONGEST };
      return { kept: mustWait ? payments : [...payments, payment], mustWait };
    });
    if (mustWait) end();
    return mustWait ? undefined : end;
  } catch {
    // Whoever can't write on this device can still pay.
    return end;
  }
}

/**
 * Whether an earlier run of the application has left payments of this customer that nobody will hear of any more. Waits until
 * those that may still be served are over, or another tab knows how they ended. Tells of each once.
 */
export async function hasLostPayments(): Promise<boolean> {
  const owner = await currentOwner();
  const isLost = (payment: Payment) => payment.owner === owner && own.get(payment.id) !== currentUserEpoch();
  const { kept } = await edit((payments) => ({ kept: payments }));
  const served = kept.filter((payment) => isLost(payment) && isUnderWay(payment));
  const last = Math.max(0, ...served.map(({ until }) => until));
  if (last) await new Promise((resolve) => setTimeout(resolve, last - Date.now() + 1));
  const { lost } = await edit((payments) => {
    const lost = payments.filter((payment) => isLost(payment) && !isUnderWay(payment));
    return { kept: payments.filter((payment) => !lost.includes(payment)), lost };
  });
  return lost.length > 0;
}
