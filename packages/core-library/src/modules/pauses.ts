/** Milliseconds. */
const FIRST = 5_000;
const LONGEST = 120_000;
/** A back end that wants more rest than this has made a mistake. */
const LONGEST_REST = 3_600_000;

/** Milliseconds since then. A device whose clock was set back has lived through some time, too. */
export const since = (time: number) => Math.abs(Date.now() - time);

let rest = { begunAt: 0, length: 0 };
const restLeft = () => Math.max(0, rest.length - since(rest.begunAt));

const TOO_MANY = 429;

/**
 * For the header `Retry-After` of any answer: seconds, or a date. Whatever fails meanwhile rests until then. Too many requests were
 * too many of one kind, such as for codes: prices, say, rest no longer for that than after other failures.
 */
export function obeyRetryAfter(header: string | null | undefined, status?: number): void {
  if (!header) return;
  const wanted = Number(header) * 1_000 || Date.parse(header) - Date.now();
  const length = Math.min(wanted, status === TOO_MANY ? LONGEST : LONGEST_REST);
  if (length > restLeft()) rest = { begunAt: Date.now(), length };
}

export interface Pauses {
  /** Nobody has answered. Gives the milliseconds after which to ask again. */
  begin(): number;
  /** There was an answer, or somebody wants one at once. */
  end(): void;
  hasFailed(): boolean;
  isResting(): boolean;
  /** Milliseconds until the pause is over. */
  left(): number;
}

/**
 * How long whatever asks by itself waits after a failure: longer each time, as long as the back end wants, and never as long as
 * the phone beside it, for a back end that comes up again would go down under all of them at once. A press waits for no pause.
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
