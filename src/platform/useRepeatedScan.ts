import { useEffect, useEffectEvent } from 'react';

const PAUSE_BETWEEN_SCANS_MS = 150;

/**
 * Calls `scan` repeatedly while `isEnabled` is true. `scan` must discard its result if `isActive()` returns
 * false by then.
 */
export function useRepeatedScan(isEnabled: boolean, scan: (isActive: () => boolean) => Promise<void>): void {
  const runScan = useEffectEvent(scan);
  useEffect(() => {
    if (!isEnabled) return;
    let isScanning = true;
    let timer: ReturnType<typeof setTimeout>;
    const scanRepeatedly = async () => {
      await runScan(() => isScanning);
      if (isScanning) timer = setTimeout(scanRepeatedly, PAUSE_BETWEEN_SCANS_MS);
    };
    scanRepeatedly();
    return () => {
      isScanning = false;
      clearTimeout(timer);
    };
  }, [isEnabled]);
}
