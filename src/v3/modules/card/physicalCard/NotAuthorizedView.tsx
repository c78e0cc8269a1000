import { Container, NorvelaButton, NorvelaSvg, Spacing, TextView } from '@zelto/norvela';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { navigationService } from '@/app/shared/navigation';

/** Shown to customers who can't order a plastic card at the moment. */
export function NotAuthorizedView() {
  const { t } = useTranslation();
  return (
    <Container style={styles.page}>
      <NorvelaSvg name="IllustrationWarning" width={160} height={160} />
      <TextView fontSize="SubheadlineL" fontType="Bold">
        {t('section_not_yet_available')}
      </TextView>
      <View style={styles.button}>
        <NorvelaButton
          buttonType="PRIMARY"
          buttonSize="LARGE"
          text={t('back')}
          onPress={() => navigationService.goBack()}
        />
      </View>
    </Container>
  );
}

const styles = StyleSheet.create({
  page: {
    alignItems: 'center',
    justifyContent: 'center',
    gap: Spacing.space16V,
    paddingBottom: Spacing.space52V,
  },
  button: { width: '100%', marginTop: Spacing.space8V },
});
