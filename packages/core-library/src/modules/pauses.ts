/** The first and the longest pause, in milliseconds. */
const FIRST = 5_000;
const LONGEST = 120_000;
/** In milliseconds. A back end that asks for a longer pause by `Retry-After` has made a mistake. */
const LONGEST_REST = 3_600_000;

/** Returns the milliseconds since a time. If the clock was set back, the difference counts as elapsed too. */
export const since = (time: number) => Math.abs(Date.now() - time);

let rest = { begunAt: 0, length: 0 };
const restLeft = () => Math.max(0, rest.length - since(rest.begunAt));

const TOO_MANY = 429;

/**
 * Obeys the `Retry-After` header of a response, in seconds or as a date: requests that fail before that time
 * aren't repeated until then. After a 429 the wait is limited to two minutes, as after other failures: too
 * many requests of one kind, such as for codes, shouldn't delay others, such as for prices, any longer.
 */
export function obeyRetryAfter(header: string | null | undefined, status?: number): void {
  if (!header) return;
  const wanted = Number(header) * 1_000 || Date.parse(header) - Date.now();
  const length = Math.min(wanted, status === TOO_MANY ? LONGEST : LONGEST_REST);
  if (length > restLeft()) rest = { begunAt: Date.now(), length };
}

export interface Pauses {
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
export function createPauses(): Pauses {
  let failures = 0;
  let pause = { begunAt: 0, length: 0 };
  const left = () => Math.max(0, pause.length - since(pause.begunAt));
  return {
    begin() {
      const grown = Math.min(FIRST * 2 ** failures, LONGEST) * (0.5 + Math.random() / 2);
      const length = Math.max(grown, restLeft() * (1 + Math.random() / 4));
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
