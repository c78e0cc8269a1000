import { NorvelaSvg, Spacing, TextView } from '@zelto/norvela';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

export function EmptyMovements() {
  const { t } = useTranslation();
  return (
    <View style={styles.empty}>
      <NorvelaSvg name="IllustrationEmptyStateMovements" width={140} height={140} />
      <TextView fontSize="SubheadlineL" fontType="Bold">
        {t('zelto_defi_dashboard_list_opportunities_available_list_empty_title')}
      </TextView>
    </View>
  );
}

const styles = StyleSheet.create({
  empty: { alignItems: 'center', gap: 8, paddingTop: Spacing.space40V },
});
