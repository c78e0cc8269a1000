import { FontType, useTheme } from '@zelto/norvela';
import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, TextInput, type TextInputProps, useWindowDimensions } from 'react-native';
import { useSelector } from 'react-redux';
import { retypeDigits } from '@/lib/core/digits';
import { clipboard } from '@/platform/clipboard';
import type { RootState } from '@/store/rootReducer';

interface OTPInputProps extends Omit<TextInputProps, 'onChangeText'> {
  /** The length of the code. */
  maxLength: number;
  /** Where the text starts. */
  value?: string;
  onChangeText?: (code: string) => void;
  error?: boolean;
  /** Whether a text from the clipboard may be the code. */
  validations?: (text: string) => boolean;
  /** Each time it turns on, the code is taken from the clipboard. */
  onClickPaste?: boolean;
}

/** What a page leaves beside the box, and how wide a digit is: a long code shows whole on a narrow phone. */
const MARGINS = 52;
const DIGIT = 12;

/** Codes that have stood in a field: what was refused doesn't come back by itself from a clipboard that still holds it. */
const tried = new Set<string>();

/** A box for a code of fixed length, which it also finds on the clipboard when the user comes back with it. */
export function OTPInput({
  maxLength,
  value = '',
  onChangeText,
  error = false,
  validations = () => true,
  onClickPaste = false,
  style,
  ...field
}: OTPInputProps) {
  const { t } = useTranslation();
  const { theme, themeType } = useTheme();
  const isActive = useSelector((state: RootState) => state.app.appState === 'active');
  const [code, setCode] = useState(value);
  const change = (text: string) => {
    if (text.length === maxLength) tried.add(text);
    setCode(text);
    onChangeText?.(text);
  };

  const take = (text: string) => {
    if (text.length !== maxLength || !validations(text)) return;
    change(text);
    // Nobody else needs it. A page may only write while it has the focus.
    clipboard.copy('').catch(() => undefined);
  };
  useClipboard(isActive, false, (text) => tried.has(text) || take(text));
  useClipboard(onClickPaste, true, take);

  const frame = error ? theme.textColor.error : theme.textColor.primary;
  const { width } = useWindowDimensions();
  const room = (width - MARGINS - maxLength * DIGIT) / (maxLength + 1);
  const letterSpacing = Math.min(30 - maxLength, room);
  return (
    <TextInput
      allowFontScaling={false}
      testID="input-otp"
      aria-label={t('email_with_code_insert_the_code')}
      aria-invalid={error}
      autoComplete="one-time-code"
      textContentType="oneTimeCode"
      keyboardType="number-pad"
      keyboardAppearance={themeType === 'dark' ? 'dark' : 'light'}
      selectionColor={theme.textColor.primary}
      {...field}
      value={code}
      onChangeText={(text) => change(retypeDigits(text, code, maxLength))}
      style={[
        styles.field,
        {
          borderColor: code === '' ? theme.gray[600] : frame,
          color: theme.textColor.primary,
          letterSpacing,
          // Each character is followed by the space, the last one too.
          paddingLeft: letterSpacing,
        },
        style,
      ]}
    />
  );
}

/** Hands over what the clipboard holds each time `isOn` turns on, even if it is off again when the text arrives. */
function useClipboard(isOn: boolean, asked: boolean, onText: (text: string) => void) {
  const isShown = useRef(false);
  const handOver = useEffectEvent(onText);
  useEffect(() => {
    isShown.current = true;
    return () => {
      isShown.current = false;
    };
  }, []);
  useEffect(() => {
    if (isOn) clipboard.read(asked).then((text) => isShown.current && handOver(text));
  }, [isOn, asked]);
}

const styles = StyleSheet.create({
  field: {
    alignSelf: 'stretch',
    minHeight: 50,
    paddingVertical: 10,
    borderWidth: 1,
    outlineStyle: 'solid',
    outlineWidth: 0,
    borderRadius: 6,
    fontFamily: FontType.Regular,
    fontSize: 20,
    textAlign: 'center',
  },
});
