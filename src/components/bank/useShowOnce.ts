import { useEffect, useState } from 'react';
import { plainStorage } from '@/platform/plainStorage';

interface Notice {
  /** Key in the device's storage that marks the notice as shown. */
  mark: string;
  /**
   * Whether the notice is meant for this customer, or undefined while the account is loading. Once it is
   * known, later changes are ignored.
   */
  shouldShow: boolean | undefined;
  /** Whether the notice has all the data that it shows. */
  isReady?: boolean;
}

/** Shows a notice only once on this device. */
export function useShowOnce({ mark, shouldShow, isReady = true }: Notice) {
  const [wasDue, setWasDue] = useState(shouldShow);
  if (wasDue === undefined && shouldShow !== undefined) setWasDue(shouldShow);
  const [isVisible, setVisible] = useState(false);

  useEffect(() => {
    if (!wasDue || !isReady) return;
    let isActive = true;
    plainStorage.getItem(mark).then(
      (seen) => isActive && setVisible(seen === null),
      () => undefined,
    );
    return () => {
      isActive = false;
    };
  }, [wasDue, isReady, mark]);

  return {
    isVisible,
    close: () => setVisible(false),
    /**
     * Marks the notice as shown only when it is really visible. Dialogs are shown one at a time, so a notice
     * that was still waiting is shown at another visit.
     */
    onShow: () => {
      plainStorage.setItem(mark, 'true').catch(() => undefined);
    },
  };
}
