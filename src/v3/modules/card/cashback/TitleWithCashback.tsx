import { Chip, Spacing, TextView } from '@zelto/norvela';
import { StyleSheet, View } from 'react-native';
import { formatPercent } from '@/lib/core/numberFormats';
import { useFormatter } from '@/lib/core/useNumberFormat';
import { DashboardBlock } from '../components/DashboardBlock';
import { useZeltoCardCurrency } from '../currency/useZeltoCardCurrency';

/** Title of the dashboard, with the cashback percentage of the currency that the card pays with. */
export function TitleWithCashback() {
  const { t, selectedCurrencyData } = useZeltoCardCurrency();
  const formatCashback = useFormatter(formatPercent);
  if (!selectedCurrencyData) return null;

  const { cashback_percentage } = selectedCurrencyData;
  return (
    <DashboardBlock>
      <View style={styles.row}>
        <TextView fontSize="HeadlineL" fontType="Bold" isHeading>
          {t('zelto_card')}
        </TextView>
        {Boolean(cashback_percentage) && (
          <View style={styles.cashback}>
            <TextView fontSize="BodyM" textColor="neutralLight">
              {t('products_zelto_card_dashboard_header_title_row_cashback')}
            </TextView>
            <Chip
              size="Small"
              status="Info"
              icon
              iconName="Refund"
              title={formatCashback(cashback_percentage)}
            />
          </View>
        )}
      </View>
    </DashboardBlock>
  );
}

const styles = StyleSheet.create({
  row: { minHeight: 32, flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  cashback: { flexDirection: 'row', alignItems: 'center', gap: Spacing.space8H },
});
