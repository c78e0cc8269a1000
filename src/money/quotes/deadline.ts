import { useEffect, useState } from 'react';

/** The end of something that holds for a while. Both clocks count from its beginning. */
export interface Deadline {
  /** Milliseconds. */
  life: number;
  wall: number;
  steady: number;
}

export const startDeadline = (life: number): Deadline => ({
  life,
  wall: Date.now(),
  steady: performance.now(),
});

/** The clock on the wall can be set back, the steady one may rest while the phone sleeps: whichever has gone further counts. */
export function timeLeft({ life, wall, steady }: Deadline): number {
  return Math.max(0, life - Math.max(Date.now() - wall, performance.now() - steady));
}

const TICK = 500;

const secondsOf = (deadline: Deadline | undefined) => (deadline ? Math.ceil(timeLeft(deadline) / 1000) : 0);

/** Whole seconds, 0 without a deadline. For the component that shows them: it alone is drawn each second. */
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
