import { NorvelaButton, NorvelaSvg, Spacing, TextView, useTheme } from '@zelto/norvela';
import { useEffect } from 'react';
import { useTranslation } from 'react-i18next';
import { Image, StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { logEvent } from '@/app/shared/analytics';
import { actionEvent, viewEvent } from '@/app/shared/analyticsEvents';
import { navigationService } from '@/app/shared/navigation';
import { onboardingZeltoLogo, onboardingZeltoLogoDark } from '@/assets/bitmaps/onboarding';
import { Layout } from '@/components/Layout';
import { useSwallowedBack } from '@/components/useSwallowedBack';
import { device } from '@/platform/device';
import type { RootState } from '@/store/rootReducer';
import { OnboardingSlides } from '../components/OnboardingSlides';
import { totpService } from '../services/totpService';

export default function Onboarding() {
  const { t } = useTranslation();
  const { themeType } = useTheme();
  const hasGenerator = useSelector(({ totp, keychain }: RootState) =>
    Boolean(totpService.getGenerator(totp, keychain, null, false)),
  );
  useSwallowedBack();
  useEffect(() => {
    logEvent(viewEvent('view_access'));
  }, []);

  const open = (route: 'Login' | 'RegisterEmail', event: string) => {
    logEvent(actionEvent(event));
    navigationService.navigate(route);
  };

  return (
    <Layout
      showBack={false}
      noPadding
      displayAsView
      bottomComponent={
        <View style={styles.buttons}>
          <NorvelaButton
            buttonType="PRIMARY"
            buttonSize="LARGE"
            text={t('login')}
            testID="btn-login"
            onPress={() => open('Login', 'select_access_login_continue')}
          />
          <NorvelaButton
            buttonType="TERTIARY"
            buttonSize="LARGE"
            text={t('register')}
            testID="btn-register"
            onPress={() => open('RegisterEmail', 'select_access_signup_continue')}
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
      }
    >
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
    </Layout>
  );
}

const styles = StyleSheet.create({
  version: { marginTop: Spacing.space12V },
  logo: { width: 140, height: 44, marginTop: Spacing.space4V },
  buttons: { width: '100%', gap: Spacing.space8V },
});
