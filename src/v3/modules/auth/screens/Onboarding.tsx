import { NorvelaButton, NorvelaSvg, type Theme, useThemeAwareObject } from '@zelto/norvela';
import { useEffect } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';
import { useSelector } from 'react-redux';
import { logEvent } from '@/app/shared/analytics';
import { actionEvent, viewEvent } from '@/app/shared/analyticsEvents';
import { navigationService } from '@/app/shared/navigation';
import { useBackKeyOverride } from '@/components/useBackKeyOverride';
import { device } from '@/platform/device';
import { OnboardingView } from '../components/OnboardingView';
import { hasGeneratorSelector } from '../services/totpService';

/** First screen for customers who aren't logged in. It leads to the login and to the sign-up. */
export default function Onboarding() {
  const { t } = useTranslation();
  const styles = useThemeAwareObject(createStyles);
  const hasGenerator = useSelector(hasGeneratorSelector);
  useBackKeyOverride();
  useEffect(() => {
    logEvent(viewEvent('view_access'));
  }, []);

  const openScreen = (route: 'Login' | 'RegisterEmail', event: string) => {
    logEvent(actionEvent(event));
    navigationService.navigate(route);
  };

  return (
    <SafeAreaView style={styles.screen}>
      <OnboardingView
        t={t}
        version={device.getDeviceVersion()}
        testIDs={{ login: 'btn-login', register: 'btn-register' }}
        onPressLogin={() => openScreen('Login', 'select_access_login_continue')}
        onPressRegister={() => openScreen('RegisterEmail', 'select_access_signup_continue')}
      >
        {hasGenerator && (
          <NorvelaButton
            buttonType="SECONDARY"
            buttonSize="LARGE"
            text={t('check_token_generator')}
            testID="button-two-factor"
            showIcon
            icon={(size, fill) => <NorvelaSvg name="Lock" width={size} height={size} color={{ fill }} />}
            onPress={() => navigationService.navigate('TokenGenerator')}
          />
        )}
      </OnboardingView>
    </SafeAreaView>
  );
}

const createStyles = (theme: Theme) =>
  StyleSheet.create({ screen: { flex: 1, backgroundColor: theme.bg.base } });
