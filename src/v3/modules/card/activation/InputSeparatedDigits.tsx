import { FontType, type Theme, useThemeAwareObject } from '@zelto/norvela';
import { type ComponentRef, useRef, useState } from 'react';
import { useTranslation } from 'react-i18next';
import {
  Keyboard,
  type StyleProp,
  StyleSheet,
  TextInput,
  type TextStyle,
  useWindowDimensions,
  View,
  type ViewStyle,
} from 'react-native';
import { stripSeparators } from '@/lib/core/digits';

const MARGINS = 40;

interface InputSeparatedDigitsProps {
  digits: number;
  autoFocus?: boolean;
  error?: boolean;
  /** Called with the whole code each time the last empty box is filled. */
  onCodeFilled?: (code: string) => void;
  onChangeCode?: (code: string) => void;
  containerStyle?: StyleProp<ViewStyle>;
  inputStyle?: StyleProp<TextStyle>;
  /** Width of the row divided by the width of all its boxes. */
  ratioSpacing?: number;
}

/** A row of boxes, one for each digit. */
export function InputSeparatedDigits({
  digits,
  autoFocus = false,
  error = false,
  onCodeFilled,
  onChangeCode,
  containerStyle,
  inputStyle,
  ratioSpacing = 1.8,
}: InputSeparatedDigitsProps) {
  const { t } = useTranslation();
  const themedStyles = useThemeAwareObject(createStyles);
  const { width: windowWidth } = useWindowDimensions();
  const [width, setWidth] = useState(windowWidth - MARGINS);
  const [cells, setCells] = useState(() => Array<string>(digits).fill(''));
  const [focused, setFocused] = useState<number>();
  const inputs = useRef<(ComponentRef<typeof TextInput> | null)[]>([]);
  const side = width / (digits * ratioSpacing);

  const fill = (index: number, digit: string) => {
    const next = cells.map((cell, at) => (at === index ? digit : cell));
    const code = next.join('');
    setCells(next);
    onChangeCode?.(code);
    return { next, code };
  };
  const handleInput = (index: number, text: string) => {
    const pasted = stripSeparators(text);
    if (pasted.length === digits && !/\D/.test(pasted)) {
      setCells([...pasted]);
      onChangeCode?.(pasted);
      onCodeFilled?.(pasted);
      return;
    }
    // Browsers on Android don't report which key was pressed, so the text shows that a digit was deleted.
    if (text === '') fill(index, '');
    if (!/^\d$/.test(pasted)) return;
    const { next, code } = fill(index, pasted);
    const isFilled = code.length === digits;
    const isLast = index === digits - 1;
    if (!isLast) inputs.current[index + 1]?.focus();
    else if (isFilled) Keyboard.dismiss();
    else inputs.current[next.indexOf('')]?.focus();
    if (isFilled) onCodeFilled?.(code);
  };
  const erase = (index: number) => {
    const wasEmpty = cells[index] === '';
    fill(index, '');
    if (wasEmpty && index > 0) inputs.current[index - 1]?.focus();
  };

  return (
    <View
      style={[styles.row, containerStyle]}
      onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width)}
    >
      {cells.map((cell, index) => (
        <TextInput
          // biome-ignore lint/suspicious/noArrayIndexKey: a box is identified by its position.
          key={index}
          ref={(input) => {
            inputs.current[index] = input;
          }}
          allowFontScaling={false}
          accessibilityLabel={`${t('number')} ${index + 1}`}
          aria-invalid={error}
          autoFocus={autoFocus && index === 0}
          value={cell}
          keyboardType="number-pad"
          onFocus={() => setFocused(index)}
          onBlur={() => setFocused(undefined)}
          onChangeText={(text) => handleInput(index, text)}
          onKeyPress={({ nativeEvent }) => nativeEvent.key === 'Backspace' && erase(index)}
          style={[
            themedStyles.box,
            { width: side, height: side, fontSize: side * 0.66 },
            focused === index && themedStyles.focused,
            error && themedStyles.error,
            inputStyle,
          ]}
        />
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { width: '100%', flexDirection: 'row', alignItems: 'center', justifyContent: 'space-evenly' },
});

const createStyles = (theme: Theme) =>
  StyleSheet.create({
    box: {
      padding: 0,
      textAlign: 'center',
      borderWidth: 1,
      borderRadius: 8,
      borderColor: theme.stroke.neutralLight,
      fontFamily: FontType.Bold,
      color: theme.textColor.neutralDarker,
      backgroundColor: theme.bg.neutralLightest,
    },
    focused: { borderWidth: 1.5, borderColor: theme.stroke.primary },
    error: { borderWidth: 1.5, borderColor: theme.stroke.error },
  });
