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

/** Subtracted from the width of the screen to estimate that of the row, until its layout is measured. */
const SCREEN_MARGINS = 40;

interface InputSeparatedDigitsProps {
  digits: number;
  autoFocus?: boolean;
  error?: boolean;
  /** Called with the whole code when a digit is entered and no box is empty. */
  onCodeFilled?: (code: string) => void;
  onChangeCode?: (code: string) => void;
  containerStyle?: StyleProp<ViewStyle>;
  inputStyle?: StyleProp<TextStyle>;
  /** Width of the row divided by the width of all its boxes. */
  ratioSpacing?: number;
}

/** Field for a code, with a box for each digit. A pasted code fills all boxes. */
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
  const [width, setWidth] = useState(windowWidth - SCREEN_MARGINS);
  const [cells, setCells] = useState(() => Array<string>(digits).fill(''));
  const [focusedIndex, setFocusedIndex] = useState<number>();
  const inputs = useRef<(ComponentRef<typeof TextInput> | null)[]>([]);
  const boxSize = width / (digits * ratioSpacing);

  const updateCell = (index: number, digit: string) => {
    const newCells = cells.map((cell, cellIndex) => (cellIndex === index ? digit : cell));
    const code = newCells.join('');
    setCells(newCells);
    onChangeCode?.(code);
    return { newCells, code };
  };

  const handleInput = (index: number, text: string) => {
    const enteredDigits = stripSeparators(text);
    const isWholeCode = enteredDigits.length === digits && !/\D/.test(enteredDigits);
    if (isWholeCode) {
      setCells([...enteredDigits]);
      onChangeCode?.(enteredDigits);
      onCodeFilled?.(enteredDigits);
      return;
    }

    // Browsers on Android don't report which key was pressed, so an empty text is the only sign of a deleted
    // digit.
    if (text === '') updateCell(index, '');
    const isDigit = /^\d$/.test(enteredDigits);
    if (!isDigit) return;

    const { newCells, code } = updateCell(index, enteredDigits);
    const isFilled = code.length === digits;
    const isLast = index === digits - 1;
    if (!isLast) inputs.current[index + 1]?.focus();
    else if (isFilled) Keyboard.dismiss();
    else inputs.current[newCells.indexOf('')]?.focus();
    if (isFilled) onCodeFilled?.(code);
  };

  /** Empties the box. In an empty box, Backspace moves on to the previous one. */
  const handleBackspace = (index: number) => {
    const isEmpty = cells[index] === '';
    updateCell(index, '');
    if (isEmpty && index > 0) inputs.current[index - 1]?.focus();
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
          onFocus={() => setFocusedIndex(index)}
          onBlur={() => setFocusedIndex(undefined)}
          onChangeText={(text) => handleInput(index, text)}
          onKeyPress={({ nativeEvent }) => nativeEvent.key === 'Backspace' && handleBackspace(index)}
          style={[
            themedStyles.box,
            { width: boxSize, height: boxSize, fontSize: boxSize * 0.66 },
            focusedIndex === index && themedStyles.focused,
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
