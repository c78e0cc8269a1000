import { memo } from 'react';
import type { ImageSourcePropType, ImageStyle, StyleProp, ViewStyle } from 'react-native';
import type { TextViewProps } from '../../text/TextView';
import type { LegacyColorName } from '../../theme/legacyPalette';
import { getColor } from '../../tokens/colors';
import { AtomButton } from './AtomButton';

export const ButtonType = {
  primary: 'primary',
  secondary: 'secondary',
  tertiary: 'tertiary',
  white: 'white',
  success: 'success',
  pending: 'pending',
} as const;
export type ButtonType = keyof typeof ButtonType;

interface ColorScheme {
  text: LegacyColorName;
  textDisabled: LegacyColorName;
  background: LegacyColorName;
  pressed: LegacyColorName;
  disabled: LegacyColorName;
}

const whiteScheme: ColorScheme = {
  text: 'Dark',
  textDisabled: 'Gray100',
  background: 'White',
  pressed: 'Light20',
  disabled: 'Gray40',
};

const schemes: Record<ButtonType, ColorScheme> = {
  primary: { text: 'White', textDisabled: 'White', background: 'Main', pressed: 'Dark', disabled: 'Gray80' },
  secondary: {
    text: 'Main',
    textDisabled: 'Gray100',
    background: 'Light20',
    pressed: 'Light40',
    disabled: 'Gray40',
  },
  white: whiteScheme,
  tertiary: whiteScheme,
  success: {
    text: 'White',
    textDisabled: 'White',
    // White text on `Success` itself wouldn't have enough contrast.
    background: 'Success20',
    pressed: 'SuccessDark',
    disabled: 'Gray80',
  },
  pending: {
    text: 'Black120',
    textDisabled: 'White',
    background: 'Gray20',
    pressed: 'Gray80',
    disabled: 'Gray80',
  },
};

export interface ButtonProps {
  text?: string;
  /** Replaces the default text properties completely, and isn't merged with them. */
  textProps?: Pick<TextViewProps, 'fontSize' | 'fontType'>;
  buttonType?: ButtonType;
  onPress?: () => void;
  disabled?: boolean;
  iconLeft?: ImageSourcePropType;
  iconStyle?: StyleProp<ImageStyle>;
  style?: StyleProp<ViewStyle>;
  testID?: string;
}

const labelDefaults = { fontSize: 'SubheadlineL', fontType: 'Bold' } as const;

/** The button of older screens, in colours that don't follow the theme. New screens use `NorvelaButton`. */
export const Button = memo(function Button({
  text,
  textProps = labelDefaults,
  buttonType = 'primary',
  onPress,
  disabled = false,
  iconLeft,
  iconStyle,
  style,
  testID,
}: ButtonProps) {
  const scheme = schemes[buttonType];
  const labelColor = disabled ? scheme.textDisabled : scheme.text;
  const getBackground = (pressed: boolean) => {
    if (disabled) return scheme.disabled;
    return pressed ? scheme.pressed : scheme.background;
  };

  return (
    <AtomButton
      testID={testID}
      buttonStyle={style}
      stylePressedColor={({ pressed }) => [{ backgroundColor: getColor(getBackground(pressed)) }, pill]}
      textProps={{ ...textProps, color: labelColor }}
      text={text}
      onPress={() => onPress?.()}
      disabled={disabled}
      iconLeft={iconLeft}
      iconStyle={[iconStyle, { tintColor: getColor(labelColor) }]}
      // The dark theme's softer white has enough contrast on violet, but not on the other colours.
      fixedBackground={() => buttonType !== 'primary'}
    />
  );
});

const pill = { flex: 1, justifyContent: 'center', borderRadius: 30 } as const;
