import { useState } from 'react';
import { throttle } from '@/lib/core/utilities';

/** Runs an action at once, and none of those that hurried taps ask for within the next second. */
export function useSingleTap(): (action: () => void) => void {
  const [run] = useState(() => throttle((action: () => void) => action()));
  return run;
}
