import { useRef, useState } from 'react';
import { useUnread, wasJustPressed } from './useUnread';

/**
 * Whatever asks for an action (a button, Enter in a field, a switch), it runs once at a time. One that gives a promise counts
 * from that moment on, before anything is drawn: the next counts when the first has its answer, and that has been in sight.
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
