import { useEffect, useRef, useState } from 'react';
import { plainStorage } from '@/platform/plainStorage';

/** Settles when the notice before has gone: two native dialogs at once would block each other. */
let before: Promise<void> = Promise.resolve();

interface Notice {
  /** The key under which the device remembers that it has been shown. */
  mark: string;
  /** What holds when the screen opens counts, not what changes later. */
  isDue: boolean;
  /** The notice has all that it shows. */
  isReady?: boolean;
}

/** A notice that shows once on this device. */
export function useShownOnce({ mark, isDue, isReady = true }: Notice) {
  const [wasDue] = useState(isDue);
  const [isVisible, setVisible] = useState(false);
  const leave = useRef<() => void>(undefined);

  useEffect(() => {
    if (!wasDue || !isReady) return;
    let isWanted = true;
    const show = async () => {
      if ((await plainStorage.getItem(mark)) !== null || !isWanted) return;
      const turn = before;
      before = new Promise((resolve) => {
        leave.current = resolve;
      });
      await turn;
      if (!isWanted) return;
      await plainStorage.setItem(mark, 'true');
      setVisible(true);
    };
    // Without the mark it stays away; another visit may bring it.
    show().catch(() => leave.current?.());
    return () => {
      isWanted = false;
      leave.current?.();
    };
  }, [wasDue, isReady, mark]);

  const close = () => {
    setVisible(false);
    leave.current?.();
  };
  return { isVisible, close };
}
