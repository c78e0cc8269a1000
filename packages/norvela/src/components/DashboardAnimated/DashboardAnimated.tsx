import { type ReactNode, useEffect, useState } from 'react';
import Animated, { FadeInDown, FadeOutUp, LinearTransition } from 'react-native-reanimated';

/**
 * How many blocks the current render has counted so far. Each block's animation starts a little after the
 * previous one.
 */
let renderedBlockCount = 0;

/**
 * Restarts the count when a page of blocks renders, because React may have begun and discarded an earlier
 * render of the same page.
 */
export const resetEntranceDelay = (): void => {
  renderedBlockCount = 0;
};

interface DashboardAnimatedProps {
  children?: ReactNode;
  /** Time between one block and the next, in milliseconds. */
  delayDuration?: number;
}

export function DashboardAnimated({ children, delayDuration = 100 }: DashboardAnimatedProps) {
  const [position] = useState(() => renderedBlockCount++);

  // Effects run after all blocks of a render are counted, so later blocks start without a delay again.
  useEffect(() => {
    renderedBlockCount = 0;
  }, []);

  return (
    <Animated.View
      needsOffscreenAlphaCompositing
      entering={FadeInDown.delay(delayDuration * position)}
      exiting={FadeOutUp}
      layout={LinearTransition.delay(delayDuration)}
    >
      {children}
    </Animated.View>
  );
}
