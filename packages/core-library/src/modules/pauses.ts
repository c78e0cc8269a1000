/** Milliseconds. */
const FIRST = 5_000;
const LONGEST = 120_000;
/** A back end that wants more rest than this has made a mistake. */
const LONGEST_REST = 3_600_000;

/** A clock that was set back makes no pause longer. */
const since = (time: number) => Math.abs(Date.now() - time);

let rest = { begunAt: 0, length: 0 };
const restLeft = () => Math.max(0, rest.length - since(rest.begunAt));

/** For the header `Retry-After` of any answer: seconds, or a date. Whatever fails meanwhile rests until then. */
export function obeyRetryAfter(header: string | null | undefined): void {
  if (!header) return;
  const length = Number(header) * 1_000 || Date.parse(header) - Date.now();
  if (length > restLeft()) rest = { begunAt: Date.now(), length: Math.min(length, LONGEST_REST) };
}

export interface Pauses {
  /** Nobody has answered. Gives the milliseconds after which to ask again. */
  begin(): number;
  /** There was an answer, or somebody wants one at once. */
  end(): void;
  hasFailed(): boolean;
  isResting(): boolean;
}

/**
 * How long whatever asks by itself waits after a failure: longer each time, as long as the back end wants, and never as long as
 * the phone beside it, for a back end that comes up again would go down under all of them at once. A press waits for no pause.
 */
export function createPauses(): Pauses {
  let failures = 0;
  let pause = { begunAt: 0, length: 0 };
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
    isResting: () => since(pause.begunAt) < pause.length,
  };
}
