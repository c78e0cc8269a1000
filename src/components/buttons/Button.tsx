import { FontSize, FontType, useButtonPress, useTheme } from '@zelto/norvela';
import { LinearGradient } from 'expo-linear-gradient';
import type { ReactNode } from 'react';
import {
  ActivityIndicator,
  Platform,
  Pressable,
  type StyleProp,
  StyleSheet,
  Text,
  type TextStyle,
  type ViewStyle,
} from 'react-native';
import { playHaptic } from '@/platform/haptics';
import { useSingleTap } from '../useSingleTap';
import { type ButtonVariants, getButtonColors } from './buttonLook';

export interface ButtonProps extends ButtonVariants {
  text?: string;
  /** Takes the place of the text. */
  children?: ReactNode;
  /** If it returns a promise, the button can't be pressed again until the promise has settled. */
  onPress?: () => unknown;
  disabled?: boolean;
  loading?: boolean;
  /** As wide as its content. */
  small?: boolean;
  /** Removes the rounded corners, for a button that reaches from edge to edge. */
  fullWidth?: boolean;
  gradient?: boolean;
  /** Stands before the text. */
  icon?: ReactNode;
  style?: StyleProp<ViewStyle>;
  textStyle?: StyleProp<TextStyle>;
  /** `linearGradientStyle` and `buttonStyle` are both styles of the gradient. */
  linearGradientStyle?: StyleProp<ViewStyle>;
  buttonStyle?: StyleProp<ViewStyle>;
  /** The complete test id. `testID` gets the prefix "btn-" instead. */
  id?: string;
  testID?: string;
}

/** Button of the older screens. New screens use `NorvelaButton` of the design system. */
export function Button({
  text,
  children,
  onPress,
  disabled = false,
  loading = false,
  small = false,
  fullWidth = false,
  gradient = false,
  icon,
  style,
  textStyle,
  linearGradientStyle,
  buttonStyle,
  id,
  testID,
  ...variants
}: ButtonProps) {
  const { theme } = useTheme();
  const tapOnce = useSingleTap();
  const buttonColors = getButtonColors(variants, disabled, theme);

  const pressProps = useButtonPress(loading ? undefined : text, () => {
    if (Platform.OS === 'ios') playHaptic('selection');
    return onPress?.();
  });

  const label = children ?? (
    <Text
      allowFontScaling={false}
      numberOfLines={1}
      style={[styles.text, { color: buttonColors.label }, textStyle]}
    >
      {text}
    </Text>
  );
  const content = loading ? (
    <ActivityIndicator size="small" color={buttonColors.label} accessibilityLabel={text} />
  ) : (
    label
  );
  const isActive = !disabled || loading;
  const hasGradient = gradient && !variants.opposite && isActive;

  return (
    <Pressable
      testID={id ?? `btn-${testID ?? text ?? ''}`}
      role="button"
      aria-busy={loading}
      disabled={disabled || loading}
      {...pressProps}
      onPress={() => tapOnce(pressProps.onPress)}
      style={({ pressed }) => [
        styles.button,
        { backgroundColor: buttonColors.background },
        buttonColors.border !== undefined && { borderWidth: 1, borderColor: buttonColors.border },
        fullWidth && styles.fullWidth,
        small && styles.small,
        pressed && styles.pressed,
        style,
      ]}
    >
      {hasGradient && (
        <LinearGradient
          colors={[theme.bg.primary, theme.bg.gradientMainEndLighter]}
          start={{ x: 0, y: 0.5 }}
          end={{ x: 1, y: 0.5 }}
          style={[StyleSheet.absoluteFill, linearGradientStyle, buttonStyle]}
        />
      )}
      {icon}
      {content}
    </Pressable>
  );
}

const styles = StyleSheet.create({
  button: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 8,
    width: '100%',
    minHeight: 50,
    paddingHorizontal: 20,
    borderRadius: 26,
    overflow: 'hidden',
  },
  fullWidth: { borderRadius: 0 },
  small: { width: 'auto', alignSelf: 'center', minHeight: 44 },
  pressed: { opacity: 0.7 },
  text: { fontFamily: FontType.Bold, fontSize: FontSize.BodyM, flexShrink: 1 },
});
