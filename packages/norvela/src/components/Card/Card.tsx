import { LinearGradient } from 'expo-linear-gradient';
import type { ReactNode } from 'react';
import {
  type StyleProp,
  StyleSheet,
  TouchableOpacity,
  type TouchableOpacityProps,
  View,
  type ViewStyle,
} from 'react-native';
import type { Theme } from '../../theme/palettes';
import { useTheme, useThemeAwareObject } from '../../theme/ThemeProvider';
import { type BorderRadiusOption, getBorderRadius } from '../../tokens/spacing';

export const CardType = {
  Default: 'Default',
  Loud: 'Loud',
  Info: 'Info',
  Error: 'Error',
  Success: 'Success',
  Pending: 'Pending',
  Warning: 'Warning',
} as const;
export type CardType = keyof typeof CardType;

/**
 * Opacity of the gradient's light end, as two hex digits. It is low because white text must stay readable on
 * the whole card.
 */
const GRADIENT_ALPHA = '52';
const GRADIENT_DIRECTION = { start: { x: 1, y: 0 }, end: { x: 0, y: 1 } };

export interface CardProps extends Omit<TouchableOpacityProps, 'style' | 'disabled' | 'activeOpacity'> {
  children?: ReactNode;
  /** "Loud" is the violet gradient; every other type looks like "Default". */
  cardType?: CardType;
  borderRadius?: BorderRadiusOption;
  disabledOnPress?: boolean;
  /** Opacity of the content while it is pressed. */
  opacity?: number;
  shadowDisabled?: boolean;
  style?: StyleProp<ViewStyle>;
}

export function Card({
  children,
  cardType = 'Default',
  borderRadius = 'Large',
  onPress,
  disabledOnPress = false,
  opacity,
  shadowDisabled = false,
  style,
  ...rest
}: CardProps) {
  const { theme, themeType } = useTheme();
  const styles = useThemeAwareObject(createStyles);
  const radiusStyle = { borderRadius: getBorderRadius(borderRadius) };
  const shadowStyle = !shadowDisabled && styles.shadows;
  // A card that cannot be pressed is no button for a screen reader or the keyboard either.
  const isPressable = onPress && !disabledOnPress;
  const touchableProps = { accessibilityRole: 'button', onPress, activeOpacity: opacity } as const;

  if (cardType === 'Loud') {
    const { gradientMainStart, gradientMainEndLighter, neutralDarker } = theme.bg;
    const loudStyle = {
      backgroundColor: gradientMainStart,
      shadowColor: themeType === 'dark' ? undefined : neutralDarker,
    };
    return (
      <LinearGradient
        colors={[`${gradientMainEndLighter}${GRADIENT_ALPHA}`, `${gradientMainEndLighter}00`]}
        {...GRADIENT_DIRECTION}
        style={[styles.container, style, radiusStyle, loudStyle, shadowStyle]}
        {...rest}
      >
        {isPressable ? <TouchableOpacity {...touchableProps}>{children}</TouchableOpacity> : children}
      </LinearGradient>
    );
  }

  const cardStyle = [styles.container, radiusStyle, shadowStyle, style];
  return isPressable ? (
    <TouchableOpacity {...touchableProps} style={cardStyle} {...rest}>
      {children}
    </TouchableOpacity>
  ) : (
    <View style={cardStyle} {...rest}>
      {children}
    </View>
  );
}

const createStyles = (theme: Theme) =>
  StyleSheet.create({
    container: { padding: 20, backgroundColor: theme.bg.neutralLightest },
    shadows: {
      elevation: 1.5,
      shadowOffset: { width: 0, height: 1 },
      shadowOpacity: 0.03,
      shadowRadius: 6,
    },
  });
