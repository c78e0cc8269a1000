import { i18n } from '@/i18n/i18n';
import { type AppThunk, store } from '@/store/store';
import { countChange } from './changeCount';
import { findOut, LONGEST_LOOK, type Look, lookForDeed, paymentsInDoubt } from './doubt';
import { host } from './host';
import { attempt, type Outcome, SKIPPED } from './outcome';
import { ApiFailure } from './request/answer';
import { LONGEST_PAYMENT, noteDown, type Payment, type Timed, timeLeft } from './underWay';
import { noteUser } from './userEpoch';

/** What a request changes at a back end. */
export interface Change {
  /** Reads anew what the request has changed, or may have. */
  readAgain?: () => AppThunk<Promise<unknown>>;
  /** The same when nobody knows whether it was done. */
  readInDoubt?: () => AppThunk<Promise<unknown>>;
  /** The answer itself tells what has changed: it is read again only when that is lost. */
  answerTellsAll?: boolean;
  /** The caller finds out what has become of a lost answer, and tells the user. */
  isToldByCaller?: boolean;
  /** What to do after a lost answer, where there is more to say than "check". */
  adviceKey?: string;
  /** Money moves one movement at a time, whoever asks, and the next one waits until it is known how this one has ended. */
  movesMoney?: boolean;
  /** Whether it was done, where no list of the customer's deeds shows it. */
  look?: Look;
  /** The back end does it only once, however often it is asked: nobody has to wait after a lost answer. */
  isHarmlessTwice?: boolean;
}

const CONFLICT = 409;
/** So answers somebody on the way, who has waited for the back end in vain. */
export const GIVEN_UP: readonly (number | undefined)[] = [undefined, 408, 409, 502, 503, 504, 520, 522, 524];

/** The payment of this run that the next one has to wait for. */
let paying: { hasLeft: () => boolean; payment: Timed } | undefined;

/**
 * Money moves one movement at a time: whoever asks for the next one meanwhile is told so, and nothing is sent. Flags in the
 * store don't do for this: a screen that is left resets them.
 */
export function mustWait(change: Change | undefined): boolean {
  if (!change?.movesMoney || !paying || paying.hasLeft()) return false;
  tellToWait(paying.payment);
  return true;
}

function tellToWait(payment: Timed): void {
  // The last look comes after its time.
  const seconds = Math.ceil(Math.max(timeLeft(payment), LONGEST_LOOK) / 1000);
  host.showToast(i18n.t('earlier_payment_under_way', { seconds }), 'trouble');
}

/** For screens that money leaves from: why nothing can leave yet, and until when. */
export function tellIfMoneyIsInDoubt(): void {
  const [earlier] = paymentsInDoubt();
  if (earlier) tellToWait(earlier);
}

/**
 * Tells why a payment can't be noted down. For whom one of another tab, or of another run, holds up: they are told how that ends,
 * too.
 */
export function waitFor(earlier: Payment | undefined): void {
  if (!earlier) {
    host.tellOfMoney(i18n.t('payment_not_sent'));
    return;
  }
  tellToWait(earlier);
  findOut(earlier, { isAwaited: true });
}

export function tellOfLostAnswer(adviceKey: string, isOfMoney = false): void {
  const [title, advice] = [i18n.t('unknown_outcome_title'), i18n.t(adviceKey)];
  if (isOfMoney) host.tellOfMoney(title, advice);
  else host.showAlert(title, 'ALERT_TYPE_WARNING', advice);
}

const read = async (how: Change['readAgain']) => how && store.dispatch(how()).catch(() => undefined);

/**
 * Sends a request that changes something, once. When its answer is lost, the user is told, and the truth is read again. Where
 * money has moved that goes on behind the user's back until it is certain (`doubt.ts`).
 *
 * ```ts
 * const outcome = await change(moneyMovement, async () => (await api.post<Receipt>(url, body))?.data);
 * ```
 */
export async function change<Answer>(
  what: Change,
  send: () => Promise<Answer | undefined>,
  outlivesUser = false,
): Promise<Outcome<Answer>> {
  if (mustWait(what)) return SKIPPED;
  const { readAgain, readInDoubt = readAgain, answerTellsAll, movesMoney = false, isToldByCaller } = what;
  // Nobody finds out later what may simply be asked for again.
  const isFoundOut = movesMoney && !what.isHarmlessTwice;
  const { adviceKey = isFoundOut ? 'unknown_outcome_of_money' : 'unknown_outcome_of_change' } = what;
  const outcome = await (movesMoney ? moveAlone(what, send) : attempt(send, outlivesUser));
  if (outcome.ended === 'done' || outcome.ended === 'unknown') countChange();
  if (outcome.ended === 'done' && !answerTellsAll) read(readAgain);
  if (outcome.ended === 'refused' && movesMoney) host.moneyWasRefused();
  if (outcome.ended !== 'unknown') return outcome;

  // The request layer would call it a failure.
  outcome.failure.takeOver();
  if (!isToldByCaller) tellOfLostAnswer(adviceKey, movesMoney);
  const reading = read(readInDoubt);
  if (!movesMoney) await reading;
  return outcome;
}

/** The device remembers what is on its way: neither a restart nor another tab sends it again meanwhile. */
async function moveAlone<Answer>(
  what: Change,
  send: () => Promise<Answer | undefined>,
): Promise<Outcome<Answer>> {
  const hasLeft = noteUser();
  const begunAt = Date.now();
  const begun = { hasLeft, payment: { id: '', begunAt, until: begunAt + LONGEST_PAYMENT } };
  const makeRoom = () => {
    if (paying === begun) paying = undefined;
  };
  paying = begun;
  const noted = await noteDown();
  if ('earlier' in noted) {
    makeRoom();
    waitFor(noted.earlier);
    read(what.readInDoubt);
    return { ...SKIPPED, cause: new ApiFailure() };
  }
  begun.payment = noted.payment;
  // Whoever has logged out meanwhile sends nothing, least of all in the next one's name.
  let outcome = hasLeft() ? SKIPPED : await attempt(send);
  if (outcome.ended === 'refused' && (await isEcho(outcome.failure, noted.payment)))
    outcome = { ended: 'unknown', failure: outcome.failure };
  if (outcome.ended !== 'unknown' || what.isHarmlessTwice) {
    noted.end(outcome.ended === 'unknown' ? 'unclear' : outcome.ended === 'done' ? 'done' : 'refused');
    makeRoom();
    return outcome;
  }
  const lost = noted.loseAnswer(!GIVEN_UP.includes(outcome.failure.status));
  if (lost) findOut(lost, { isAwaited: true, look: what.look }).finally(makeRoom);
  return outcome;
}

/**
 * Whether a refusal may be the echo of what was done. Platforms repeat a request by themselves when its connection breaks, and
 * what the second one finds used may be what the first one has done. One that names a limit never is.
 */
async function isEcho(failure: ApiFailure, payment: Payment): Promise<boolean> {
  if (failure.status !== CONFLICT || failure.namesLimit || !payment.shownAs) return false;
  // Whoever moves money tells a refusal, once it is certain.
  failure.takeOver();
  return (await lookForDeed(payment).catch(() => undefined)) !== false;
}
