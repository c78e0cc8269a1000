import { useEffect, useEffectEvent } from 'react';

/** Pause between two scans, in milliseconds. */
const PAUSE = 150;

/**
 * Calls `scan` repeatedly while `isEnabled` is true. `scan` must discard its result if `isWanted()` returns false
 * by then.
 */
export function useRepeatedScan(isEnabled: boolean, scan: (isWanted: () => boolean) => Promise<void>): void {
  const runScan = useEffectEvent(scan);
  useEffect(() => {
    if (!isEnabled) return;
    let isScanning = true;
    let timer: ReturnType<typeof setTimeout>;
    const scanRepeatedly = async () => {
      await runScan(() => isScanning);
      if (isScanning) timer = setTimeout(scanRepeatedly, PAUSE);
    };
    scanRepeatedly();
    return () => {
      isScanning = false;
      clearTimeout(timer);
    };
  }, [isEnabled]);
}
