import { FontType, useTheme } from '@zelto/norvela';
import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, TextInput, type TextInputProps, useWindowDimensions } from 'react-native';
import { useSelector } from 'react-redux';
import { updateDigitsField } from '@/lib/core/digits';
import { clipboard } from '@/platform/clipboard';
import type { RootState } from '@/store/rootReducer';

interface OTPInputProps extends Omit<TextInputProps, 'onChangeText'> {
  /** The length of the code. */
  maxLength: number;
  /** The initial text. */
  value?: string;
  onChangeText?: (code: string) => void;
  error?: boolean;
  /** Whether a text from the clipboard may be the code. */
  validations?: (text: string) => boolean;
  /** Each time this changes to true, the code is pasted from the clipboard. */
  onClickPaste?: boolean;
}

const HORIZONTAL_MARGINS = 52;
const DIGIT_WIDTH = 12;

/** Codes that were in a field. They aren't pasted again automatically, since they may have been refused. */
const enteredCodes = new Set<string>();

/** Field for a code of fixed length. If the user returns with a code on the clipboard, it is filled in. */
export function OTPInput({
  maxLength,
  value = '',
  onChangeText,
  error = false,
  validations = () => true,
  onClickPaste = false,
  style,
  ...textInputProps
}: OTPInputProps) {
  const { t } = useTranslation();
  const { theme, themeType } = useTheme();
  const isActive = useSelector((state: RootState) => state.app.appState === 'active');
  const { width } = useWindowDimensions();
  const [code, setCode] = useState(value);

  const updateCode = (text: string) => {
    if (text.length === maxLength) enteredCodes.add(text);
    setCode(text);
    onChangeText?.(text);
  };

  const pasteCode = (text: string) => {
    if (text.length !== maxLength || !validations(text)) return;
    updateCode(text);
    // Clears the clipboard, since nothing else needs the code. Browsers allow it only to a focused page.
    clipboard.copy('').catch(() => undefined);
  };

  useClipboard({
    isEnabled: isActive,
    onText: (text) => {
      if (!enteredCodes.has(text)) pasteCode(text);
    },
  });
  useClipboard({ isEnabled: onClickPaste, isPasteRequested: true, onText: pasteCode });

  const activeBorderColor = error ? theme.textColor.error : theme.textColor.primary;
  const usualSpacing = 30 - maxLength;
  const availableSpacing = (width - HORIZONTAL_MARGINS - maxLength * DIGIT_WIDTH) / (maxLength + 1);
  const letterSpacing = Math.min(usualSpacing, availableSpacing);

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
      {...textInputProps}
      value={code}
      onChangeText={(text) => updateCode(updateDigitsField(text, code, maxLength))}
      style={[
        styles.field,
        {
          borderColor: code === '' ? theme.gray[600] : activeBorderColor,
          color: theme.textColor.primary,
          letterSpacing,
          // The same space as after the last character, so that the code is centred.
          paddingLeft: letterSpacing,
        },
        style,
      ]}
    />
  );
}

interface ClipboardOptions {
  isEnabled: boolean;
  /** The user has pressed a button to paste. */
  isPasteRequested?: boolean;
  onText: (text: string) => void;
}

/**
 * Reads the clipboard each time `isEnabled` changes to true, and passes the text to `onText` even if
 * `isEnabled` is false again by then.
 */
function useClipboard({ isEnabled, isPasteRequested = false, onText }: ClipboardOptions) {
  const isMounted = useRef(false);
  const handleText = useEffectEvent(onText);
  useEffect(() => {
    isMounted.current = true;
    return () => {
      isMounted.current = false;
    };
  }, []);
  useEffect(() => {
    if (!isEnabled) return;
    clipboard.read(isPasteRequested).then((text) => {
      if (isMounted.current) handleText(text);
    });
  }, [isEnabled, isPasteRequested]);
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
