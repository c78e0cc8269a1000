import { Container, NorvelaSvg, Spacing, TextView } from '@zelto/norvela';
import { useTranslation } from 'react-i18next';
import { StyleSheet } from 'react-native';

/** Shown instead of the card if the card service doesn't respond. */
export function ZeltoCardServiceNotAvailable() {
  const { t } = useTranslation();
  return (
    <Container style={styles.page}>
      <NorvelaSvg name="IllustrationEmptyStateFunds" width={120} height={120} />
      <TextView fontSize="SubheadlineL" fontType="Bold" textColor="neutralDark" style={styles.title}>
        {t('zelto_card_service_not_available_title')}
      </TextView>
      <TextView fontSize="BodyM" textColor="neutralLight" style={styles.subtitle}>
        {t('zelto_card_service_not_available_subtitle')}
      </TextView>
    </Container>
  );
}

const styles = StyleSheet.create({
  page: { alignItems: 'center', justifyContent: 'center', paddingBottom: Spacing.space52V },
  title: { marginTop: Spacing.space16V },
  subtitle: { marginTop: Spacing.space12V },
});
