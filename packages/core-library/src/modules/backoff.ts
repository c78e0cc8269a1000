const FIRST_BACKOFF_MS = 5_000;
const MAX_BACKOFF_MS = 120_000;
/** A `Retry-After` header with a longer time must be a mistake of the back end. */
const MAX_RETRY_AFTER_MS = 3_600_000;

/**
 * Returns the milliseconds since a time. The result isn't negative even if the clock has been set back since
 * then. Otherwise a pause would last until the clock has caught up.
 */
export const elapsedSince = (time: number) => Math.abs(Date.now() - time);

let serverPause = { startedAt: 0, length: 0 };
const getServerPauseLeft = () => Math.max(0, serverPause.length - elapsedSince(serverPause.startedAt));

const TOO_MANY_REQUESTS = 429;

/**
 * Obeys the `Retry-After` header of a response, which contains seconds or a date: requests that fail before
 * that time aren't repeated until then. After a 429, the wait is limited to two minutes, as it is without the
 * header. A customer who has requested too many codes, for example, should soon get new prices again.
 */
export function applyRetryAfter(header: string | null | undefined, status?: number): void {
  if (!header) return;
  const retryAfterMs = Number(header) * 1_000 || Date.parse(header) - Date.now();
  const maxLength = status === TOO_MANY_REQUESTS ? MAX_BACKOFF_MS : MAX_RETRY_AFTER_MS;
  const length = Math.min(retryAfterMs, maxLength);
  if (length > getServerPauseLeft()) serverPause = { startedAt: Date.now(), length };
}

export interface Backoff {
  /** Starts a pause after a failed request. Returns its length in milliseconds. */
  begin(): number;
  /** Ends the pause, because a response has arrived or the customer wants to try again at once. */
  end(): void;
  hasFailed(): boolean;
  isPaused(): boolean;
  /** Milliseconds until the pause is over. */
  left(): number;
}

/**
 * Decides how long automatic requests pause after a failure: with exponential backoff, but at least as long
 * as the back end's `Retry-After`. Requests that the customer starts don't wait. The pauses have a random part
 * (jitter): if all phones tried again at once, a back end that has just recovered would go down again.
 */
export function createBackoff(): Backoff {
  let failures = 0;
  let pause = { startedAt: 0, length: 0 };
  const left = () => Math.max(0, pause.length - elapsedSince(pause.startedAt));
  return {
    begin() {
      const backoff = Math.min(FIRST_BACKOFF_MS * 2 ** failures, MAX_BACKOFF_MS);
      const backoffWithJitter = backoff * (0.5 + Math.random() / 2);
      const serverPauseWithJitter = getServerPauseLeft() * (1 + Math.random() / 4);
      const length = Math.max(backoffWithJitter, serverPauseWithJitter);
      failures += 1;
      pause = { startedAt: Date.now(), length };
      return length;
    },
    end() {
      failures = 0;
      pause = { startedAt: 0, length: 0 };
    },
    hasFailed: () => failures > 0,
    isPaused: () => left() > 0,
    left,
  };
}
