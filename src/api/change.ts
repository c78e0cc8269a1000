import { i18n } from '@/i18n/i18n';
import type { RootState } from '@/store/rootReducer';
import { type AppThunk, store } from '@/store/store';
import { host } from './host';
import { attempt, type Outcome, SKIPPED } from './outcome';
import { ApiFailure } from './request/answer';
import { noteDown } from './underWay';
import { currentUserEpoch } from './userEpoch';

/** What a request changes at a back end. */
export interface Change {
  /** Reads anew what the request has changed, or may have. */
  readAgain?: () => AppThunk<Promise<unknown>>;
  /** The same when nobody knows whether it was done. */
  readInDoubt?: () => AppThunk<Promise<unknown>>;
  /** The answer itself tells what has changed: it is read again only when that is lost. */
  answerTellsAll?: boolean;
  /** Money moves one movement at a time, whoever asks. */
  movesMoney?: boolean;
  /** The caller finds out what has become of a lost answer, and tells the user. */
  isToldByCaller?: boolean;
  /** What to do after a lost answer, where there is more to say than "check". */
  adviceKey?: string;
  /**
   * Whether it was done after all, or may have been. Platforms repeat a request by themselves when its connection breaks, and
   * what the second one finds used may be what the first one has done.
   */
  mayBeDone?: (before: RootState, after: RootState) => boolean;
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
  if (waits) tellToWait();
  return waits;
}

const tellToWait = () => host.showToast(i18n.t('earlier_payment_under_way'));

export const tellOfLostAnswer = (adviceKey: string) =>
  host.showAlert(i18n.t('unknown_outcome_title'), 'ALERT_TYPE_WARNING', i18n.t(adviceKey));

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
  const { readAgain, readInDoubt = readAgain, answerTellsAll, movesMoney, isToldByCaller, adviceKey } = what;
  const payer = currentUserEpoch();
  const read = async (how = readAgain) => how && store.dispatch(how()).catch(() => undefined);
  if (movesMoney) paying = payer;
  try {
    let outcome = await (movesMoney ? sendAlone(send) : attempt(send, outlivesUser));
    if (outcome.ended === 'done' && !answerTellsAll) read();
    if (outcome.ended === 'refused' && (await isDoubtful(outcome.failure, what, read)))
      outcome = { ended: 'unknown', failure: outcome.failure };
    if (outcome.ended === 'refused' && movesMoney) host.moneyWasRefused();
    if (outcome.ended !== 'unknown') return outcome;

    // The request layer would call it a failure.
    outcome.failure.takeOver();
    if (!isToldByCaller) {
      tellOfLostAnswer(adviceKey ?? (movesMoney ? 'unknown_outcome_of_money' : 'unknown_outcome_of_change'));
    }
    await read(readInDoubt);
    return outcome;
  } finally {
    if (movesMoney && paying === payer) paying = undefined;
  }
}

/** The device remembers what is on its way: neither a restart nor another tab sends it again meanwhile. */
async function sendAlone<Answer>(send: () => Promise<Answer | undefined>): Promise<Outcome<Answer>> {
  const payer = currentUserEpoch();
  const crossOut = await noteDown();
  if (!crossOut) {
    tellToWait();
    return { ...SKIPPED, cause: new ApiFailure() };
  }
  // Whoever has logged out meanwhile sends nothing, least of all in the next one's name.
  const end = payer === currentUserEpoch() ? attempt(send) : Promise.resolve(SKIPPED);
  return end.finally(crossOut);
}

/** Whether a refusal may be the echo of what was done. One that names a limit never is. */
async function isDoubtful(
  failure: ApiFailure,
  { mayBeDone }: Change,
  read: () => Promise<unknown>,
): Promise<boolean> {
  if (failure.status !== CONFLICT || failure.namesLimit || !mayBeDone) return false;
  // Whoever moves money tells a refusal, once it is certain.
  failure.takeOver();
  const before = store.getState();
  await read();
  return mayBeDone(before, store.getState());
}
