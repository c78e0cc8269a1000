import { useEffect, useRef } from 'react';

const DEBOUNCE_MS = 500;

/**
 * Returns a function that debounces taps: of several taps, only the last one takes effect, half a second
 * later. If the component is unmounted before that, no tap takes effect.
 */
export function useLastTap(): (action: () => void) => void {
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => () => clearTimeout(timer.current), []);
  return (action) => {
    clearTimeout(timer.current);
    timer.current = setTimeout(action, DEBOUNCE_MS);
  };
}
