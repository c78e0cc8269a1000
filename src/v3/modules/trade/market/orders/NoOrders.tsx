import { Spacing, TextView } from '@zelto/norvela';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { ZeltoSvgIcon } from '@/components/ZeltoSvgIcon';

/** Fills a section of a market screen if there are no orders. */
export function NoOrders() {
  const { t } = useTranslation();
  return (
    <View style={styles.empty}>
      <ZeltoSvgIcon name="EmptyOrder" width={150} height={125} />
      <TextView fontSize="BodyM" textColor="neutralLight">
        {t('zeltotrade_orders_empty_state')}
      </TextView>
    </View>
  );
}

const styles = StyleSheet.create({
  empty: { alignItems: 'center', gap: Spacing.space12V, paddingVertical: Spacing.space24V },
});
