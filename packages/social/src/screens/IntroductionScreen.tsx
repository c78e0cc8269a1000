import { NorvelaButton, Spacing, TextView } from '@zelto/norvela';
import type { ReactNode } from 'react';
import { useTranslation } from 'react-i18next';
import { ScrollView, StyleSheet, View } from 'react-native';

interface IntroductionScreenProps {
  picture: ReactNode;
  startText: string;
  onStart: () => void;
}

/** Screen that introduces the feed. It is shown once, before the first visit. */
export function IntroductionScreen({ picture, startText, onStart }: IntroductionScreenProps) {
  const { t } = useTranslation();
  return (
    <View style={styles.screen}>
      <ScrollView contentContainerStyle={styles.content} testID="input-swipe">
        {picture}
        <TextView fontSize="HeadlineL" fontType="Bold" isHeading>
          {t('zelto_social_onboarding_title')}
        </TextView>
        <TextView fontSize="SubheadlineM" textColor="neutralLight">
          {t('zelto_social_onboarding_description_first_pharagraph')}
        </TextView>
        <TextView fontSize="SubheadlineM" textColor="neutralLight">
          {t('zelto_social_onboarding_description_second_pharagraph')}
        </TextView>
      </ScrollView>
      <NorvelaButton
        buttonType="PRIMARY"
        buttonSize="LARGE"
        text={startText}
        onPress={onStart}
        testID="test-id-lens-start-button"
      />
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, padding: Spacing.space24H },
  content: {
    flexGrow: 1,
    alignItems: 'center',
    justifyContent: 'center',
    gap: Spacing.space16V,
    paddingBottom: Spacing.space24V,
  },
});
