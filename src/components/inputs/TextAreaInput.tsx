import {
  FontSize,
  FontType,
  silentLabel,
  TextView,
  type TextViewProps,
  type Theme,
  useTheme,
  useThemeAwareObject,
} from '@zelto/norvela';
import { type ReactNode, type Ref, useRef, useState } from 'react';
import {
  Image,
  Pressable,
  type StyleProp,
  StyleSheet,
  TextInput,
  type TextInputInstance,
  type TextInputProps,
  type TextStyle,
  View,
  type ViewStyle,
} from 'react-native';
import { imageInputOk } from '@/assets/bitmaps/icons';
import { borderColor, labelColor } from './stateColors';

type FieldProps = Omit<TextInputProps, 'children' | 'style' | 'onChangeText' | 'value'>;

interface TextAreaInputProps extends FieldProps {
  text?: string;
  /** Receives each change, which the caller passes back in `text`. */
  setText?: (text: string) => void;
  label?: string;
  disabled?: boolean;
  error?: boolean;
  errorText?: string;
  errorTextStyles?: TextViewProps['style'];
  success?: boolean;
  showCheck?: boolean;
  children?: ReactNode;
  style?: StyleProp<ViewStyle>;
  textInputStyle?: StyleProp<TextStyle>;
  ref?: Ref<TextInputInstance>;
  reference?: Ref<TextInputInstance>;
}

/** A box for several lines. On phones it grows with its text. */
export function TextAreaInput({
  text = '',
  setText,
  label = '',
  disabled = false,
  error = false,
  errorText,
  errorTextStyles,
  success = false,
  showCheck = false,
  children,
  style,
  textInputStyle,
  ref,
  reference,
  testID,
  ...textInputProps
}: TextAreaInputProps) {
  const { theme, themeType } = useTheme();
  const styles = useThemeAwareObject(createStyles);
  const inputRef = useRef<TextInputInstance>(null);
  const [isFocused, setFocused] = useState(false);
  const fieldState = { isFocused, error, text, disabled, success };

  return (
    <View style={[styles.area, style]}>
      <TextView
        fontSize="BodyS"
        textAlign="Left"
        textColor={labelColor(fieldState)}
        nativeProps={silentLabel}
      >
        {label}
      </TextView>
      {children}
      <Pressable
        accessible={false}
        tabIndex={-1}
        onPress={() => inputRef.current?.focus()}
        style={[styles.box, { borderColor: theme.stroke[borderColor(fieldState)] }]}
      >
        <TextInput
          allowFontScaling={false}
          testID={testID}
          aria-label={label}
          aria-invalid={error}
          value={text}
          onChangeText={setText}
          multiline
          scrollEnabled={false}
          autoCapitalize="none"
          editable={!disabled}
          aria-disabled={disabled}
          selectionColor={theme.textColor.primary}
          keyboardAppearance={themeType === 'dark' ? 'dark' : 'light'}
          {...textInputProps}
          ref={(input) => {
            inputRef.current = input;
            return assignRef(ref ?? reference, input);
          }}
          onFocus={(event) => {
            setFocused(true);
            textInputProps.onFocus?.(event);
          }}
          onBlur={(event) => {
            setFocused(false);
            textInputProps.onBlur?.(event);
          }}
          style={[styles.field, disabled && styles.disabled, textInputStyle]}
        />
        {success && showCheck && text !== '' && <Image source={imageInputOk} alt="" style={styles.check} />}
      </Pressable>
      {error && errorText && text !== '' ? (
        <TextView fontSize="BodyS" textColor="error" textAlign="Left" style={errorTextStyles}>
          {errorText}
        </TextView>
      ) : null}
    </View>
  );
}

/** Sets the caller's ref. Returns the clean-up function of a callback ref. */
function assignRef(ref: Ref<TextInputInstance> | undefined, input: TextInputInstance | null) {
  if (typeof ref === 'function') return ref(input);
  if (ref) ref.current = input;
}

const createStyles = (theme: Theme) =>
  StyleSheet.create({
    area: { width: '100%', gap: 7 },
    box: { flexDirection: 'row', minHeight: 100, padding: 12, borderWidth: 1, borderRadius: 10 },
    field: {
      flex: 1,
      minWidth: 0,
      padding: 0,
      outlineStyle: 'solid',
      outlineWidth: 0,
      textAlignVertical: 'top',
      fontFamily: FontType.Regular,
      fontSize: FontSize.SubheadlineM,
      color: theme.textColor.neutralDarker,
    },
    disabled: { color: theme.textColor.disabled },
    check: { width: 18, height: 18 },
  });
