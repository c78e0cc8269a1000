import { useRef, useState } from 'react';

/**
 * Runs one task at a time: further ones are ignored until it has ended. `isBusy` only changes with the next
 * render. For buttons that don't show progress, use `useExclusivePress`.
 */
export function useExclusiveTask() {
  const isRunning = useRef(false);
  const [isBusy, setBusy] = useState(false);
  const runTask = async (work: () => Promise<unknown>): Promise<void> => {
    if (isRunning.current) return;
    isRunning.current = true;
    setBusy(true);
    await work().finally(() => {
      isRunning.current = false;
      setBusy(false);
    });
  };
  return { isBusy, runTask };
}
