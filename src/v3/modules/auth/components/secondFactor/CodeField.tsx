import { NorvelaButton, NorvelaSvg, OtpInput, Spacing } from '@zelto/norvela';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { codeEntry } from '@/store/constants/security';
import { useCopyFromClipboard } from '../../services/secondFactor/useCopyFromClipboard';
import { FieldError } from '../FieldError';

export const isCodeComplete = (code: string): boolean => code.length === codeEntry.OTP_DIGITS;

interface CodeFieldProps {
  code: string;
  onChange: (code: string) => void;
  /** Whether the back end has refused the last code, which may have been cleared or replaced since. */
  isRefused: boolean;
  label: string;
  /** Called by the keyboard's return key, if it has one. */
  onSubmit?: () => void;
}

/**
 * Field for a one-time code. The code can be typed or pasted, and is pasted automatically when the customer
 * returns from another application.
 */
export function CodeField({ code, onChange, isRefused, label, onSubmit }: CodeFieldProps) {
  const { t } = useTranslation();
  const paste = useCopyFromClipboard(onChange);
  return (
    <View style={styles.box}>
      <OtpInput
        value={code}
        onChangeText={onChange}
        state={isRefused ? 'ERROR' : 'DEFAULT'}
        maxLength={codeEntry.OTP_DIGITS}
        autoFocus
        submitBehavior="submit"
        onSubmitEditing={onSubmit}
        testID="two-factor-screen-otp-input"
        accessibilityLabel={label}
      />
      {isRefused && <FieldError>{t('two_factor_error')}</FieldError>}
      <NorvelaButton
        buttonType="TEXT_LINK"
        buttonSize="LARGE"
        text={t('paste_from_clipboard')}
        showIcon
        icon={(size, fill) => <NorvelaSvg name="ContentPaste" width={size} height={size} color={{ fill }} />}
        onPress={paste}
        testID="btn-paste"
      />
    </View>
  );
}

const styles = StyleSheet.create({
  box: { width: '100%', alignItems: 'stretch', gap: Spacing.space12V },
});
