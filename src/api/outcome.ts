import { i18n } from '@/i18n/i18n';
import { isRecord } from '@/store/shape';
import { store } from '@/store/store';
import { Aborted, ApiFailure, failureText, TOO_MANY, textOf } from './request/answer';
import { ServiceResponse } from './services/ServiceResponse';
import { SessionManager } from './session/SessionManager';
import { noteUser } from './userEpoch';

/**
 * How a request has ended. "refused" is certain: the back end has done nothing. "unknown" isn't: a lost answer, a time-out
 * or a broken back end says nothing about what was done. "skipped" asks for nothing: the request wasn't sent, or nobody
 * waits for its answer any more.
 */
export type Outcome<Answer> = { ended: 'done'; data: Answer } | Failed | Skipped;

type Failed =
  /** `reason` is for the user; there always is one. */
  { ended: 'refused'; reason: string; failure: ApiFailure } | { ended: 'unknown'; failure: ApiFailure };

interface Skipped {
  ended: 'skipped';
  /**
   * Ends what waits in the store. The session is over, which the user reads at the lock, or a payment wasn't sent, and they have
   * been told why.
   */
  cause?: ApiFailure;
}

export const SKIPPED: Skipped = { ended: 'skipped' };

const SESSION_REFUSED = 401;
const REQUEST_TIMEOUT = 408;

/** Sends a request and tells how it has ended, without ever rejecting. */
export async function attempt<Answer>(
  send: () => Promise<Answer | undefined>,
  outlivesUser = false,
): Promise<Outcome<Answer>> {
  const userHasGone = outlivesUser ? () => false : noteUser();
  const wasSignedIn = store.getState().app.logged;
  try {
    const data = await send();
    if (userHasGone()) return SKIPPED;
    if (data === undefined) throw new ApiFailure({}, SESSION_REFUSED);
    return { ended: 'done', data };
  } catch (failure) {
    if (failure instanceof Aborted || userHasGone()) return SKIPPED;
    const end = failed(failure);
    const isRefused = wasSignedIn && end.failure.status === SESSION_REFUSED;
    const isSessionOver = isRefused && (await SessionManager.getInstance().isOver());
    return isSessionOver ? { ...SKIPPED, cause: end.failure } : end;
  }
}

/** For callers that take a failure as an answer. One without a status says nothing that the user need hear. */
export async function orFailure<Answer>(
  send: () => Promise<Answer | undefined>,
): Promise<Answer | ApiFailure> {
  const outcome = await attempt(send);
  if (outcome.ended === 'done') return outcome.data;
  return outcome.ended === 'skipped' ? new ApiFailure() : outcome.failure;
}

const UNAVAILABLE = '0006';
const STATUS_OF_CODE: Partial<Record<string, number>> = { '0004': 404, '0005': 409, '0008': 401 };

/** The newer services reject with their envelope; whatever else was thrown says nothing of the back end. */
function failureOf(reason: unknown): ApiFailure {
  if (reason instanceof ServiceResponse && reason.code !== UNAVAILABLE) {
    return new ApiFailure({ ...reason }, STATUS_OF_CODE[reason.code] ?? 400);
  }
  return reason instanceof ApiFailure ? reason : new ApiFailure();
}

/** What a rejection says of its request. */
export function failed(reason: unknown): Failed {
  const failure = failureOf(reason);
  const { status = 0 } = failure;
  const isRefusal = status >= 400 && status < 500 && status !== REQUEST_TIMEOUT;
  return isRefusal ? { ended: 'refused', reason: reasonOf(failure), failure } : { ended: 'unknown', failure };
}

/** The first text about a field, or about a part of one: they stand in lists. */
function textAbout(field: unknown): string | undefined {
  if (Array.isArray(field)) return textOf(field);
  return isRecord(field) ? Object.values(field).map(textAbout).find(Boolean) : undefined;
}

/** The back end's words, else those about the first field, else ours. */
export function reasonOf(failure: ApiFailure, errorKey = 'error_handler_title'): string {
  if (failure.status === TOO_MANY) return i18n.t('alert_500_error');
  const { errors, ...fields } = failure.data;
  return failureText(failure) ?? (textAbout(fields) || textAbout(errors) || i18n.t(errorKey));
}
