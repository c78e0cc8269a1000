import { useEffect, useEffectEvent } from 'react';

/** Between two looks, in milliseconds. */
const PAUSE = 150;

/** Looks at the camera's picture again and again while it is on. What a look finds counts only if `isWanted()`. */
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
