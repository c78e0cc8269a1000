import { HeaderBar, NorvelaButton, NorvelaSvg, Spacing, TextView, useTheme } from '@zelto/norvela';
import { useEffect, useState } from 'react';
import { Keyboard, StyleSheet, View } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';
import { host } from '@/api/host';
import { logEvent } from '@/app/shared/analytics';
import { BackX } from '../HeaderControls';
import { SELECT_SIGNUP_VERIFY_EMAIL_CONTINUE, SELECT_SIGNUP_VERIFY_EMAIL_NO_RECEIVE } from './identityEvents';

/** How long the user must wait before asking for another e-mail. */
const RESEND_WAIT_MS = 30_000;

interface EmailSentProps {
  email: string;
  t: (key: string) => string;
  subtitle?: string;
  onTouchOpenMail?: () => void;
  /** Shows a button that asks for another e-mail. */
  resend?: boolean;
  onPressResend?: () => unknown;
  onBackPress?: () => void;
}

/** Screen that says that an e-mail was sent, with a button that opens the mail application. */
export function EmailSent({
  email,
  t,
  subtitle = '',
  onTouchOpenMail,
  resend = false,
  onPressResend,
  onBackPress,
}: EmailSentProps) {
  const { theme } = useTheme();
  const [isWaiting, setWaiting] = useState(false);

  useEffect(() => {
    Keyboard.dismiss();
    if (!isWaiting) return;
    const timer = setTimeout(() => setWaiting(false), RESEND_WAIT_MS);
    return () => clearTimeout(timer);
  }, [isWaiting]);

  const handleOpenMail = () => {
    logEvent(SELECT_SIGNUP_VERIFY_EMAIL_CONTINUE);
    onTouchOpenMail?.();
    host.openMailApps();
  };
  const handleResend = () => {
    setWaiting(true);
    logEvent(SELECT_SIGNUP_VERIFY_EMAIL_NO_RECEIVE);
    return onPressResend?.();
  };

  return (
    <SafeAreaView style={[styles.screen, { backgroundColor: theme.bg.base }]}>
      <HeaderBar right={<BackX onPress={() => onBackPress?.()} />} />
      <View style={styles.message}>
        <NorvelaSvg name="IllustrationAccessMail" width={150} height={150} />
        <TextView isHeading>{subtitle}</TextView>
        <TextView>{email}</TextView>
      </View>
      <View style={styles.buttons}>
        <NorvelaButton
          buttonType="PRIMARY"
          buttonSize="LARGE"
          text={t('go_to_email')}
          testID="go-to-email"
          onPress={handleOpenMail}
        />
        {resend && (
          <NorvelaButton
            buttonType="SECONDARY"
            buttonSize="LARGE"
            text={t('i_did_not_receive_the_email')}
            testID="resend-email"
            disabled={isWaiting}
            onPress={handleResend}
          />
        )}
      </View>
    </SafeAreaView>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, alignItems: 'center', paddingBottom: Spacing.space24V },
  message: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    gap: Spacing.space16V,
    paddingHorizontal: Spacing.space24H,
  },
  buttons: { width: '90%', gap: Spacing.space12V },
});
