import { useEffect, useState } from 'react';

/**
 * When something such as a quote expires. `wall` and `steady` are the values that `Date.now()` and
 * `performance.now()` had when its `life` began.
 */
export interface Deadline {
  /** How long it is valid, in milliseconds. */
  life: number;
  wall: number;
  steady: number;
}

export const startDeadline = (life: number): Deadline => ({
  life,
  wall: Date.now(),
  steady: performance.now(),
});

/**
 * Returns the milliseconds left. `Date.now()` can be set back and `performance.now()` may stop while the
 * phone is asleep, so the clock that has advanced further is used.
 */
export function timeLeft({ life, wall, steady }: Deadline): number {
  return Math.max(0, life - Math.max(Date.now() - wall, performance.now() - steady));
}

const TICK = 500;

const secondsOf = (deadline: Deadline | undefined) => (deadline ? Math.ceil(timeLeft(deadline) / 1000) : 0);

/**
 * Returns the whole seconds left, 0 without a deadline. Call it in the component that shows the seconds, so
 * that only this component renders each second.
 */
export function useSecondsLeft(deadline: Deadline | undefined): number {
  const [seconds, setSeconds] = useState(() => secondsOf(deadline));
  useEffect(() => {
    const update = () => setSeconds(secondsOf(deadline));
    update();
    if (!deadline) return undefined;
    const timer = setInterval(update, TICK);
    return () => clearInterval(timer);
  }, [deadline]);
  return seconds;
}
