/** The first and the longest pause, in milliseconds. */
const FIRST = 5_000;
const LONGEST = 120_000;
/**
 * The longest time that is accepted from a `Retry-After` header, in milliseconds. A longer one must be a
 * mistake of the back end.
 */
const LONGEST_REST = 3_600_000;

/**
 * Returns the milliseconds since a time. The result isn't negative even if the clock has been set back since
 * then. Otherwise a pause would last until the clock has caught up.
 */
export const elapsedSince = (time: number) => Math.abs(Date.now() - time);

let serverPause = { begunAt: 0, length: 0 };
const getServerPauseLeft = () => Math.max(0, serverPause.length - elapsedSince(serverPause.begunAt));

const TOO_MANY = 429;

/**
 * Obeys the `Retry-After` header of a response, which contains seconds or a date: requests that fail before
 * that time aren't repeated until then. After a 429, the wait is limited to two minutes, as after other
 * failures. A customer who has requested too many codes, for example, should soon get new prices again.
 */
export function obeyRetryAfter(header: string | null | undefined, status?: number): void {
  if (!header) return;
  const wanted = Number(header) * 1_000 || Date.parse(header) - Date.now();
  const length = Math.min(wanted, status === TOO_MANY ? LONGEST : LONGEST_REST);
  if (length > getServerPauseLeft()) serverPause = { begunAt: Date.now(), length };
}

export interface Backoff {
  /** Starts a pause after a failed request. Returns its length in milliseconds. */
  begin(): number;
  /** Ends the pause, because a response has arrived or the customer wants to try again at once. */
  end(): void;
  hasFailed(): boolean;
  isResting(): boolean;
  /** Milliseconds until the pause is over. */
  left(): number;
}

/**
 * Decides how long automatic requests pause after a failure. The pauses grow, last at least as long as the
 * back end's `Retry-After`, and are random: if all phones tried again at once, a back end that has just
 * recovered would go down again. Requests that the customer starts don't wait.
 */
export function createBackoff(): Backoff {
  let failures = 0;
  let pause = { begunAt: 0, length: 0 };
  const left = () => Math.max(0, pause.length - elapsedSince(pause.begunAt));
  return {
    begin() {
      const grown = Math.min(FIRST * 2 ** failures, LONGEST) * (0.5 + Math.random() / 2);
      const length = Math.max(grown, getServerPauseLeft() * (1 + Math.random() / 4));
      failures += 1;
      pause = { begunAt: Date.now(), length };
      return length;
    },
    end() {
      failures = 0;
      pause = { begunAt: 0, length: 0 };
    },
    hasFailed: () => failures > 0,
    isResting: () => left() > 0,
    left,
  };
}
