import { useRef, useState } from 'react';
import { useUnreadCaption, wasJustPressed } from './useUnread';

/**
 * Lets a press of a button do one thing. One that sends something (`onPress` gives its promise) counts from that moment on,
 * before anything is drawn: the next counts when the first has its answer, and that has been in sight.
 */
export function useButtonPress(caption: string | undefined, onPress?: () => unknown) {
  const isUnderWay = useRef(false);
  const [answers, setAnswers] = useState(0);
  const isUnread = useUnreadCaption(caption, answers);

  const press = () => {
    if (isUnread || isUnderWay.current) return;
    const answer = onPress?.();
    if (!(answer instanceof Promise)) return;
    isUnderWay.current = true;
    answer.finally(() => {
      isUnderWay.current = false;
      if (wasJustPressed()) setAnswers((count) => count + 1);
    });
  };
  return { onPress: press, pointerEvents: isUnread ? ('none' as const) : ('auto' as const) };
}
