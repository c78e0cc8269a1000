import type { ReactNode } from 'react';
import { Pressable, type PressableProps, type StyleProp, type ViewStyle } from 'react-native';
import Animated, { useAnimatedStyle, useSharedValue, withSpring } from 'react-native-reanimated';

const HELD_SCALE = 0.9;
const AnimatedPressable = Animated.createAnimatedComponent(Pressable);

interface NorvelaTouchableAnimatedProps
  extends Omit<PressableProps, 'children' | 'style' | 'onPress' | 'onPressIn' | 'onPressOut' | 'disabled'> {
  children?: ReactNode;
  onPressIn?: () => void;
  onPress?: () => void;
  /** Called however the press ends. */
  onPressOut?: () => void;
  /** Blocks `onPress` and the shrinking; the other two still report. */
  disabled?: boolean;
  style?: StyleProp<ViewStyle>;
}

/** Shrinks while it is held. */
export function NorvelaTouchableAnimated({
  children,
  onPressIn,
  onPress,
  onPressOut,
  disabled = false,
  style,
  ...rest
}: NorvelaTouchableAnimatedProps) {
  const held = useSharedValue(false);
  const scale = useAnimatedStyle(() => ({
    transform: [{ scale: disabled ? 1 : withSpring(held.get() ? HELD_SCALE : 1) }],
  }));

  return (
    <AnimatedPressable
      role="button"
      aria-disabled={disabled}
      onPressIn={() => {
        held.set(true);
        onPressIn?.();
      }}
      onPress={() => {
        if (!disabled) onPress?.();
      }}
      onPressOut={() => {
        held.set(false);
        onPressOut?.();
      }}
      style={[scale, style]}
      {...rest}
    >
      {children}
    </AnimatedPressable>
  );
}
