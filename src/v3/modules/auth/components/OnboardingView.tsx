import { NorvelaButton, Spacing, TextView, type Theme, useTheme, useThemeAwareObject } from '@zelto/norvela';
import type { ReactNode } from 'react';
import { Image, StyleSheet, View } from 'react-native';
import { onboardingZeltoLogo, onboardingZeltoLogoDark } from '@/assets/bitmaps/onboarding';
import { OnboardingSlides } from './OnboardingSlides';

interface OnboardingViewProps {
  t: (key: string) => string;
  version: string;
  onPressLogin: () => void;
  onPressRegister: () => void;
  testIDs?: { login: string; register: string };
  /** Shown below the buttons. */
  children?: ReactNode;
}

/**
 * The first screen for customers who aren't logged in. It needs neither the store nor navigation, so that it
 * can be shown before they are loaded.
 */
export function OnboardingView({
  t,
  version,
  onPressLogin,
  onPressRegister,
  testIDs,
  children,
}: OnboardingViewProps) {
  const { themeType } = useTheme();
  const styles = useThemeAwareObject(createStyles);

  return (
    <View style={styles.screen}>
      <TextView fontSize="BodyXS" textColor="neutralDark" style={styles.version}>
        {`v${version || '-'}`}
      </TextView>
      <Image
        source={themeType === 'dark' ? onboardingZeltoLogoDark : onboardingZeltoLogo}
        style={styles.logo}
        resizeMode="contain"
        accessibilityLabel="Zelto"
      />
      <OnboardingSlides t={t} />
      <View style={styles.buttons}>
        <NorvelaButton
          buttonType="PRIMARY"
          buttonSize="LARGE"
          text={t('login')}
          testID={testIDs?.login}
          onPress={onPressLogin}
        />
        <NorvelaButton
          buttonType="TERTIARY"
          buttonSize="LARGE"
          text={t('register')}
          testID={testIDs?.register}
          onPress={onPressRegister}
        />
        {children}
      </View>
    </View>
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
