import { useLayoutEffect, useState } from 'react';
import { sincePress } from './lastPress';

/** In milliseconds. What appears within this time after a press counts as its result. */
const FOLLOWING = 1000;
/**
 * In milliseconds. A press within this time after new content has appeared is ignored, because it was meant
 * for the previous content.
 */
const READING = 500;

export const wasJustPressed = (): boolean => sincePress() < FOLLOWING;

/**
 * Returns true while new content must ignore presses, because it has just appeared after a press. Otherwise
 * the second half of a double press would confirm something that the customer hasn't read. Content that
 * appears without a press can be pressed at once, unless `always` is true.
 *
 * `sight` identifies the visible content. A new value means that other content has appeared, and a falsy
 * value that nothing is visible.
 */
export function useAccidentalTapGuard(sight: unknown, always = false): boolean {
  const [isPressBlocked, setUnread] = useState(false);
  useLayoutEffect(() => {
    if (!sight || !(always || wasJustPressed())) return undefined;
    setUnread(true);
    const timer = setTimeout(() => setUnread(false), READING);
    return () => {
      clearTimeout(timer);
      setUnread(false);
    };
  }, [sight, always]);
  return isPressBlocked;
}

/**
 * Like `useAccidentalTapGuard`, for a button, whose caption says what a press confirms. Without a caption
 * there is nothing to read, and a caption in which only numbers have changed isn't treated as new. `terms`
 * are what the customer agrees to by a press, such as a price. They can change without a press, so every
 * change blocks the button for a moment.
 */
export function useButtonPressGuard(caption: string | undefined, terms?: unknown): boolean {
  const areTermsUnread = useAccidentalTapGuard(terms && JSON.stringify(terms), true);
  return useAccidentalTapGuard(caption?.replace(/[\d.,]/g, '')) || areTermsUnread;
}
