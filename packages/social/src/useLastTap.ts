import { useEffect, useRef } from 'react';

const WAIT = 500;

/** Of a run of taps only the last one acts, half a second later, and none once the card has gone. */
export function useLastTap(): (action: () => void) => void {
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => () => clearTimeout(timer.current), []);
  return (action) => {
    clearTimeout(timer.current);
    timer.current = setTimeout(action, WAIT);
  };
}
