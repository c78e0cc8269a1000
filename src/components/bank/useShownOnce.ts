import { useEffect, useState } from 'react';
import { plainStorage } from '@/platform/plainStorage';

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

  useEffect(() => {
    if (!wasDue || !isReady) return;
    let isWanted = true;
    plainStorage.getItem(mark).then(
      (seen) => isWanted && setVisible(seen === null),
      () => undefined,
    );
    return () => {
      isWanted = false;
    };
  }, [wasDue, isReady, mark]);

  return {
    isVisible,
    close: () => setVisible(false),
    /** Dialogs take turns: one that was never seen comes again. */
    onShow: () => {
      plainStorage.setItem(mark, 'true').catch(() => undefined);
    },
  };
}
