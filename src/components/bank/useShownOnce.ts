import { useEffect, useRef, useState } from 'react';
import { plainStorage } from '@/platform/plainStorage';

let before: Promise<void> = Promise.resolve();

/**
 * Settles when the notices before have gone: two native dialogs at once would block each other. What it gives lets
 * the next one in.
 */
async function takeTurn(): Promise<() => void> {
  const last = before;
  let leave = () => {};
  before = new Promise((resolve) => {
    leave = resolve;
  });
  await last;
  return leave;
}

interface Notice {
  /** The key under which the device remembers that it has been shown. */
  mark: string;
  /** The first answer counts, not what changes later. Nothing while the account is still on its way. */
  isDue: boolean | undefined;
  /** The notice has all that it shows. */
  isReady?: boolean;
}

/** A notice that shows once on this device. */
export function useShownOnce({ mark, isDue, isReady = true }: Notice) {
  const [wasDue, setWasDue] = useState(isDue);
  if (wasDue === undefined && isDue !== undefined) setWasDue(isDue);
  const [isVisible, setVisible] = useState(false);
  const leave = useRef<() => void>(undefined);

  useEffect(() => {
    if (!wasDue || !isReady) return;
    let isWanted = true;
    const show = async () => {
      if ((await plainStorage.getItem(mark)) !== null || !isWanted) return;
      leave.current = await takeTurn();
      if (isWanted) {
        await plainStorage.setItem(mark, 'true');
        setVisible(true);
      } else leave.current();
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
