import { useEffect, useState } from 'react';
import { subscribeToEvent } from '@/app/shared/events';
import { plainStorage } from '@/platform/plainStorage';

/** "false" once the operations have explained themselves on this device. */
const KEY_SHOW_COACHMARK_FIRST_MODAL = 'KEY_SHOW_COACHMARK_FIRST_MODAL';

/** True the first time on this device, and when that can't be told. */
async function getShowCoachMark(): Promise<boolean> {
  try {
    if ((await plainStorage.getItem(KEY_SHOW_COACHMARK_FIRST_MODAL)) === 'false') return false;
    await plainStorage.setItem(KEY_SHOW_COACHMARK_FIRST_MODAL, 'false');
  } catch {
    // Explained twice is better than never.
  }
  return true;
}

/** Whether to explain the operations. Of several requests the one that is due first decides. */
export function useOperationsCoachMark() {
  const [show, setShow] = useState(false);
  useEffect(() => {
    const timers: ReturnType<typeof setTimeout>[] = [];
    let isDecided = false;
    const decide = async () => {
      if (isDecided) return;
      isDecided = true;
      setShow(await getShowCoachMark());
    };
    const subscription = subscribeToEvent('ShowCoachMarkOperations', ({ milliseconds }) => {
      timers.push(setTimeout(decide, milliseconds));
    });
    return () => {
      subscription.unsubscribe();
      for (const timer of timers) clearTimeout(timer);
    };
  }, []);
  return { show, onClose: () => setShow(false) };
}
