import { useEffect, useState } from 'react';
import { plainStorage } from '@/platform/plainStorage';

interface ShowOnceOptions {
  /** Key in the device's storage that marks the notice as shown. */
  storageKey: string;
  /**
   * Whether the notice is meant for this customer, or undefined while the account is loading. Once it is
   * known, later changes are ignored.
   */
  shouldShow: boolean | undefined;
  /** Whether the notice has all the data that it shows. */
  isReady?: boolean;
}

/** Shows a notice only once. After a logout it can be shown again. */
export function useShowOnce({ storageKey, shouldShow, isReady = true }: ShowOnceOptions) {
  const [isDue, setDue] = useState(shouldShow);
  if (isDue === undefined && shouldShow !== undefined) setDue(shouldShow);
  const [isVisible, setVisible] = useState(false);

  useEffect(() => {
    if (!isDue || !isReady) return;
    let isActive = true;
    plainStorage.getItem(storageKey).then(
      (storedMark) => {
        if (isActive) setVisible(storedMark === null);
      },
      // If the storage can't be read, the notice may have been shown already.
      () => undefined,
    );
    return () => {
      isActive = false;
    };
  }, [isDue, isReady, storageKey]);

  return {
    isVisible,
    close: () => setVisible(false),
    /**
     * Marks the notice as shown only when it is really visible. Dialogs are shown one at a time, so a notice
     * that was still waiting is shown at another visit.
     */
    onShow: () => {
      plainStorage.setItem(storageKey, 'true').catch(() => undefined);
    },
  };
}
