import { useEffect, useState } from 'react';
import { AppState } from 'react-native';

/**
 * Whether something that was read at a moment still counts, for so many milliseconds. The screen is told when it ends:
 * nobody agrees to a fee or a price from before a pause.
 */
export function useHolds(readAt: number, holds: number): boolean {
  const [ended, setEnded] = useState<number>();
  useEffect(() => {
    const look = () => {
      if (Date.now() >= readAt + holds) setEnded(readAt);
    };
    const timer = setTimeout(look, Math.max(0, readAt + holds - Date.now()));
    // A phone's timers sleep with it.
    const subscription = AppState.addEventListener('change', look);
    return () => {
      clearTimeout(timer);
      subscription.remove();
    };
  }, [readAt, holds]);
  return ended !== readAt;
}
