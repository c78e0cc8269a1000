import { useRef, useState } from 'react';
import { useAccidentalTapGuard, wasJustPressed } from './useAccidentalTapGuard';

/**
 * Runs an action only once at a time, whether it is started by a button, by Enter in a field or by a switch.
 * If the action returns a promise, further calls are ignored at once, even before the next render. Calls are
 * accepted again when the promise has settled and the customer has had time to see the result.
 *
 * ```ts
 * const { run: save, isCoolingDown } = useExclusivePress(() => dispatch(modifyCvu({ cvu_label: value })));
 * ```
 */
export function useExclusivePress<Args extends unknown[]>(action?: (...args: Args) => unknown) {
  const isPending = useRef(false);
  const [finishedCount, setFinishedCount] = useState(0);
  const isCoolingDown = useAccidentalTapGuard(finishedCount);

  const run = (...args: Args): Promise<unknown> | undefined => {
    if (isCoolingDown || isPending.current) return undefined;
    const result = action?.(...args);
    if (!(result instanceof Promise)) return undefined;
    isPending.current = true;
    return result.finally(() => {
      isPending.current = false;
      // A new count makes the guard ignore presses for a moment.
      if (wasJustPressed()) setFinishedCount((count) => count + 1);
    });
  };
  return { run, isCoolingDown };
}
