import { TextView } from '@zelto/norvela';
import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import type { CurrencyLocations } from '@/app/shared/currencyKinds';
import { useRate } from '@/money/prices/usePrice';
import { useMoney } from '@/money/useMoney';
import { accountCurrencySelector } from '@/store/selectors';
import { CurrencyBadges } from './CurrencyBadges';

interface PriceDetailProps {
  ticker: string;
  label: string;
  /** What the customer pays for a coin, or gets for it. */
  side: 'buy_rate' | 'sell_rate';
  location: keyof typeof CurrencyLocations;
}

/** What a coin costs in the customer's money, at the end of its row. */
export function PriceDetail({ ticker, label, side, location }: PriceDetailProps) {
  const { price } = useMoney();
  const money = useSelector(accountCurrencySelector) ?? '';
  const rate = useRate(ticker, money);
  return (
    <View style={styles.detail}>
      <CurrencyBadges currency={ticker} location={location} />
      <TextView fontSize="BodyS" textColor="neutralLight" textAlign="Right">
        {label}
      </TextView>
      <TextView fontSize="BodyS" fontType="Bold" textAlign="Right">
        {price(rate?.[side], money)}
      </TextView>
    </View>
  );
}

const styles = StyleSheet.create({ detail: { flexShrink: 0, alignItems: 'flex-end' } });
