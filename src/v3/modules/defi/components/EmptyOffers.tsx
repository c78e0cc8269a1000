import { Spacing, TextView } from '@zelto/norvela';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { ZeltoSvgIcon } from '@/components/ZeltoSvgIcon';

export function EmptyOffers() {
  const { t } = useTranslation();
  return (
    <View style={styles.empty}>
      <ZeltoSvgIcon name="EmptyCryptoList" />
      <TextView fontSize="SubheadlineL" fontType="Bold">
        {t('zelto_defi_dashboard_list_opportunities_available_list_empty_title')}
      </TextView>
      <TextView fontSize="BodyM" textColor="neutralLight">
        {t('zelto_defi_dashboard_list_opportunities_available_list_empty_subtitle')}
      </TextView>
    </View>
  );
}

const styles = StyleSheet.create({
  empty: { alignItems: 'center', gap: 10, paddingVertical: Spacing.space24V },
});
