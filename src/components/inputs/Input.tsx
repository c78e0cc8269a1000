import { FontType, TextView, type Theme, useTheme, useThemeAwareObject } from '@zelto/norvela';
import { type ReactNode, type Ref, useState } from 'react';
import {
  type KeyboardTypeOptions,
  type ReturnKeyTypeOptions,
  type StyleProp,
  StyleSheet,
  TextInput,
  type TextInputInstance,
  type TextInputProps,
  type TextStyle,
  View,
  type ViewStyle,
} from 'react-native';
import { FieldLabel } from './FieldLabel';
import { InputExtras, type InputExtrasProps } from './InputExtras';
import { ModalPicker, type PickerOption } from './ModalPicker';
import { fillPattern } from './patternMask';
import { borderColor, labelColor } from './stateColors';
import { useOwnText } from './useOwnText';

type FieldProps = Omit<TextInputProps, 'children' | 'style' | 'onChangeText' | 'onFocus' | 'onPress'>;

/** What isn't named here goes to the text field and wins over the component's own settings. */
export interface InputProps extends FieldProps, InputExtrasProps {
  /** Where the text starts, or the whole text while the caller owns it. */
  text?: string;
  /** The caller owns the text and hands each change back. */
  handleeTextState?: boolean;
  /** Pushed into the field each time it changes to something. */
  newText?: string;
  /** Told the new text, with the characters that a mask has set. */
  onChangeTextCallbackChild?: (text: string) => void;
  label?: string;
  /** The label lies in the empty field and rises from it, else it always stands above. */
  animatedLabel?: boolean;
  /** Of a picker. */
  showLabel?: boolean;
  disabled?: boolean;
  error?: boolean;
  errorText?: string;
  errorTextStyles?: StyleProp<TextStyle>;
  success?: boolean;
  /** A tick at the end of a right text. */
  showCheck?: boolean;
  isPassword?: boolean;
  keyboard?: KeyboardTypeOptions;
  returnKey?: ReturnKeyTypeOptions;
  onFocus?: () => void;
  offFocus?: () => void;
  onPress?: () => void;
  /** "[00]{/}[00]": zeros stand for digits, the rest for itself. */
  mask?: string;
  /** Kept for their callers: the mask says it all. */
  maskType?: string;
  newTextInputMask?: boolean;
  /** A choice in place of a text. */
  picker?: boolean;
  options?: readonly PickerOption[];
  placeholderPicker?: PickerOption;
  children?: ReactNode;
  style?: StyleProp<ViewStyle>;
  textInputStyle?: StyleProp<TextStyle>;
  /** A new one gives a fresh field. */
  keyInput?: string;
  borderBottomWidth?: number;
  ref?: Ref<TextInputInstance>;
  reference?: Ref<TextInputInstance>;
}

/** The text field of the older forms. The design system's is another one. */
export function Input({
  text = '',
  handleeTextState = false,
  newText,
  onChangeTextCallbackChild,
  picker = false,
  ...rest
}: InputProps) {
  const [shown, setShown] = useOwnText({ text, isCallers: handleeTextState, newText });
  const change = (typed: string) => {
    setShown(typed);
    onChangeTextCallbackChild?.(typed);
  };
  if (!picker) return <TextField {...rest} text={text} shown={shown} change={change} />;
  return (
    <View style={rest.style}>
      <ModalPicker
        transformOptions
        options={rest.options}
        value={shown}
        selectValue={change}
        placeholder={rest.placeholderPicker}
        label={rest.label}
        showLabel={rest.showLabel}
        disabled={rest.disabled}
      />
    </View>
  );
}

interface TextFieldProps extends Omit<InputProps, 'handleeTextState' | 'newText' | 'picker'> {
  text: string;
  shown: string;
  change: (typed: string) => void;
}

function TextField({
  text,
  shown,
  change,
  label = '',
  animatedLabel = true,
  showLabel: _showLabel,
  disabled = false,
  error = false,
  errorText,
  errorTextStyles,
  success = false,
  showCheck = false,
  isPassword = false,
  keyboard = 'default',
  returnKey = 'go',
  maxLength = 128,
  onFocus,
  offFocus,
  onPress,
  mask,
  maskType: _maskType,
  newTextInputMask: _newTextInputMask,
  options: _options,
  placeholderPicker: _placeholderPicker,
  iconPaste,
  onClickPaste,
  iconResetInput,
  onClickReset,
  onPressScan,
  placeholder,
  children,
  style,
  textInputStyle,
  keyInput = 'input-default',
  borderBottomWidth = 1,
  ref,
  reference,
  testID = '',
  multiline = false,
  ...field
}: TextFieldProps) {
  const { theme, themeType } = useTheme();
  const styles = useThemeAwareObject(createStyles);
  const [isFocused, setFocused] = useState(false);
  const isRaised = !animatedLabel || isFocused || shown !== '';
  const facts = [isFocused, error, text, disabled, success] as const;
  const underline = {
    borderBottomWidth,
    borderBottomColor: theme.stroke[mask ? 'neutralLight' : borderColor(...facts)],
  };

  return (
    <View style={[styles.box, style]}>
      {multiline && label ? (
        <TextView fontSize="BodyS" textAlign="Left" textColor={labelColor(...facts)}>
          {label}
        </TextView>
      ) : null}
      <View style={[styles.row, underline]}>
        {!multiline && label ? (
          <FieldLabel color={labelColor(...facts)} isRaised={isRaised}>
            {label}
          </FieldLabel>
        ) : null}
        {children}
        <TextInput
          key={keyInput}
          ref={ref ?? reference}
          testID={mask ? `input-${label}` : testID}
          aria-label={label || placeholder}
          aria-invalid={error}
          value={shown}
          onChangeText={(typed) => change(mask ? fillPattern(mask, typed) : typed)}
          placeholder={isRaised ? placeholder : undefined}
          placeholderTextColor={theme.textColor.disabled}
          selectionColor={theme.textColor.primary}
          keyboardAppearance={themeType === 'dark' ? 'dark' : 'light'}
          autoCapitalize="none"
          editable={!disabled}
          secureTextEntry={isPassword}
          keyboardType={keyboard}
          returnKeyType={returnKey}
          maxLength={maxLength}
          multiline={multiline}
          onPress={mask ? undefined : onPress}
          onFocus={() => {
            onFocus?.();
            setFocused(true);
          }}
          onBlur={() => {
            offFocus?.();
            setFocused(false);
          }}
          {...field}
          style={[styles.field, disabled && styles.disabled, textInputStyle]}
        />
        <InputExtras
          isRight={success && showCheck && shown !== ''}
          {...{ iconPaste, onClickPaste, iconResetInput, onClickReset, onPressScan }}
        />
      </View>
      {error && errorText && shown ? (
        <View style={styles.error} pointerEvents="none" aria-live="polite">
          <TextView fontSize="BodyS" textColor="error" textAlign="Left" style={errorTextStyles}>
            {errorText}
          </TextView>
        </View>
      ) : null}
    </View>
  );
}

const createStyles = (theme: Theme) =>
  StyleSheet.create({
    box: { width: '100%' },
    row: { flexDirection: 'row', alignItems: 'flex-end', minHeight: 60 },
    field: {
      flex: 1,
      minWidth: 0,
      paddingTop: 30,
      paddingBottom: 6,
      // The underline shows the focus.
      outlineStyle: 'solid',
      outlineWidth: 0,
      paddingHorizontal: 0,
      fontFamily: FontType.Regular,
      fontSize: 16,
      color: theme.textColor.neutralDarker,
    },
    disabled: { color: theme.textColor.disabled },
    /** Over what follows: a message that comes and goes moves nothing. */
    error: { position: 'absolute', top: '100%', left: 0, right: 0, marginTop: 4 },
  });
