import { useLayoutEffect, useState } from 'react';
import { sincePress } from './lastPress';

/** What appears so many milliseconds after a press has come from it. */
const FOLLOWING = 1000;
/** Nobody answers sooner what has just come into sight: such a press was meant for what stood there before. */
const READING = 500;

export const wasJustPressed = (): boolean => sincePress() < FOLLOWING;

/**
 * True while something that came into sight because of a press must take none itself: the second half of a double press
 * would answer what nobody has read. What appears without a press takes the first one at once, unless it waits always.
 *
 * `sight` is what can be seen: another value is a new sight, a falsy one none at all.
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
 * The same for a button, whose caption is its question. Without one it can't be pressed; the numbers in it may run. `terms` are
 * what it agrees to: they may change by themselves, and wait always.
 */
export function useUnreadButton(caption: string | undefined, terms?: unknown): boolean {
  const areTermsUnread = useUnread(terms && JSON.stringify(terms), true);
  return useUnread(caption?.replace(/[\d.,]/g, '')) || areTermsUnread;
}
