import { type ReactNode, useEffect, useEffectEvent, useState } from 'react';
import { PanResponder, type StyleProp, StyleSheet, useWindowDimensions, type ViewStyle } from 'react-native';
import Animated, { useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { OverScreens } from './OverScreens';

const SLIDE = { duration: 500 };
const MIN_SWIPE_SIDEWAYS = 50;
const MIN_SWIPE_UPWARDS = 10;

type Direction = 'left' | 'right' | 'up';

/** Returns the direction in which a swipe removes the card, or undefined if the swipe was too short. */
export function getSwipeDirection({ dx, dy }: { dx: number; dy: number }): Direction | undefined {
  if (Math.abs(dx) >= MIN_SWIPE_SIDEWAYS) return dx > 0 ? 'right' : 'left';
  return dy <= -MIN_SWIPE_UPWARDS ? 'up' : undefined;
}

interface SlidingCardProps {
  /** Milliseconds until the card disappears by itself. */
  visibleFor: number;
  onHidden: () => void;
  style?: StyleProp<ViewStyle>;
  children: (dismiss: () => void) => ReactNode;
}

/** A card that slides in from the top and can be swiped away. */
export function SlidingCard({ visibleFor, onHidden, style, children }: SlidingCardProps) {
  const { width, height } = useWindowDimensions();
  const { top } = useSafeAreaInsets();
  const x = useSharedValue(0);
  const y = useSharedValue(-height / 2);
  const slideStyle = useAnimatedStyle(() => ({
    transform: [{ translateX: x.get() }, { translateY: y.get() }],
  }));

  const dismiss = (direction: Direction = 'up') => {
    if (direction === 'up') y.set(withTiming(-height / 2, SLIDE));
    else x.set(withTiming(direction === 'left' ? -width : width, SLIDE));
    setTimeout(onHidden, SLIDE.duration);
  };
  const autoDismiss = useEffectEvent(() => dismiss());
  useEffect(() => {
    y.set(withTiming(0, SLIDE));
    const timer = setTimeout(autoDismiss, visibleFor);
    return () => clearTimeout(timer);
  }, [visibleFor, y]);

  const [panResponder] = useState(() =>
    PanResponder.create({
      onMoveShouldSetPanResponder: (_event, gesture) => getSwipeDirection(gesture) !== undefined,
      onPanResponderRelease: (_event, gesture) => {
        const direction = getSwipeDirection(gesture);
        if (direction) dismiss(direction);
      },
    }),
  );

  return (
    <OverScreens>
      <Animated.View
        role="alert"
        style={[styles.card, { top: top + 8 }, style, slideStyle]}
        {...panResponder.panHandlers}
      >
        {children(() => dismiss())}
      </Animated.View>
    </OverScreens>
  );
}

const styles = StyleSheet.create({ card: { position: 'absolute', left: '2.5%', width: '95%' } });
