import { i18n } from '@/i18n/i18n';
import { type AppThunk, store } from '@/store/store';
import { countChange } from './changeCount';
import { findOut, LONGEST_LOOK, type Look, lookForDeed, paymentsInDoubt } from './doubt';
import { host } from './host';
import { attempt, type Outcome, SKIPPED } from './outcome';
import { ApiFailure } from './request/answer';
import { LONGEST_PAYMENT, noteDown, type Payment, type Timed, timeLeft } from './underWay';
import { noteUser } from './userEpoch';

/** Describes what a request changes at a back end, and what has to happen afterwards. */
export interface Change {
  /** Reads again what the request has changed, or may have changed. */
  readAgain?: () => AppThunk<Promise<unknown>>;
  /** Used instead of `readAgain` if the outcome of the request is unknown. */
  readInDoubt?: () => AppThunk<Promise<unknown>>;
  /**
   * Whether the response already contains everything that has changed. `readAgain` is then only used if the
   * response is lost.
   */
  answerTellsAll?: boolean;
  /** Whether the caller finds out the outcome after a lost response, and tells the customer. */
  isToldByCaller?: boolean;
  /** Translation key of the advice after a lost response, if there is more to say than "check". */
  adviceKey?: string;
  /**
   * Whether the request moves money. Only one such request runs at a time, and the next one has to wait until
   * the outcome of this one is known.
   */
  movesMoney?: boolean;
  /** Finds out whether a payment was made, if neither the transactions nor the orders show it. */
  look?: Look;
  /**
   * Whether the back end carries out the request only once, however often it is sent. After a lost response
   * the customer can then try again at once.
   */
  isHarmlessTwice?: boolean;
}

const CONFLICT = 409;
/**
 * Statuses after which a back end may still be processing the request, mostly because a gateway stopped
 * waiting for it. Undefined stands for no response.
 */
export const GIVEN_UP: readonly (number | undefined)[] = [undefined, 408, 409, 502, 503, 504, 520, 522, 524];

/**
 * The payment in progress, for which the next one has to wait. `noteDown` finds payments from before a
 * restart and from other tabs.
 */
let paying: { hasLeft: () => boolean; payment: Timed } | undefined;

/**
 * Whether a payment has to wait for an earlier one. If so, the customer is told and nothing may be sent.
 * Flags in the store can't replace this check, since a screen resets them when it is left.
 */
export function mustWait(change: Change | undefined): boolean {
  if (!change?.movesMoney || !paying || paying.hasLeft()) return false;
  tellToWait(paying.payment);
  return true;
}

function tellToWait(payment: Timed): void {
  // After the payment's time is over, one last check can take up to `LONGEST_LOOK`.
  const seconds = Math.ceil(Math.max(timeLeft(payment), LONGEST_LOOK) / 1000);
  host.showToast(i18n.t('earlier_payment_under_way', { seconds }), 'trouble');
}

/** Tells the customer why they can't send money yet, and for how long. For screens that send money. */
export function tellIfMoneyIsInDoubt(): void {
  const [earlier] = paymentsInDoubt();
  if (earlier) tellToWait(earlier);
}

/**
 * Tells the customer why a payment wasn't sent. If an earlier one from another tab or from before a restart
 * is still in progress, they are told its outcome too.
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
 * Sends a request that changes something, once. If the response is lost, the customer is told and the data is
 * read again. After a payment this happens in the background, once its outcome is certain (`doubt.ts`).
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
  // The outcome of a request that may simply be repeated isn't looked up later.
  const isFoundOut = movesMoney && !what.isHarmlessTwice;
  const { adviceKey = isFoundOut ? 'unknown_outcome_of_money' : 'unknown_outcome_of_change' } = what;
  const outcome = await (movesMoney ? moveAlone(what, send) : attempt(send, outlivesUser));
  if (outcome.ended === 'done' || outcome.ended === 'unknown') countChange();
  if (outcome.ended === 'done' && !answerTellsAll) read(readAgain);
  if (outcome.ended === 'refused' && movesMoney) host.moneyWasRefused();
  if (outcome.ended !== 'unknown') return outcome;

  // Otherwise the request layer would report a failure, though the change may have been made.
  outcome.failure.takeOver();
  if (!isToldByCaller) tellOfLostAnswer(adviceKey, movesMoney);
  const reading = read(readInDoubt);
  if (!movesMoney) await reading;
  return outcome;
}

/**
 * Sends a payment after noting it down on the device, so that it can't be sent again meanwhile, neither after
 * a restart nor from another tab.
 */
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
  // If the customer has logged out meanwhile, nothing is sent: the request could run in the name of the next
  // customer.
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
 * Whether a refused payment may have been made after all. Platforms repeat a request by themselves if its
 * connection breaks, and the second request may be refused because the first one has succeeded. A refusal
 * that names a limit is always a real one.
 */
async function isEcho(failure: ApiFailure, payment: Payment): Promise<boolean> {
  if (failure.status !== CONFLICT || failure.namesLimit || !payment.shownAs) return false;
  // The caller shows the refusal, once it is certain.
  failure.takeOver();
  return (await lookForDeed(payment).catch(() => undefined)) !== false;
}
