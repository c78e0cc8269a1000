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
import { getMaskPattern } from './patternMask';
import { borderColor, labelColor } from './stateColors';
import { useFieldText } from './useOwnText';

type FieldProps = Omit<TextInputProps, 'children' | 'style' | 'onChangeText' | 'onFocus' | 'onPress'>;

/** Props other than these are passed to the text field and override the component's own settings. */
export interface InputProps extends FieldProps, InputExtrasProps {
  /** The initial text. With `handleeTextState`, the current text. */
  text?: string;
  /** The caller controls the text and passes each change back in `text`. */
  handleeTextState?: boolean;
  /** Each new value replaces the text in the field. An empty value is ignored. */
  newText?: string;
  /** Receives the new text, with the characters that the mask has added. */
  onChangeTextCallbackChild?: (text: string) => void;
  label?: string;
  /**
   * Shows the label in the empty field like a placeholder, and moves it up to make room for the text.
   * Otherwise the label always stands above the text.
   */
  animatedLabel?: boolean;
  /** Shows the label of a picker. */
  showLabel?: boolean;
  disabled?: boolean;
  error?: boolean;
  errorText?: string;
  errorTextStyles?: TextViewProps['style'];
  success?: boolean;
  /** Shows a tick after the text if `success` is set. */
  showCheck?: boolean;
  isPassword?: boolean;
  keyboard?: KeyboardTypeOptions;
  returnKey?: ReturnKeyTypeOptions;
  onFocus?: () => void;
  offFocus?: () => void;
  onPress?: () => void;
  /** "[00]{/}[00]": zeros stand for digits, other characters for themselves. "DD/MM" works too. */
  mask?: string;
  /** Chooses a mask by the kind of text if there is no `mask`. The only kind is "datetime". */
  maskType?: string;
  /** Has no effect, since `mask` is enough. */
  newTextInputMask?: boolean;
  /** Shows a list of `options` to choose from, instead of a text field. */
  picker?: boolean;
  options?: readonly PickerOption[];
  placeholderPicker?: PickerOption;
  children?: ReactNode;
  style?: StyleProp<ViewStyle>;
  textInputStyle?: StyleProp<TextStyle>;
  /** React key of the text field: a new value mounts a new field. */
  keyInput?: string;
  borderBottomWidth?: number;
  ref?: Ref<TextInputInstance>;
  reference?: Ref<TextInputInstance>;
}

/** Text field of the older forms. New screens use the `Input` of the design system. */
export function Input({
  text = '',
  handleeTextState = false,
  newText,
  onChangeTextCallbackChild,
  picker = false,
  ...inputProps
}: InputProps) {
  const [fieldText, setFieldText] = useFieldText({ text, isControlled: handleeTextState, newText });
  const handleChange = (value: string) => {
    setFieldText(value);
    onChangeTextCallbackChild?.(value);
  };

  if (!picker) {
    const mask = getMaskPattern(inputProps.mask, inputProps.maskType);
    return (
      <TextField
        {...inputProps}
        text={text}
        mask={mask}
        change={handleChange}
        value={inputProps.value ?? fieldText}
      />
    );
  }
  return (
    <View style={inputProps.style}>
      <ModalPicker
        transformOptions
        options={inputProps.options}
        value={fieldText}
        selectValue={handleChange}
        placeholder={inputProps.placeholderPicker}
        label={inputProps.label}
        showLabel={inputProps.showLabel}
        disabled={inputProps.disabled}
      />
    </View>
  );
}

interface TextFieldProps extends Omit<InputProps, 'handleeTextState' | 'newText' | 'picker'> {
  text: string;
  /** The text that the field shows. */
  value: string;
  change: (text: string) => void;
}

/** Text field with its label above, icons at the end and the error message below. */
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
  ...fieldProps
}: TextFieldProps) {
  const { value, disabled = false, multiline = false, mask, placeholder } = fieldProps;
  const { theme } = useTheme();
  const [isFocused, setFocused] = useState(false);
  const isRaised = !animatedLabel || isFocused || value !== '';
  const fieldState = { isFocused, error, text, disabled, success };
  const color = labelColor(fieldState);
  const borderBottomColor = theme.stroke[mask ? 'neutralLight' : borderColor(fieldState)];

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
          {...fieldProps}
          label={label}
          placeholder={isRaised ? placeholder : undefined}
          aria-invalid={error}
          setFocused={setFocused}
        />
        <InputExtras
          isCheckVisible={success && showCheck && value !== ''}
          iconPaste={iconPaste}
          onClickPaste={onClickPaste}
          iconResetInput={iconResetInput}
          onClickReset={onClickReset}
          onPressScan={onPressScan}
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
  /** Lies over the content below, so that nothing moves when the message appears or disappears. */
  error: { position: 'absolute', top: '100%', left: 0, right: 0, marginTop: 4 },
});
