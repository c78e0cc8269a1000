import { type TextColorKey, TextView } from '@zelto/norvela';
import { useEffect } from 'react';
import { StyleSheet } from 'react-native';
import Animated, { useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated';

const MOVE_DURATION_MS = 150;
const RAISED_SCALE = 12 / 18;
const GAP = 3;

interface FieldLabelProps {
  children: string;
  color: TextColorKey;
  /** Whether the label stands above the field's text. Otherwise it lies on the empty text line. */
  isRaised: boolean;
}

/** Label that lies in an empty field like a placeholder and moves up to make room for the text. */
export function FieldLabel({ children, color, isRaised }: FieldLabelProps) {
  const progress = useSharedValue(isRaised ? 1 : 0);
  useEffect(() => {
    progress.set(withTiming(isRaised ? 1 : 0, { duration: MOVE_DURATION_MS }));
  }, [isRaised, progress]);

  // Height of a text line. It is measured, because a browser may enlarge the text.
  const lineHeight = useSharedValue(22);
  const animatedStyle = useAnimatedStyle(() => ({
    transform: [
      { translateY: -(lineHeight.get() + GAP) * progress.get() },
      { scale: 1 - (1 - RAISED_SCALE) * progress.get() },
    ],
  }));

  return (
    <Animated.View
      style={[styles.label, animatedStyle]}
      onLayout={({ nativeEvent }) => lineHeight.set(nativeEvent.layout.height)}
      pointerEvents="none"
      aria-hidden
      aria-disabled={color === 'disabled'}
    >
      <TextView fontSize="SubheadlineL" textColor={color} textAlign="Left" nativeProps={{ numberOfLines: 1 }}>
        {children}
      </TextView>
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  label: { position: 'absolute', left: 0, right: 0, bottom: 5, transformOrigin: 'left bottom' },
});
