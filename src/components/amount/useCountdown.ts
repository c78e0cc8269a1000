import { useEffect, useEffectEvent, useRef, useState } from 'react';

interface Countdown {
  /** In whole seconds, or undefined if there is no countdown. */
  remaining: number | undefined;
  /** Stops the countdown, so that it never calls `onEnd`. */
  stop: () => void;
}

/**
 * Counts down from the first value of `seconds`. Timers pause while the phone sleeps, and the clock can be
 * set back, so the longer of the two measured times is used. While `isPaused` is true, `onEnd` is delayed.
 */
export function useCountdown(seconds: number | undefined, onEnd: () => void, isPaused = false): Countdown {
  const [totalSeconds] = useState(seconds);
  const [remaining, setRemaining] = useState(totalSeconds);
  const timer = useRef<ReturnType<typeof setInterval>>(undefined);
  const stop = () => clearInterval(timer.current);

  const tick = useEffectEvent((secondsLeft: number) => {
    setRemaining(secondsLeft);
    if (secondsLeft > 0 || isPaused) return;
    stop();
    onEnd();
  });

  useEffect(() => {
    if (totalSeconds === undefined) return;
    const startedAt = Date.now();
    let ticks = 0;
    const interval = setInterval(() => {
      ticks += 1;
      const elapsedSeconds = Math.max(ticks, Math.floor((Date.now() - startedAt) / 1000));
      tick(Math.max(totalSeconds - elapsedSeconds, 0));
    }, 1000);
    timer.current = interval;
    return () => clearInterval(interval);
  }, [totalSeconds]);

  return { remaining, stop };
}
