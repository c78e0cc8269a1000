import { string } from '@zelto/core-library';
import { memo, type Ref } from 'react';
import { Platform, StyleSheet, TextInput, type TextInputInstance, type TextInputProps } from 'react-native';
import { FontSize, FontType } from '../../text/typeScale';
import { getMutedColor, type StrokeKey } from '../../theme/palettes';
import { useTheme } from '../../theme/ThemeProvider';
import { useStateFromProp } from '../useStateFromProp';

/** The border's colour in each state. */
const OtpColor = {
  DEFAULT: 'neutralLight',
  ERROR: 'error',
  SUCCESS: 'success',
} as const satisfies Record<string, StrokeKey>;
export type OtpState = keyof typeof OtpColor;

const borderColors = { ...OtpColor, FOCUSED: 'primaryLight', BLURRED: 'neutralDark' } as const;
type BorderState = keyof typeof borderColors;

export interface OtpInputProps extends Omit<TextInputProps, 'onChangeText'> {
  onChangeText: (text: string) => void;
  state?: OtpState;
  ref?: Ref<TextInputInstance>;
}

export const OtpInput = memo(function OtpInput({
  value = '',
  onChangeText,
  state = 'DEFAULT',
  maxLength = 6,
  style,
  onFocus,
  onBlur,
  ...rest
}: OtpInputProps) {
  const { theme, themeType } = useTheme();
  const [text, setText] = useStateFromProp(value);
  // A new `state` is shown at once. Focus and blur replace its colours until `state` changes again.
  const [borderState, setBorderState] = useStateFromProp<BorderState>(state);
  const isError = borderState === 'ERROR';

  const handleChangeText = (input: string) => {
    // Codes in messages can contain spaces, and copied text can contain invisible characters.
    const characters = string.latinDigits(input).replace(/[\s\p{Cf}-]/gu, '');
    // When a code arrives by message, keyboards append it to what is in the field: a refused code, or the first
    // digits of this one. Only the new code is kept.
    const isCodeAppended = characters.length === text.length + maxLength && characters.startsWith(text);
    const code = isCodeAppended ? characters.slice(text.length) : characters;

    // A code that is too long isn't truncated, because that would turn it into a different code.
    const isTooLong = code.length > maxLength;
    if (/\D/.test(code) || isTooLong) return;
    setText(code);
    onChangeText(code);
  };

  return (
    <TextInput
      allowFontScaling={false}
      value={text}
      placeholder="------"
      placeholderTextColor={getMutedColor(themeType)}
      keyboardType="number-pad"
      autoComplete="one-time-code"
      underlineColorAndroid="transparent"
      aria-invalid={isError}
      {...rest}
      style={[
        style,
        styles.field,
        {
          color: isError ? theme.textColor.error : theme.textColor.neutralDark,
          borderColor: theme.stroke[borderColors[borderState]],
        },
      ]}
      onChangeText={handleChangeText}
      onFocus={(event) => {
        setBorderState('FOCUSED');
        onFocus?.(event);
      }}
      onBlur={(event) => {
        setBorderState('BLURRED');
        onBlur?.(event);
      }}
    />
  );
});

const LETTER_SPACING = 20;

const styles = StyleSheet.create({
  field: {
    height: 58,
    borderWidth: 1.5,
    borderRadius: 8,
    fontFamily: FontType.Bold,
    fontSize: FontSize.HeadelineM,
    fontWeight: '500',
    lineHeight: 24,
    letterSpacing: LETTER_SPACING,
    textAlign: 'center',
    // Letter spacing is also added after the last digit, so the same space before the first digit centres the
    // code. Android puts half of the spacing on each side and needs no padding.
    paddingLeft: Platform.OS === 'android' ? 0 : LETTER_SPACING,
  },
});
