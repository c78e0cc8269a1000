import { useRef, useState } from 'react';
import { useUnread, wasJustPressed } from './useUnread';

/**
 * Runs an action only once at a time, whether a button, Enter in a field or a switch asks for it. If the
 * action returns a promise, further calls are ignored from that moment on, even before the next render. They
 * count again once the promise has settled and the customer has had time to see the result.
 *
 * ```ts
 * const { run: save, isHeld } = useOnce(() => dispatch(modifyCvu({ cvu_label: value })));
 * ```
 */
export function useOnce<Args extends unknown[]>(action?: (...args: Args) => unknown) {
  const isUnderWay = useRef(false);
  const [answers, setAnswers] = useState(0);
  const isHeld = useUnread(answers);

  const run = (...args: Args): Promise<unknown> | undefined => {
    if (isHeld || isUnderWay.current) return undefined;
    const answer = action?.(...args);
    if (!(answer instanceof Promise)) return undefined;
    isUnderWay.current = true;
    return answer.finally(() => {
      isUnderWay.current = false;
      if (wasJustPressed()) setAnswers((count) => count + 1);
    });
  };
  return { run, isHeld };
}
