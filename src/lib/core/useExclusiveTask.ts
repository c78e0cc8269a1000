import { useRef, useState } from 'react';

/**
 * Runs one task at a time: further ones are ignored until it has ended. For buttons that don't show progress,
 * use `useExclusivePress`.
 */
export function useExclusiveTask() {
  // `isBusy` only changes with the next render, which is too late to ignore a double tap.
  const isRunning = useRef(false);
  const [isBusy, setBusy] = useState(false);

  const runTask = async (task: () => Promise<unknown>): Promise<void> => {
    if (isRunning.current) return;
    isRunning.current = true;
    setBusy(true);
    await task().finally(() => {
      isRunning.current = false;
      setBusy(false);
    });
  };

  return { isBusy, runTask };
}
