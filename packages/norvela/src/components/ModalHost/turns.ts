import { useEffect, useState } from 'react';

/** How long a dialog takes to leave, in milliseconds. */
export const LEAVING_TIME = 200;

let leaving = 0;
const waiting = new Set<() => void>();

function hasLeft() {
  leaving -= 1;
  if (leaving > 0) return;
  for (const enter of waiting) enter();
  waiting.clear();
}

/**
 * Whether a dialog is on the screen: from its entrance until it has left. iOS refuses to present a dialog while
 * another one is being dismissed, so one that follows upon another enters when the other has gone.
 */
export function useTurn(visible: boolean) {
  const [mounted, setMounted] = useState(false);

  useEffect(() => {
    if (visible === mounted) return;
    if (visible) {
      const enter = () => setMounted(true);
      if (leaving === 0) enter();
      else waiting.add(enter);
      return () => {
        waiting.delete(enter);
      };
    }
    leaving += 1;
    const timer = setTimeout(() => setMounted(false), LEAVING_TIME);
    return () => {
      clearTimeout(timer);
      hasLeft();
    };
  }, [visible, mounted]);

  return mounted;
}
