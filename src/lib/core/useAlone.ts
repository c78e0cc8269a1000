import { useRef, useState } from 'react';

/**
 * Runs one task at a time: further ones are ignored until it has ended. `isBusy` only changes with the next
 * render. For presses that show no progress there is `useOnce`.
 */
export function useAlone() {
  const isRunning = useRef(false);
  const [isBusy, setBusy] = useState(false);
  const alone = async (work: () => Promise<unknown>): Promise<void> => {
    if (isRunning.current) return;
    isRunning.current = true;
    setBusy(true);
    await work().finally(() => {
      isRunning.current = false;
      setBusy(false);
    });
  };
  return { isBusy, alone };
}
