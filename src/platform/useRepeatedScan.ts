import { useEffect, useEffectEvent } from 'react';

/** Pause between two scans, in milliseconds. */
const PAUSE = 150;

/**
 * Calls `scan` repeatedly while `isOn` is true. `scan` must discard its result if `isWanted()` returns false
 * by then.
 */
export function useRepeatedScan(isOn: boolean, scan: (isWanted: () => boolean) => Promise<void>): void {
  const runScan = useEffectEvent(scan);
  useEffect(() => {
    if (!isOn) return;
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
  }, [isOn]);
}
