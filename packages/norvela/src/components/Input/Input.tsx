import { type ReactNode, type Ref, useState } from 'react';
import {
  type StyleProp,
  StyleSheet,
  TextInput,
  type TextInputInstance,
  type TextInputProps,
  View,
  type ViewStyle,
} from 'react-native';
import type { NorvelaSvgName } from '../../icons/NorvelaSvg';
import { useLabel } from '../../labels';
import { silentLabel, TextView, type TextViewProps } from '../../text/TextView';
import { FontType } from '../../text/typeScale';
import { getMutedColor, type TextColorKey, type Theme } from '../../theme/palettes';
import { useTheme, useThemeAwareObject } from '../../theme/ThemeProvider';
import { Spacing } from '../../tokens/spacing';
import type { InputStageConfig, InputStateType } from './inputStates';
import { PressableIcon } from './PressableIcon';

export interface InputFieldProps extends Omit<TextInputProps, 'onChangeText'> {
  /** "Trade" shows `leftComponent` and `rightComponent` around the field instead of the icon. */
  type?: 'Default' | 'Trade';
  leftComponent?: ReactNode;
  rightComponent?: ReactNode;
  ref?: Ref<TextInputInstance>;
}

export interface InputProps {
  label?: ReactNode;
  textLabelProps?: Partial<TextViewProps>;
  /** `text` is shown below the field, but only in the state "Error". */
  inputState?: { type?: InputStateType; text?: string };
  textInputProps?: InputFieldProps;
  onChangeText?: (text: string) => void;
  disabled?: boolean;
  /** Replaces the icon of the state. */
  icon?: NorvelaSvgName;
  /** Colour of the icon in the state "Default". */
  iconColor?: TextColorKey;
  iconSize?: number;
  enabledIconPressable?: boolean;
  onPressIcon?: () => void;
  iconTestID?: string;
  /** Whether there is an icon at the end of the field. */
  checkPass?: boolean;
  testID?: string;
  accessibilityLabel?: string;
  style?: StyleProp<ViewStyle>;
}

/** Colours of the underline and the cursor. */
const stateColors: Partial<Record<InputStateType, TextColorKey>> = { Error: 'error', Success: 'success' };

export function Input({
  label,
  textLabelProps,
  inputState,
  textInputProps = {},
  onChangeText,
  disabled = false,
  icon,
  iconColor = 'disabled',
  iconSize = 18,
  enabledIconPressable = false,
  onPressIcon,
  iconTestID,
  checkPass = true,
  testID,
  accessibilityLabel,
  style,
}: InputProps) {
  const { theme, themeType } = useTheme();
  const getLabel = useLabel();
  const styles = useThemeAwareObject(createStyles);
  const state = inputState?.type ?? 'Default';
  const isPassword = state === 'Password';

  const [focusColor, setFocusColor] = useState<TextColorKey>('disabled');
  const [isTextHidden, setTextHidden] = useState(isPassword);
  if (disabled && focusColor !== 'disabled') setFocusColor('disabled');

  const {
    type,
    leftComponent,
    rightComponent,
    onFocus,
    onBlur,
    style: fieldStyle,
    ...fieldProps
  } = textInputProps;
  const isTrade = type === 'Trade';
  const errorMessage = state === 'Error' ? inputState?.text : undefined;
  const underlineColor = theme.textColor[stateColors[state] ?? focusColor];
  const fieldLabel = accessibilityLabel ?? (typeof label === 'string' ? label : undefined);

  const iconConfig: InputStageConfig = {
    Error: { color: 'error', icon: icon ?? 'Error' },
    Success: { color: 'success', icon: icon ?? 'Success' },
    Default: { color: iconColor, icon },
    Password: { color: 'primary', icon: icon ?? (isTextHidden ? 'EyeCrossed' : 'Eye') },
  };

  const handlePressIcon = () => {
    if (isPassword) setTextHidden(!isTextHidden);
    onPressIcon?.();
  };

  return (
    <View style={style}>
      <View style={[styles.underlined, { borderBottomColor: underlineColor }]}>
        <TextView
          fontSize="BodyS"
          textAlign="Left"
          textColor="neutralLight"
          nativeProps={label === fieldLabel ? silentLabel : undefined}
          {...textLabelProps}
        >
          {label}
        </TextView>
        <View style={styles.row}>
          {isTrade && leftComponent}
          <TextInput
            allowFontScaling={false}
            placeholderTextColor={getMutedColor(themeType)}
            aria-invalid={state === 'Error'}
            {...fieldProps}
            // While a password is visible, keyboards would autocorrect it and browsers would send it to a
            // spelling check, as they do with any text. With another `keyboardType`, an iPhone would also
            // type curly quotes into a visible password but straight ones into a hidden one, and the two
            // wouldn't match at the next login.
            {...(isPassword && { autoCorrect: false, spellCheck: false, keyboardType: 'ascii-capable' })}
            style={[styles.field, fieldStyle]}
            editable={!disabled}
            onFocus={(event) => {
              if (!disabled) setFocusColor('primary');
              onFocus?.(event);
            }}
            onBlur={(event) => {
              if (!disabled) setFocusColor('neutralLight');
              onBlur?.(event);
            }}
            onChangeText={onChangeText}
            autoCapitalize="none"
            secureTextEntry={isTextHidden}
            testID={testID}
            keyboardAppearance={themeType === 'dark' ? 'dark' : 'light'}
            accessibilityLabel={fieldLabel}
            selectionColor={theme.textColor[stateColors[state] ?? 'primary']}
          />
          {isTrade && rightComponent}
          {!isTrade && checkPass && (
            <PressableIcon
              testID={iconTestID}
              inputStageConfig={iconConfig}
              inputState={state}
              handlePressIcon={isPassword || onPressIcon ? handlePressIcon : undefined}
              disabled={disabled}
              enabledIconPressable={enabledIconPressable}
              iconSize={iconSize}
              {...(isPassword && { 'aria-label': getLabel(isTextHidden ? 'showPassword' : 'hidePassword') })}
            />
          )}
        </View>
      </View>
      {errorMessage ? (
        <TextView
          fontSize="BodyS"
          textAlign="Left"
          textColor="error"
          style={styles.message}
          nativeProps={{ accessibilityLiveRegion: 'polite' }}
        >
          {errorMessage}
        </TextView>
      ) : null}
    </View>
  );
}

const createStyles = (theme: Theme) =>
  StyleSheet.create({
    underlined: { borderBottomWidth: 1, alignItems: 'flex-start' },
    row: { alignSelf: 'stretch', flexDirection: 'row', alignItems: 'center' },
    field: {
      flex: 1,
      // Browsers give a text field a default width, below which it couldn't shrink.
      minWidth: 0,
      paddingTop: Spacing.space4V,
      paddingBottom: Spacing.space8V,
      paddingLeft: 0,
      fontSize: 16,
      fontFamily: FontType.Regular,
      color: theme.textColor.neutralDark,
    },
    message: { marginTop: Spacing.space8V },
  });
