import { useEffect, useEffectEvent, useRef, useState } from 'react';

interface Countdown {
  /** Whole seconds; nothing where nothing counts. */
  remaining: number | undefined;
  /** The end will not come any more. */
  stop: () => void;
}

/**
 * Counts down the first `seconds` that it is given. Ticks rest while the phone sleeps, and a clock can be set
 * back: whichever has gone further counts. While `isHeld`, the end waits for a later tick.
 */
export function useCountdown(seconds: number | undefined, onEnd: () => void, isHeld = false): Countdown {
  const [total] = useState(seconds);
  const [remaining, setRemaining] = useState(total);
  const timer = useRef<ReturnType<typeof setInterval>>(undefined);
  const stop = () => clearInterval(timer.current);

  const tick = useEffectEvent((left: number) => {
    setRemaining(left);
    if (left > 0 || isHeld) return;
    stop();
    onEnd();
  });

  useEffect(() => {
    if (total === undefined) return;
    const start = Date.now();
    let ticks = 0;
    const running = setInterval(() => {
      ticks += 1;
      const elapsed = Math.max(ticks, Math.floor((Date.now() - start) / 1000));
      tick(Math.max(total - elapsed, 0));
    }, 1000);
    timer.current = running;
    return () => clearInterval(running);
  }, [total]);

  return { remaining, stop };
}
