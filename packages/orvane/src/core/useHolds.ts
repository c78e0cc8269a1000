import { useEffect, useState } from 'react';
import { AppState } from 'react-native';

/**
 * Whether data that was loaded at `readAt` is still valid, which it is for `holds` milliseconds. The
 * component renders again when that time is over, so that the customer can't agree to an outdated fee or
 * price.
 */
export function useHolds(readAt: number, holds: number): boolean {
  const [ended, setEnded] = useState<number>();
  useEffect(() => {
    const look = () => {
      if (Date.now() >= readAt + holds) setEnded(readAt);
    };
    const timer = setTimeout(look, Math.max(0, readAt + holds - Date.now()));
    // Timers stop while the phone sleeps, so the time is checked again when the application comes back.
    const subscription = AppState.addEventListener('change', look);
    return () => {
      clearTimeout(timer);
      subscription.remove();
    };
  }, [readAt, holds]);
  return ended !== readAt;
}
