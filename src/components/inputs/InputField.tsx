import { FontType, getMutedColor, type Theme, useTheme, useThemeAwareObject } from '@zelto/norvela';
import { StyleSheet, TextInput } from 'react-native';
import type { InputProps } from './Input';
import { formatByPattern } from './patternMask';

interface InputFieldProps extends Omit<InputProps, 'style' | 'children'> {
  label: string;
  value: string;
  change: (text: string) => void;
  setFocused: (isFocused: boolean) => void;
}

/**
 * The platform's text field. React Native's props override ours: `keyboardType`, for example, overrides
 * `keyboard`.
 */
export function InputField({
  label,
  value,
  change,
  setFocused,
  disabled = false,
  isPassword = false,
  keyboard = 'default',
  returnKey = 'go',
  maxLength = 128,
  onFocus,
  offFocus,
  onPress,
  mask,
  // Left out of `textInputProps`, since React Native's text field doesn't know these props.
  maskType: _maskType,
  newTextInputMask: _newTextInputMask,
  showLabel: _showLabel,
  options: _options,
  placeholderPicker: _placeholderPicker,
  textInputStyle,
  keyInput = 'input-default',
  ref,
  reference,
  testID = '',
  ...textInputProps
}: InputFieldProps) {
  const { theme, themeType } = useTheme();
  const styles = useThemeAwareObject(createStyles);
  return (
    <TextInput
      allowFontScaling={false}
      key={keyInput}
      ref={ref ?? reference}
      testID={mask ? `input-${label}` : testID}
      aria-label={label || textInputProps.placeholder}
      placeholderTextColor={getMutedColor(themeType)}
      selectionColor={theme.textColor.primary}
      keyboardAppearance={themeType === 'dark' ? 'dark' : 'light'}
      autoCapitalize="none"
      editable={!disabled}
      aria-disabled={disabled}
      secureTextEntry={isPassword}
      keyboardType={keyboard}
      returnKeyType={returnKey}
      maxLength={maxLength}
      onPress={mask ? undefined : onPress}
      onFocus={() => {
        onFocus?.();
        setFocused(true);
      }}
      onBlur={() => {
        offFocus?.();
        setFocused(false);
      }}
      {...textInputProps}
      value={value}
      onChangeText={(text) => change(mask ? formatByPattern(mask, text, value) : text)}
      style={[styles.field, disabled && styles.disabled, textInputStyle]}
    />
  );
}

const createStyles = (theme: Theme) =>
  StyleSheet.create({
    field: {
      flex: 1,
      minWidth: 0,
      paddingTop: 30,
      paddingBottom: 6,
      paddingHorizontal: 0,
      // No outline, since the text cursor shows the focus.
      outlineStyle: 'solid',
      outlineWidth: 0,
      fontFamily: FontType.Regular,
      fontSize: 16,
      color: theme.textColor.neutralDarker,
    },
    disabled: { color: theme.textColor.disabled },
  });
