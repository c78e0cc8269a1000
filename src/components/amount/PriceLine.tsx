import { Spacing } from '@zelto/norvela';
import { StyleSheet, View } from 'react-native';
import { withCurrencyCode } from '@/lib/core/numberFormats';
import { CachedCoinImage } from '../coins/CachedCoinImage';
import { SingleLineText } from '../SingleLineText';

interface PriceLineProps {
  ticker: string;
  price: string;
  /**
   * Whether the price is guaranteed for a while and then replaced. Screen readers announce each new price, so
   * that customers don't agree to one that they haven't heard.
   */
  isGuaranteed?: boolean;
}

/** What one unit costs: "1 BTC = $ 100,00". */
export function PriceLine({ ticker, price, isGuaranteed }: PriceLineProps) {
  const line = `${withCurrencyCode('1', ticker)} = ${price}`;
  return (
    <View style={styles.line}>
      <CachedCoinImage currency={ticker} width={30} height={30} />
      <View style={styles.price}>
        <SingleLineText
          fontSize="HeadlineL"
          fontType="Bold"
          nativeProps={{ accessibilityLiveRegion: isGuaranteed ? 'polite' : undefined }}
        >
          {line}
        </SingleLineText>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  line: {
    maxWidth: '100%',
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: Spacing.space8H,
  },
  price: { flexShrink: 1 },
});
