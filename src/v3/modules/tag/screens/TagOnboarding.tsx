import { Lottie, NorvelaButton, Spacing, TextView, type Theme, useThemeAwareObject } from '@zelto/norvela';
import { useTranslation } from 'react-i18next';
import { ScrollView, StyleSheet, useWindowDimensions } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';
import { navigationService, useRouteParams } from '@/app/shared/navigation';
import { tagOnboardingAnimation } from '@/assets/animations';
import { plainStorage } from '@/platform/plainStorage';
import { ONBOARDING_KEY } from '../onboardingKey';

const MAX_ANIMATION_SIZE = 400;

/** Introduction to payment handles, shown before the first transfer to one. */
export default function TagOnboarding() {
  const { t } = useTranslation();
  const styles = useThemeAwareObject(createStyles);
  const { width } = useWindowDimensions();
  const currency = useRouteParams('TagOnboarding')?.currency;

  const animationSize = Math.min(width - 2 * Spacing.space20H, MAX_ANIMATION_SIZE);
  const handleStart = () => {
    // If storing fails, the onboarding is shown again.
    plainStorage.setItem(ONBOARDING_KEY, '1').catch(() => undefined);
    navigationService.replace('TagUserSelection', { currency });
  };

  return (
    <SafeAreaView edges={['bottom']} style={styles.screen}>
      <ScrollView contentContainerStyle={styles.content}>
        <Lottie
          lottieProps={{
            source: tagOnboardingAnimation,
            autoPlay: true,
            loop: true,
            style: { width: animationSize, height: animationSize },
          }}
        />
        <TextView fontSize="HeadlineL" fontType="Bold" isHeading>
          {t('zelto_tag_onboarding_title')}
        </TextView>
        <TextView fontSize="SubheadlineM">{t('zelto_tag_onboarding_subtitle')}</TextView>
      </ScrollView>
      <NorvelaButton
        buttonType="PRIMARY"
        buttonSize="LARGE"
        text={t('zelto_tag_onboarding_button')}
        testID="btn-send"
        onPress={handleStart}
      />
    </SafeAreaView>
  );
}

const createStyles = (theme: Theme) =>
  StyleSheet.create({
    screen: {
      flex: 1,
      backgroundColor: theme.bg.primaryLightest,
      paddingHorizontal: Spacing.space20H,
      paddingBottom: Spacing.space16V,
    },
    content: { flexGrow: 1, alignItems: 'center', gap: Spacing.space16V, paddingBottom: Spacing.space16V },
  });
