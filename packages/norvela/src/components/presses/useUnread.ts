import { useLayoutEffect, useState } from 'react';
import { sincePress } from './lastPress';

/** In milliseconds. What appears within this time after a press counts as its result. */
const FOLLOWING = 1000;
/**
 * In milliseconds. A press that comes sooner after something has appeared was meant for what was there
 * before.
 */
const READING = 500;

export const wasJustPressed = (): boolean => sincePress() < FOLLOWING;

/**
 * Returns true while something that has appeared because of a press must ignore presses itself: the second
 * half of a double press would confirm what the customer hasn't read. What appears without a press can be
 * pressed at once, unless `always` is true.
 *
 * `sight` stands for what is visible: a new value means that something else has appeared, a falsy one that
 * nothing is visible.
 */
export function useUnread(sight: unknown, always = false): boolean {
  const [isUnread, setUnread] = useState(false);
  useLayoutEffect(() => {
    if (!sight || !(always || wasJustPressed())) return undefined;
    setUnread(true);
    const timer = setTimeout(() => setUnread(false), READING);
    return () => {
      clearTimeout(timer);
      setUnread(false);
    };
  }, [sight, always]);
  return isUnread;
}

/**
 * Like `useUnread`, for a button, whose caption says what a press confirms. Without a caption there is
 * nothing to read, and a caption in which only numbers have changed doesn't count as new. `terms` are what
 * the customer agrees to by a press: they can change by themselves, so every change blocks the button for a
 * moment.
 */
export function useUnreadButton(caption: string | undefined, terms?: unknown): boolean {
  const areTermsUnread = useUnread(terms && JSON.stringify(terms), true);
  return useUnread(caption?.replace(/[\d.,]/g, '')) || areTermsUnread;
}
