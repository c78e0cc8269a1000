import { TextView, type TextViewProps, useTheme } from '@zelto/norvela';
import { type ReactNode, type Ref, useState } from 'react';
import {
  type KeyboardTypeOptions,
  type ReturnKeyTypeOptions,
  type StyleProp,
  StyleSheet,
  type TextInputInstance,
  type TextInputProps,
  type TextStyle,
  View,
  type ViewStyle,
} from 'react-native';
import { FieldLabel } from './FieldLabel';
import { InputExtras, type InputExtrasProps } from './InputExtras';
import { InputField } from './InputField';
import { ModalPicker, type PickerOption } from './ModalPicker';
import { patternOf } from './patternMask';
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
  errorTextStyles?: TextViewProps['style'];
  success?: boolean;
  /** A tick at the end of a right text. */
  showCheck?: boolean;
  isPassword?: boolean;
  keyboard?: KeyboardTypeOptions;
  returnKey?: ReturnKeyTypeOptions;
  onFocus?: () => void;
  offFocus?: () => void;
  onPress?: () => void;
  /** "[00]{/}[00]": zeros stand for digits, the rest for itself. A format such as "DD/MM" does as well. */
  mask?: string;
  /** What is typed, in place of a mask: "datetime". */
  maskType?: string;
  /** Kept for its callers: the mask says it all. */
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
  if (!picker) {
    const mask = patternOf(rest.mask, rest.maskType);
    return <TextField {...rest} {...{ text, mask, change }} value={rest.value ?? shown} />;
  }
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
  /** The text as it is drawn. */
  value: string;
  change: (typed: string) => void;
}

/** The label over the line, what stands on the line, the error under it. */
function TextField({
  text,
  label = '',
  animatedLabel = true,
  error = false,
  errorText,
  errorTextStyles,
  success = false,
  showCheck = false,
  iconPaste,
  onClickPaste,
  iconResetInput,
  onClickReset,
  onPressScan,
  children,
  style,
  borderBottomWidth = 1,
  ...field
}: TextFieldProps) {
  const { value, disabled = false, multiline = false, mask, placeholder } = field;
  const { theme } = useTheme();
  const [isFocused, setFocused] = useState(false);
  const isRaised = !animatedLabel || isFocused || value !== '';
  const facts = [isFocused, error, text, disabled, success] as const;
  const color = labelColor(...facts);
  const borderBottomColor = theme.stroke[mask ? 'neutralLight' : borderColor(...facts)];

  return (
    <View style={[styles.box, style]}>
      {multiline && (
        <TextView fontSize="BodyS" textAlign="Left" textColor={color}>
          {label}
        </TextView>
      )}
      <View style={[styles.row, { borderBottomWidth, borderBottomColor }]}>
        {!multiline && (
          <FieldLabel color={color} isRaised={isRaised}>
            {label}
          </FieldLabel>
        )}
        {children}
        <InputField
          {...field}
          label={label}
          placeholder={isRaised ? placeholder : undefined}
          aria-invalid={error}
          setFocused={setFocused}
        />
        <InputExtras
          isRight={success && showCheck && value !== ''}
          {...{ iconPaste, onClickPaste, iconResetInput, onClickReset, onPressScan }}
        />
      </View>
      {error && errorText && value ? (
        <View style={styles.error} pointerEvents="none">
          <TextView
            fontSize="BodyS"
            textColor="error"
            textAlign="Left"
            style={errorTextStyles}
            nativeProps={{ accessibilityLiveRegion: 'polite' }}
          >
            {errorText}
          </TextView>
        </View>
      ) : null}
    </View>
  );
}

const styles = StyleSheet.create({
  box: { width: '100%' },
  row: { flexDirection: 'row', alignItems: 'flex-end', minHeight: 60 },
  /** Over what follows: a message that comes and goes moves nothing. */
  error: { position: 'absolute', top: '100%', left: 0, right: 0, marginTop: 4 },
});
