import { Loader, NorvelaButton, Spacing, TextView, type Theme, useThemeAwareObject } from '@zelto/norvela';
import type { ReactNode } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { ResendCode } from '@/components/identity/ResendCode';
import { Layout } from '@/components/Layout';
import { codeEntry } from '@/store/constants/security';
import type { RootState } from '@/store/rootReducer';
import type { TwoFactorMethod } from '@/store/slices/login';
import { getMethodInfo } from '../../services/secondFactor/parseMethods';
import type { useCodeEntry } from '../../services/secondFactor/useCodeEntry';
import { CodeField, isCodeComplete } from './CodeField';

interface CodePageProps {
  /** The device that the code comes from. */
  method: Pick<TwoFactorMethod, 'persistent_id' | 'method' | 'is_interactive' | 'number'>;
  /**
   * The heading, with the request to enter the code below. Without a title that request is the heading, and
   * the phone number stands below.
   */
  title?: string;
  entry: Pick<ReturnType<typeof useCodeEntry>, 'code' | 'changeCode' | 'isRefused' | 'isBusy'>;
  onContinue: () => unknown;
  /** Requests another code. Only offered if codes are sent to the device. */
  onResend: () => unknown;
  /** Shown above the button. */
  notice?: ReactNode;
  /** Shown below the button. */
  alternatives?: ReactNode;
}

/** Screen that asks for a one-time code, for any purpose. */
export function CodePage({
  method,
  title,
  entry,
  onContinue,
  onResend,
  notice,
  alternatives,
}: CodePageProps) {
  const { t } = useTranslation();
  const styles = useThemeAwareObject(createStyles);
  const unsentTo = useSelector((state: RootState) => state.login.unsentTo);

  const methodInfo = getMethodInfo(method.method);
  const instruction = t(methodInfo?.labelKey ?? 'enter_the_code_of_generator');
  const isUnsent = unsentTo !== '' && unsentTo === method.persistent_id;
  const canContinue = !entry.isBusy && isCodeComplete(entry.code);

  const handleContinue = () => (canContinue ? onContinue() : undefined);

  return (
    <View style={styles.screen}>
      <Layout
        showBack={false}
        bottomComponent={
          <View style={styles.buttons}>
            {notice}
            <NorvelaButton
              buttonType="PRIMARY"
              buttonSize="LARGE"
              text={t('continue')}
              disabled={!canContinue}
              onPress={handleContinue}
              testID="btn-two-factor-screen-continue"
            />
            {alternatives}
          </View>
        }
      >
        <TextView fontType="Bold" fontSize="HeadelineM" isHeading>
          {isUnsent ? t('two_factor_not_sent') : (title ?? instruction)}
        </TextView>
        {title && !isUnsent && (
          <TextView fontSize="SubheadlineM" textColor="neutralDark" style={styles.line}>
            {instruction}
          </TextView>
        )}
        {!title && method.number && !isUnsent && (
          <>
            <TextView fontSize="SubheadlineM" textColor="neutralDark" style={styles.line}>
              {t('two_factor_subtitle', { number: codeEntry.OTP_DIGITS }).trim()}
            </TextView>
            <TextView fontType="Bold" fontSize="SubheadlineM" textColor="neutralDark">
              {method.number}
            </TextView>
          </>
        )}
        <View style={styles.code}>
          <CodeField
            code={entry.code}
            onChange={entry.changeCode}
            isRefused={entry.isRefused}
            label={instruction}
            onSubmit={handleContinue}
          />
        </View>
        {method.is_interactive && <ResendCode onResend={onResend} isUnsent={isUnsent} />}
      </Layout>
      {entry.isBusy && <Loader />}
    </View>
  );
}

const createStyles = (theme: Theme) =>
  StyleSheet.create({
    screen: { flex: 1, backgroundColor: theme.bg.base },
    line: { marginTop: Spacing.space8V },
    code: { width: '100%', marginTop: Spacing.space24V },
    buttons: { width: '100%', gap: Spacing.space12V },
  });
