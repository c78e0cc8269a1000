import {
  HeaderBar,
  NorvelaButton,
  NorvelaSvg,
  Spacing,
  TextView,
  type Theme,
  useTheme,
  useThemeAwareObject,
} from '@zelto/norvela';
import { useEffect } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';
import { useSelector } from 'react-redux';
import { logEvent } from '@/app/shared/analytics';
import { actionEvent, viewEvent } from '@/app/shared/analyticsEvents';
import { navigationService } from '@/app/shared/navigation';
import { BackX } from '@/components/HeaderControls';
import { useLightStatusBar } from '@/components/useLightStatusBar';
import type { RootState } from '@/store/rootReducer';
import { getPendingCredentials } from '../../services/credentials';
import { useAbandonLogin } from '../../services/useAbandonLogin';

/** Screen that tells the customer that a code for the login was sent by e-mail. */
export default function VerifyEmailCode() {
  const { t } = useTranslation();
  const { themeType } = useTheme();
  const styles = useThemeAwareObject(createStyles);
  const email = useSelector((state: RootState) => getPendingCredentials(state.login)?.username ?? '');
  const abandonLogin = useAbandonLogin();
  useLightStatusBar();
  // White in both themes.
  const textColor = themeType === 'dark' ? 'neutralDarker' : 'neutralLighter';

  useEffect(() => {
    logEvent({ ...actionEvent('view_login_confirm_email'), ...viewEvent('view_login_confirm_email') });
  }, []);

  const handleEnterCode = () => {
    logEvent(actionEvent('select_login_confirm_email_continue'));
    navigationService.navigate('VerifyEmailCodeScreen', { email });
  };

  return (
    <SafeAreaView style={styles.screen}>
      <HeaderBar right={<BackX opposite onPress={abandonLogin} />} />
      <View style={styles.content}>
        <NorvelaSvg name="IllustrationAccessMail" width={180} height={180} />
        <TextView fontType="Bold" fontSize="HeadelineM" textColor={textColor} isHeading>
          {t('email_with_code_almost_done', { email })}
        </TextView>
        <TextView fontType="Bold" fontSize="SubheadlineM" textColor={textColor}>
          {t('email_with_code_check_your_email_inbox')}
        </TextView>
      </View>
      <View style={styles.button}>
        <NorvelaButton
          buttonType="SECONDARY"
          buttonSize="LARGE"
          text={t('email_with_code_insert_the_code')}
          onPress={handleEnterCode}
          testID="btn-enter-email-code"
        />
      </View>
    </SafeAreaView>
  );
}

const createStyles = (theme: Theme) =>
  StyleSheet.create({
    screen: { flex: 1, backgroundColor: theme.bg.primary },
    content: {
      flex: 1,
      alignItems: 'center',
      justifyContent: 'center',
      gap: Spacing.space24V,
      paddingHorizontal: Spacing.space24H,
    },
    button: { paddingHorizontal: Spacing.space24H, paddingVertical: Spacing.space20V },
  });
