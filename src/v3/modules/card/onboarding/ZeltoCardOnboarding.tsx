import {
  Card,
  CheckBox,
  Loader,
  NorvelaButton,
  NorvelaSvg,
  Spacing,
  TextView,
  type Theme,
  useTheme,
  useThemeAwareObject,
} from '@zelto/norvela';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { Pressable, ScrollView, StyleSheet, useWindowDimensions, View } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';
import { useSelector } from 'react-redux';
import { ZeltoSvgIcon } from '@/components/ZeltoSvgIcon';
import { useCashbackPolicy } from '@/money/card/useCashbackPolicy';
import { accountCountrySelector } from '@/store/selectors';
import { openWebPage, termsByCountry } from '../services/pages';
import { useCardRequest } from './useCardRequest';

const CARD_HEIGHT = 300;

/** Offer of the card, for customers who haven't joined the card service. */
export function ZeltoCardOnboarding() {
  const { t } = useTranslation();
  const themedStyles = useThemeAwareObject(createStyles);
  const { areTermsAccepted, toggleTerms, isCreating, request } = useCardRequest();

  if (isCreating) {
    return (
      <View style={themedStyles.page}>
        <Loader />
      </View>
    );
  }

  return (
    <SafeAreaView edges={['top']} style={themedStyles.page}>
      <ScrollView showsVerticalScrollIndicator={false} contentContainerStyle={styles.content}>
        <OnboardinCardListHeader />
        <Benefits />
        <Terms isAccepted={areTermsAccepted} onToggle={toggleTerms} />
        <NorvelaButton
          buttonType="PRIMARY"
          buttonSize="LARGE"
          text={t('zelto_card_onboarding_button_primary_text')}
          disabled={!areTermsAccepted}
          onPress={request}
        />
      </ScrollView>
    </SafeAreaView>
  );
}

function OnboardinCardListHeader() {
  const { t } = useTranslation();
  const { width } = useWindowDimensions();
  return (
    <View style={styles.header}>
      <TextView fontSize="DisplayM" fontType="Bold" isHeading>
        {t('zelto_card')}
      </TextView>
      <ZeltoSvgIcon name="ZeltoCardVerticalCard" width={width - Spacing.space24H} height={CARD_HEIGHT} />
      <TextView fontSize="SubheadlineL" fontType="Bold">
        {t('zelto_card_onboarding_button_text')}
      </TextView>
    </View>
  );
}

function Benefits() {
  const { t } = useTranslation();
  const { currency, percentage } = useCashbackPolicy();
  const titles = [
    t('zelto_card_onboarding_box_0_subtitle'),
    t('zelto_card_onboarding_box_1_subtitle'),
    // This text is about the cashback percentage, so it is left out if there is no cashback.
    percentage ? t('zelto_card_onboarding_title', { currency, percentage }) : undefined,
    t('zelto_card_onboarding_box_last_subtitle'),
  ];
  return titles.map((title) => title && <OnboardingCardList key={title} title={title} />);
}

function OnboardingCardList({ title }: { title: string }) {
  const { theme } = useTheme();
  return (
    <Card disabledOnPress shadowDisabled borderRadius="Medium" style={styles.benefit}>
      <NorvelaSvg name="Success" width={18} height={18} color={{ fill: theme.textColor.primary }} />
      <TextView fontSize="BodyM" textAlign="Left" style={styles.grow}>
        {title}
      </TextView>
    </Card>
  );
}

function Terms({ isAccepted, onToggle }: { isAccepted: boolean; onToggle: () => void }) {
  const { t } = useTranslation();
  const country = useSelector(accountCountrySelector);
  /** The checkbox is uncontrolled, so a press on the text beside it has to remount it with a new key. */
  const [checkboxKey, setCheckboxKey] = useState(0);

  const handlePressText = () => {
    onToggle();
    setCheckboxKey(checkboxKey + 1);
  };

  return (
    <View style={styles.terms}>
      <CheckBox
        key={checkboxKey}
        type="Large"
        defaultValue={isAccepted}
        accessibilityLabel={`${t('zelto_card_onboarding_terms_text')} ${t('zelto_card_onboarding_terms_text_bold')}`}
        onPress={onToggle}
      />
      {/* Screen readers use the checkbox, whose label contains this text. */}
      <Pressable
        accessible={false}
        tabIndex={-1}
        style={[styles.words, styles.besideBox]}
        onPress={handlePressText}
      >
        <TextView fontSize="BodyM" textAlign="Left">
          {`${t('zelto_card_onboarding_terms_text')} `}
        </TextView>
      </Pressable>
      <Pressable
        accessibilityRole="link"
        style={styles.words}
        onPress={() => openWebPage(termsByCountry(country))}
      >
        <TextView fontSize="BodyM" fontType="Bold" textColor="primary" textAlign="Left">
          {t('zelto_card_onboarding_terms_text_bold')}
        </TextView>
      </Pressable>
    </View>
  );
}

const styles = StyleSheet.create({
  content: {
    gap: Spacing.space12V,
    paddingTop: Spacing.space16V,
    paddingHorizontal: Spacing.space24H,
    paddingBottom: Spacing.space24V,
  },
  header: { alignItems: 'center', gap: Spacing.space16V, marginBottom: Spacing.space8V },
  benefit: { flexDirection: 'row', alignItems: 'center', gap: Spacing.space12H, padding: 16 },
  grow: { flex: 1 },
  terms: { flexDirection: 'row', alignItems: 'center', flexWrap: 'wrap', marginTop: Spacing.space4V },
  words: { minHeight: 44, justifyContent: 'center' },
  besideBox: { paddingLeft: Spacing.space8H },
});

const createStyles = (theme: Theme) =>
  StyleSheet.create({ page: { flex: 1, backgroundColor: theme.bg.base } });
