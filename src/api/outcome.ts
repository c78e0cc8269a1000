import { i18n } from '@/i18n/i18n';
import { isRecord } from '@/store/shape';
import { store } from '@/store/store';
import { reportFault } from './reportFault';
import { Aborted, ApiFailure, getBackendMessage, getFirstMessage } from './request/answer';
import { ServiceResponse } from './services/ServiceResponse';
import { SessionManager } from './session/SessionManager';
import { createLogoutCheck } from './userEpoch';

/**
 * How a request has ended. "refused": the back end has certainly done nothing. "unknown": it may have done
 * what was requested, since the response was lost, timed out or was a server error. "skipped": the request
 * wasn't sent or its response is no longer needed, so the caller does nothing.
 */
export type Outcome<Data> = { status: 'done'; data: Data } | Failed | Skipped;

type Failed =
  /** `reason` is a text for the customer and is never empty. */
  { status: 'refused'; reason: string; failure: ApiFailure } | { status: 'unknown'; failure: ApiFailure };

interface Skipped {
  status: 'skipped';
  /**
   * Set if the slice's loading state still has to end. The customer already knows the cause: either the
   * session is over, which the lock screen says, or a payment wasn't sent, which a message has explained.
   */
  cause?: ApiFailure;
}

export const SKIPPED: Skipped = { status: 'skipped' };

const SESSION_REFUSED = 401;
const REQUEST_TIMEOUT = 408;

/** Sends a request and resolves with how it has ended. Never rejects. */
export async function attempt<Data>(
  send: () => Promise<Data | undefined>,
  survivesLogout = false,
): Promise<Outcome<Data>> {
  const hasLoggedOut = survivesLogout ? () => false : createLogoutCheck();
  const wasSignedIn = store.getState().app.logged;
  try {
    const data = await send();
    if (hasLoggedOut()) return SKIPPED;
    if (data === undefined) throw new ApiFailure({}, SESSION_REFUSED);
    return { status: 'done', data };
  } catch (error) {
    if (error instanceof Aborted || hasLoggedOut()) return SKIPPED;
    const outcome = toFailedOutcome(error);
    const isSessionRefused = wasSignedIn && outcome.failure.status === SESSION_REFUSED;
    const isSessionOver = isSessionRefused && (await SessionManager.getInstance().isOver());
    return isSessionOver ? { ...SKIPPED, cause: outcome.failure } : outcome;
  }
}

/**
 * Sends a request and resolves with the response or the failure. A failure without a status had no response, or
 * the customer has logged out.
 */
export async function getResponseOrFailure<Result>(
  send: () => Promise<Result | undefined>,
): Promise<Result | ApiFailure> {
  const outcome = await attempt(send);
  if (outcome.status === 'done') return outcome.data;
  return outcome.status === 'skipped' ? new ApiFailure() : outcome.failure;
}

const UNAVAILABLE = '0006';
const STATUS_OF_CODE: Partial<Record<string, number>> = { '0004': 404, '0005': 409, '0008': 401 };

/**
 * Converts an error into an `ApiFailure`. Requests about second factors may reject with a `ServiceResponse`.
 * Any other error says nothing about the back end, so it gets no status.
 */
function toApiFailure(error: unknown): ApiFailure {
  if (error instanceof ServiceResponse && error.code !== UNAVAILABLE) {
    return new ApiFailure({ ...error }, STATUS_OF_CODE[error.code] ?? 400);
  }
  return error instanceof ApiFailure ? error : new ApiFailure();
}

/** Returns how a request that has rejected with `error` has ended. A fault is reported (`reportFault`). */
export function toFailedOutcome(error: unknown): Failed {
  reportFault(error);
  const failure = toApiFailure(error);
  const { status = 0 } = failure;
  const isRefusal = status >= 400 && status < 500 && status !== REQUEST_TIMEOUT;
  return isRefusal
    ? { status: 'refused', reason: getErrorMessage(failure), failure }
    : { status: 'unknown', failure };
}

/**
 * Returns the first error message of a field or of its nested fields. The back end sends the messages in
 * lists.
 */
function getFieldMessage(field: unknown): string | undefined {
  if (Array.isArray(field)) return getFirstMessage(field);
  return isRecord(field) ? Object.values(field).map(getFieldMessage).find(Boolean) : undefined;
}

/** Returns the back end's message, otherwise its first message about a field, otherwise our own text. */
export function getErrorMessage(failure: ApiFailure, errorKey = 'error_handler_title'): string {
  const { errors, ...fields } = failure.data;
  return getBackendMessage(failure) || getFieldMessage(fields) || getFieldMessage(errors) || i18n.t(errorKey);
}
