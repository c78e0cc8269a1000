import { useEffect, useEffectEvent, useRef } from 'react';

interface Notice {
  isAtHome: boolean;
  /** The reason to show the notice. It is shown once for each new value, and never for a falsy one. */
  occasion: unknown;
  /** Milliseconds that the customer sees the home screen before the notice. */
  after?: number;
  show: () => void;
}

/**
 * Shows a notice, but only over the home screen. If the customer has gone to another screen, the notice waits
 * until they are back.
 */
export function useOnceAtHome({ isAtHome, occasion, after = 0, show }: Notice): void {
  const last = useRef<unknown>(undefined);
  const open = useEffectEvent(() => {
    last.current = occasion;
    show();
  });
  useEffect(() => {
    if (!isAtHome || !occasion || occasion === last.current) return;
    const timer = setTimeout(open, after);
    return () => clearTimeout(timer);
  }, [isAtHome, occasion, after]);
}
