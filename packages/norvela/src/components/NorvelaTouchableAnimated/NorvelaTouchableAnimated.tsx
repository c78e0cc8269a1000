import type { ReactNode } from 'react';
import { Pressable, type PressableProps, type StyleProp, type ViewStyle } from 'react-native';
import Animated, { useAnimatedStyle, useSharedValue, withSpring } from 'react-native-reanimated';

const PRESSED_SCALE = 0.9;
const AnimatedPressable = Animated.createAnimatedComponent(Pressable);

interface NorvelaTouchableAnimatedProps
  extends Omit<PressableProps, 'children' | 'style' | 'onPress' | 'onPressIn' | 'onPressOut' | 'disabled'> {
  children?: ReactNode;
  onPressIn?: () => void;
  onPress?: () => void;
  /** Called at the end of every press, even if the press is cancelled. */
  onPressOut?: () => void;
  /** Blocks `onPress` and the animation. `onPressIn` and `onPressOut` are still called. */
  disabled?: boolean;
  style?: StyleProp<ViewStyle>;
}

/** Button that shrinks while it is pressed. */
export function NorvelaTouchableAnimated({
  children,
  onPressIn,
  onPress,
  onPressOut,
  disabled = false,
  style,
  ...rest
}: NorvelaTouchableAnimatedProps) {
  const isPressed = useSharedValue(false);
  const scaleStyle = useAnimatedStyle(() => ({
    transform: [{ scale: disabled ? 1 : withSpring(isPressed.get() ? PRESSED_SCALE : 1) }],
  }));

  return (
    <AnimatedPressable
      role="button"
      aria-disabled={disabled}
      onPressIn={() => {
        isPressed.set(true);
        onPressIn?.();
      }}
      onPress={() => {
        if (!disabled) onPress?.();
      }}
      onPressOut={() => {
        isPressed.set(false);
        onPressOut?.();
      }}
      style={[scaleStyle, style]}
      {...rest}
    >
      {children}
    </AnimatedPressable>
  );
}
