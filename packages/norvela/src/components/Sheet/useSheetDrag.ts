import { type PanGestureConfig, usePanGesture } from 'react-native-gesture-handler';
import { useAnimatedStyle, useSharedValue, withDelay, withSpring, withTiming } from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';
import { windowHeight } from '../../tokens/scaling';
import { LEAVING_TIME } from '../ModalHost/dialogQueue';

/** How far a sheet can be dragged above its resting position, in points. */
export const OVERDRAG = 20;
const CLOSING_DISTANCE = windowHeight / 10;
const SPRING = { damping: 50 };

/**
 * Lets the customer drag a sheet. If it is released more than a tenth of the window below its resting
 * position, it slides out and closes, otherwise it springs back.
 */
export function useSheetDrag(onClose: () => void, hitSlop?: PanGestureConfig['hitSlop']) {
  const offset = useSharedValue(0);

  const close = () => {
    onClose();
    // After this delay a closed sheet has disappeared. If the caller keeps the sheet open, it moves back up.
    offset.set(withDelay(LEAVING_TIME, withTiming(0)));
  };

  const gesture = usePanGesture({
    hitSlop,
    activeOffsetY: [-8, 8],
    onUpdate: ({ changeY }) => {
      'worklet';
      const newOffset = offset.get() + changeY;
      offset.set(newOffset > 0 ? newOffset : withSpring(Math.max(-OVERDRAG, newOffset), SPRING));
    },
    onDeactivate: () => {
      'worklet';
      if (offset.get() < CLOSING_DISTANCE) {
        offset.set(withSpring(0, SPRING));
        return;
      }
      offset.set(
        withTiming(windowHeight, undefined, (finished) => {
          'worklet';
          if (finished) scheduleOnRN(close);
        }),
      );
    },
  });

  const dragStyle = useAnimatedStyle(() => ({ transform: [{ translateY: offset.get() }] }));
  return { gesture, dragStyle };
}
