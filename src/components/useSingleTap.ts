import { useState } from 'react';
import { throttle } from '@/lib/core/throttle';

/** Returns a function that runs an action at once and ignores repeated taps within the next second. */
export function useSingleTap(): (action: () => void) => void {
  const [run] = useState(() => throttle((action: () => void) => action()));
  return run;
}
