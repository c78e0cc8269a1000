import { i18n } from '@/i18n/i18n';
import type { RootState } from '@/store/rootReducer';
import { type AppThunk, store } from '@/store/store';
import { host } from './host';
import { attempt, type Outcome, SKIPPED } from './outcome';
import { currentUserEpoch } from './userEpoch';

/** What a request changes at a back end. */
export interface Change {
  /** Reads anew what the request has changed, or may have. */
  readAgain?: () => AppThunk<Promise<unknown>>;
  /** The answer itself tells what has changed: it is read again only when that is lost. */
  answerTellsAll?: boolean;
  /** Money moves one movement at a time, whoever asks. */
  movesMoney?: boolean;
  /** The caller finds out what has become of a lost answer, and tells the user. */
  isToldByCaller?: boolean;
  /** What to do after a lost answer, where there is more to say than "check". */
  adviceKey?: string;
  /**
   * Whether it was done after all. Platforms repeat a request by themselves when its connection breaks, and what the second
   * one finds used may be what the first one has done.
   */
  wasDone?: (before: RootState, after: RootState) => boolean;
}

const CONFLICT = 409;

/** The user whose money is on its way. */
let paying: number | undefined;

/**
 * Money moves one movement at a time: whoever asks for the next one meanwhile is told so, and nothing is sent. Flags in the
 * store don't do for this: a screen that is left resets them.
 */
export function mustWait(change: Change | undefined): boolean {
  const waits = change?.movesMoney === true && paying === currentUserEpoch();
  if (waits) host.showToast(i18n.t('earlier_payment_under_way'));
  return waits;
}

/**
 * Sends a request that changes something, once. When its answer is lost, the user is told, and the truth is read again
 * before anybody can try a second time.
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
  const { readAgain, answerTellsAll, movesMoney, isToldByCaller, adviceKey, wasDone } = what;
  const payer = currentUserEpoch();
  const read = async () => readAgain && store.dispatch(readAgain()).catch(() => undefined);
  if (movesMoney) paying = payer;
  try {
    let outcome = await attempt(send, outlivesUser);
    if (outcome.ended === 'done' && !answerTellsAll) read();
    if (outcome.ended === 'refused' && outcome.failure.status === CONFLICT && wasDone) {
      const before = store.getState();
      await read();
      if (wasDone(before, store.getState())) outcome = { ended: 'unknown', failure: outcome.failure };
    }
    // The request layer would call it a failure.
    if (outcome.ended === 'unknown') outcome.failure.takeOver();
    if (outcome.ended === 'unknown' && isToldByCaller) await read();
    else if (outcome.ended === 'unknown') {
      const usualAdvice = movesMoney ? 'unknown_outcome_of_money' : 'unknown_outcome_of_change';
      host.showAlert(i18n.t('unknown_outcome_title'), 'ALERT_TYPE_WARNING', i18n.t(adviceKey ?? usualAdvice));
      await read();
    }
    return outcome;
  } finally {
    if (movesMoney && paying === payer) paying = undefined;
  }
}
