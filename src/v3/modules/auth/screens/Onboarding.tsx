import {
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
import { Image, StyleSheet, View } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';
import { useSelector } from 'react-redux';
import { logEvent } from '@/app/shared/analytics';
import { actionEvent, viewEvent } from '@/app/shared/analyticsEvents';
import { navigationService } from '@/app/shared/navigation';
import { onboardingZeltoLogo, onboardingZeltoLogoDark } from '@/assets/bitmaps/onboarding';
import { useBackKeyOverride } from '@/components/useBackKeyOverride';
import { device } from '@/platform/device';
import { OnboardingSlides } from '../components/OnboardingSlides';
import { hasGeneratorSelector } from '../services/totpService';

/** First screen for customers who aren't logged in. It leads to the login and to the sign-up. */
export default function Onboarding() {
  const { t } = useTranslation();
  const { themeType } = useTheme();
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
      <TextView fontSize="BodyXS" textColor="neutralDark" style={styles.version}>
        {`v${device.getDeviceVersion() || '-'}`}
      </TextView>
      <Image
        source={themeType === 'dark' ? onboardingZeltoLogoDark : onboardingZeltoLogo}
        style={styles.logo}
        resizeMode="contain"
        accessibilityLabel="Zelto"
      />
      <OnboardingSlides />
      <View style={styles.buttons}>
        <NorvelaButton
          buttonType="PRIMARY"
          buttonSize="LARGE"
          text={t('login')}
          testID="btn-login"
          onPress={() => openScreen('Login', 'select_access_login_continue')}
        />
        <NorvelaButton
          buttonType="TERTIARY"
          buttonSize="LARGE"
          text={t('register')}
          testID="btn-register"
          onPress={() => openScreen('RegisterEmail', 'select_access_signup_continue')}
        />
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
      </View>
    </SafeAreaView>
  );
}

const createStyles = (theme: Theme) =>
  StyleSheet.create({
    screen: { flex: 1, alignItems: 'center', backgroundColor: theme.bg.base },
    version: { marginTop: Spacing.space12V },
    logo: { width: 140, height: 44, marginTop: Spacing.space4V },
    buttons: {
      width: '100%',
      gap: Spacing.space8V,
      paddingHorizontal: Spacing.space24H,
      paddingVertical: Spacing.space20V,
    },
  });
