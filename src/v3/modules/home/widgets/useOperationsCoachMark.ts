import { useEffect, useState } from 'react';
import { subscribeToEvent } from '@/app/shared/events';
import { plainStorage } from '@/platform/plainStorage';

/** "false" once the coach mark about the operations has been shown on this device. */
const KEY_SHOW_COACHMARK_FIRST_MODAL = 'KEY_SHOW_COACHMARK_FIRST_MODAL';

/** Returns true the first time on this device, and if storage can't be read or written. */
async function getShowCoachMark(): Promise<boolean> {
  try {
    if ((await plainStorage.getItem(KEY_SHOW_COACHMARK_FIRST_MODAL)) === 'false') return false;
    await plainStorage.setItem(KEY_SHOW_COACHMARK_FIRST_MODAL, 'false');
  } catch {
    // Showing the coach mark twice is better than never.
  }
  return true;
}

/**
 * Decides whether to show the coach mark about the operations. If it is requested several times, the earliest
 * requested time is used.
 */
export function useOperationsCoachMark() {
  const [show, setShow] = useState(false);

  useEffect(() => {
    const timers: ReturnType<typeof setTimeout>[] = [];
    let hasRun = false;
    const showOnce = async () => {
      if (hasRun) return;
      hasRun = true;
      setShow(await getShowCoachMark());
    };
    const subscription = subscribeToEvent('ShowCoachMarkOperations', ({ milliseconds }) => {
      timers.push(setTimeout(showOnce, milliseconds));
    });
    return () => {
      subscription.unsubscribe();
      for (const timer of timers) clearTimeout(timer);
    };
  }, []);

  return { show, onClose: () => setShow(false) };
}
