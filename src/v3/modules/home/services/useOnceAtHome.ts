import { useEffect, useEffectEvent, useRef } from 'react';

interface Notice {
  isAtHome: boolean;
  /** What calls for it; another occasion brings it again. */
  occasion: unknown;
  /** Milliseconds that the customer sees the home before. */
  after?: number;
  show: () => void;
}

/** What opens by itself opens over the home alone: for whoever has gone on meanwhile it waits until they are back. */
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
