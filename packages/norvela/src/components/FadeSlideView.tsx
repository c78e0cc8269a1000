import { type ReactNode, useEffect } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import Animated, { Easing, useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated';

const Directions = { vertical: 'vertical', horizontal: 'horizontal' } as const;

interface FadeSlideViewProps {
  children?: ReactNode;
  style?: StyleProp<ViewStyle>;
  /** In milliseconds. */
  duration: number;
  /** How far the content slides, in points: up, or to the left if `direction` is "horizontal". */
  distance?: number;
  direction?: keyof typeof Directions;
}

/** Fades and slides its content into place once, when the component mounts. */
export function FadeSlideView({
  children,
  style,
  duration,
  distance = 50,
  direction = Directions.vertical,
}: FadeSlideViewProps) {
  const progress = useSharedValue(0);
  useEffect(() => {
    if (progress.get() === 0) progress.set(withTiming(1, { duration, easing: Easing.inOut(Easing.ease) }));
  }, [duration, progress]);

  const animatedStyle = useAnimatedStyle(() => {
    const offset = (1 - progress.get()) * distance;
    return {
      opacity: progress.get(),
      transform: [direction === Directions.vertical ? { translateY: offset } : { translateX: offset }],
    };
  });
  return <Animated.View style={[style, animatedStyle]}>{children}</Animated.View>;
}
