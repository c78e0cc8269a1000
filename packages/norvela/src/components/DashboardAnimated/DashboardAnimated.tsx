import { type ReactNode, useEffect, useState } from 'react';
import Animated, { FadeInDown, FadeOutUp, LinearTransition } from 'react-native-reanimated';

/** How many blocks have been drawn together so far; they enter one after the other. */
let drawnTogether = 0;

/** For the head of a page of blocks: React may have begun to draw it before, and given that up. */
export const beginEntrance = (): void => {
  drawnTogether = 0;
};

interface DashboardAnimatedProps {
  children?: ReactNode;
  /** Time between one block and the next, in milliseconds. */
  delayDuration?: number;
}

export function DashboardAnimated({ children, delayDuration = 100 }: DashboardAnimatedProps) {
  const [turn] = useState(() => drawnTogether++);

  // Effects run once all blocks of a drawing are there: what comes later starts at the front again.
  useEffect(() => {
    drawnTogether = 0;
  }, []);

  return (
    <Animated.View
      needsOffscreenAlphaCompositing
      entering={FadeInDown.delay(delayDuration * turn)}
      exiting={FadeOutUp}
      layout={LinearTransition.delay(delayDuration)}
    >
      {children}
    </Animated.View>
  );
}
