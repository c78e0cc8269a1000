import { Spacing, TextView } from '@zelto/norvela';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { SingleLineText } from '@/components/SingleLineText';
import { formatCash, formatWithDecimals } from '@/money/market/formats';
import type { PairSummary } from '@/store/slices/zeltoTrade';
import { useLiveSummary } from '../useLiveSummary';

/** The pair's last price, with the high, low and volume of the last 24 hours. */
export function CandleChartHeader({ currentPair }: { currentPair: PairSummary }) {
  const { t } = useTranslation();
  const { last_transaction_unit_price, max_price, min_price, volume_24h, pair } = useLiveSummary(currentPair);
  const formatPrice = (price: number) => formatWithDecimals(price, pair.decimal_places_quote);
  const stats = [
    { title: t('major'), value: formatPrice(max_price) },
    { title: t('minor'), value: formatPrice(min_price) },
    { title: 'Vol 24h', value: formatCash(volume_24h, pair.decimal_places_base) },
  ];
  return (
    <View style={styles.summary}>
      <SingleLineText fontSize="DisplayM" fontType="Bold" textAlign="Left" style={styles.price}>
        {formatPrice(last_transaction_unit_price)}
      </SingleLineText>
      <View>
        {stats.map(({ title, value }) => (
          <View key={title} style={styles.fact}>
            <TextView fontSize="BodyS" textColor="neutralLight" textAlign="Left">
              {title}
            </TextView>
            <TextView fontSize="BodyS" textAlign="Right">
              {value}
            </TextView>
          </View>
        ))}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  summary: { flexDirection: 'row', alignItems: 'center', gap: Spacing.space16H },
  price: { flex: 1 },
  fact: { flexDirection: 'row', justifyContent: 'space-between', gap: Spacing.space12H },
});
