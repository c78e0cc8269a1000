import { useRef, useState } from 'react';

/**
 * Does one thing at a time: what is asked for meanwhile is dropped. Whoever looks at `isBusy` sees it a moment later. For presses
 * that have nothing to show meanwhile there is `useOnce`.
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
