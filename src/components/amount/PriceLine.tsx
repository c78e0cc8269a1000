import { Spacing } from '@zelto/norvela';
import { StyleSheet, View } from 'react-native';
import { withCode } from '@/lib/core/numberFormats';
import { CachedCoinImage } from '../coins/CachedCoinImage';
import { OneLine } from '../OneLine';

interface PriceLineProps {
  ticker: string;
  price: string;
  /**
   * Whether the price is guaranteed for a while and then replaced. Screen readers announce each new price, so
   * that customers don't agree to one that they haven't heard.
   */
  isPromised?: boolean;
}

/** What one unit costs: "1 BTC = $ 100,00". */
export function PriceLine({ ticker, price, isPromised }: PriceLineProps) {
  const line = `${withCode('1', ticker)} = ${price}`;
  return (
    <View style={styles.line}>
      <CachedCoinImage currency={ticker} width={30} height={30} />
      <View style={styles.price}>
        <OneLine
          fontSize="HeadlineL"
          fontType="Bold"
          nativeProps={{ accessibilityLiveRegion: isPromised ? 'polite' : undefined }}
        >
          {line}
        </OneLine>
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
