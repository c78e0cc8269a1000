import { Spacing, TextView } from '@zelto/norvela';
import { memo } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { CachedCoinImage } from '@/components/coins/CachedCoinImage';
import { SingleLineText } from '@/components/SingleLineText';
import { getPrecision } from '@/lib/core/amountField';
import { formatWithDecimals } from '@/money/market/formats';
import { referenceCurrencySelector } from '@/store/selectors';
import type { PairSummary } from '@/store/slices/zeltoTrade';
import { Variation } from '../Variation';

interface RowCryptoCoinsProps {
  item: PairSummary;
  price: number;
  handleSelectPair: (entry: PairSummary) => void;
}

/**
 * Row with a pair, its price, and its change and volume of the last 24 hours. Memoized, so that it renders
 * again only if these change.
 */
export const RowCryptoCoins = memo(function RowCryptoCoins({
  item,
  price,
  handleSelectPair,
}: RowCryptoCoinsProps) {
  const { base, quote, pair, unit_price_24h } = item;
  return (
    <Pressable
      role="button"
      testID={`pair-${pair.code}`}
      onPress={() => handleSelectPair({ ...item, last_transaction_unit_price: price })}
      style={({ pressed }) => [styles.row, pressed && styles.pressed]}
    >
      <CachedCoinImage currency={base} picture={pair.base.icon} width={30} height={30} />
      <View style={styles.lines}>
        <View style={styles.line}>
          <TextView fontSize="SubheadlineM" fontType="Bold" textAlign="Left">
            {base}
            <TextView fontSize="SubheadlineM" textColor="neutralLight">{`/${quote}`}</TextView>
          </TextView>
          <SingleLineText fontSize="SubheadlineM" fontType="Bold" textAlign="Right" style={styles.grows}>
            {formatWithDecimals(price, pair.decimal_places_quote, quote)}
          </SingleLineText>
        </View>
        <View style={styles.line}>
          <Volume pair={item} />
          <Variation price={price} reference={unit_price_24h} fontSize="BodyS" textAlign="Right" />
        </View>
      </View>
    </Pressable>
  );
});

/** Volume of the last 24 hours, in the customer's reference currency if the market has converted it. */
function Volume({ pair: { conversions, usd_volume } }: { pair: PairSummary }) {
  const reference = useSelector(referenceCurrencySelector);
  const conversion = conversions.find(({ currency_code }) => currency_code === reference);
  const code = conversion?.currency_code ?? 'ZQD';
  const text = `Vol. ${formatWithDecimals(conversion?.volume ?? usd_volume, getPrecision(code, 2), code)}`;
  return (
    <SingleLineText fontSize="BodyS" textColor="neutralLight" textAlign="Left" style={styles.grows}>
      {text}
    </SingleLineText>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: Spacing.space12H, minHeight: 60 },
  pressed: { opacity: 0.6 },
  /** Two lines, not two columns: a long volume can use the space next to a short price change. */
  lines: { flex: 1, gap: 2 },
  line: { flexDirection: 'row', alignItems: 'center', gap: Spacing.space8H },
  grows: { flex: 1 },
});
