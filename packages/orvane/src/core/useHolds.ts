import { useEffect, useState } from 'react';

/**
 * Whether something that was read at a moment still counts, for so many milliseconds. The screen is told when it ends, also
 * after the phone has slept: nobody agrees to a fee or a price from before that.
 */
export function useHolds(readAt: number, holds: number): boolean {
  const [ended, setEnded] = useState<number>();
  useEffect(() => {
    const timer = setTimeout(() => setEnded(readAt), Math.max(0, readAt + holds - Date.now()));
    return () => clearTimeout(timer);
  }, [readAt, holds]);
  return ended !== readAt;
}
