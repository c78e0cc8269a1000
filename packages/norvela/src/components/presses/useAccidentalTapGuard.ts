import { useLayoutEffect, useState } from 'react';
import { getTimeSincePress } from './lastPress';

/** In milliseconds. What appears within this time after a press counts as the result of the press. */
const RESULT_TIME = 1000;
/**
 * In milliseconds. A press within this time after new content has appeared is ignored, because it was meant
 * for the previous content.
 */
const READING_TIME = 500;

export const wasJustPressed = (): boolean => getTimeSincePress() < RESULT_TIME;

/**
 * Returns true while new content must ignore presses, because it has just appeared after a press. Otherwise
 * the second half of a double press would confirm something that the customer hasn't read. Content that
 * appears without a press can be pressed at once, unless `always` is true.
 *
 * `sight` identifies the visible content. A new value means that other content has appeared, and a falsy
 * value that nothing is visible.
 */
export function useAccidentalTapGuard(sight: unknown, { always = false } = {}): boolean {
  const [isPressBlocked, setPressBlocked] = useState(false);
  useLayoutEffect(() => {
    const isGuardNeeded = Boolean(sight) && (always || wasJustPressed());
    if (!isGuardNeeded) return undefined;
    setPressBlocked(true);
    const timer = setTimeout(() => setPressBlocked(false), READING_TIME);
    return () => {
      clearTimeout(timer);
      setPressBlocked(false);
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
  const areTermsUnread = useAccidentalTapGuard(terms && JSON.stringify(terms), { always: true });
  const captionWithoutNumbers = caption?.replace(/[\d.,]/g, '');
  const isCaptionUnread = useAccidentalTapGuard(captionWithoutNumbers);
  return isCaptionUnread || areTermsUnread;
}
