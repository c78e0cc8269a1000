import { useEffect, useState } from 'react';

/** When something such as a quote expires, measured by two clocks. */
export interface Deadline {
  /** In milliseconds, from the start. */
  validityMs: number;
  /** `Date.now()` at the start. */
  startedAt: number;
  /** `performance.now()` at the start. */
  monotonicStart: number;
}

export const startDeadline = (validityMs: number): Deadline => ({
  validityMs,
  startedAt: Date.now(),
  monotonicStart: performance.now(),
});

/**
 * Returns the milliseconds left. `Date.now()` can be set back and `performance.now()` may stop while the
 * phone is asleep, so the clock that has advanced further is used.
 */
export function timeLeft({ validityMs, startedAt, monotonicStart }: Deadline): number {
  const elapsedMs = Math.max(Date.now() - startedAt, performance.now() - monotonicStart);
  return Math.max(0, validityMs - elapsedMs);
}

const UPDATE_INTERVAL_MS = 500;

const getSecondsLeft = (deadline: Deadline | undefined) =>
  deadline ? Math.ceil(timeLeft(deadline) / 1000) : 0;

/**
 * Returns the whole seconds left, 0 without a deadline. Call this hook in the component that shows the
 * seconds, so that only this component renders each second.
 */
export function useSecondsLeft(deadline: Deadline | undefined): number {
  const [seconds, setSeconds] = useState(() => getSecondsLeft(deadline));
  useEffect(() => {
    const update = () => setSeconds(getSecondsLeft(deadline));
    update();
    if (!deadline) return undefined;
    const timer = setInterval(update, UPDATE_INTERVAL_MS);
    return () => clearInterval(timer);
  }, [deadline]);
  return seconds;
}
