import { useEffect, useEffectEvent } from 'react';

/** Between two looks, in milliseconds. */
const PAUSE = 150;

/** Calls `look` again and again while `isOn`. Its result may be used only if `isWanted()` is still true. */
export function useLooks(isOn: boolean, look: (isWanted: () => boolean) => Promise<void>): void {
  const lookOnce = useEffectEvent(look);
  useEffect(() => {
    if (!isOn) return;
    let isLooking = true;
    let timer: ReturnType<typeof setTimeout>;
    const keepLooking = async () => {
      await lookOnce(() => isLooking);
      if (isLooking) timer = setTimeout(keepLooking, PAUSE);
    };
    keepLooking();
    return () => {
      isLooking = false;
      clearTimeout(timer);
    };
  }, [isOn]);
}
