import { type FontSizeName, NorvelaButton, Spacing, TextView } from '@zelto/norvela';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { type LayoutChangeEvent, StyleSheet, View } from 'react-native';
import { SkeletonRows } from '@/components/SkeletonRows';
import type { OrderBookLevel } from '@/money/market/market';
import { useIsMarketStale } from '@/money/market/useLiveTopics';
import { useProfileTrade } from '@/money/market/useMarket';
import { useCurrentPair } from '../useCurrentPair';
import { calculateSpread, describeLevel } from './bookModel';
import { OrderBookRow, ROW_HEIGHT } from './OrderBookRow';
import { useOrderBookModule } from './useOrderBookModule';

interface OrderBookModuleProps {
  /** Called with the price of a pressed row, in plain digits. If missing, the rows can't be pressed. */
  onPressFlatList?: (price: string) => void;
  loading: boolean;
  setLoading: (isLoading: boolean) => void;
  /** Shows buy and sell orders next to each other instead of one above the other. */
  horizontalMode?: boolean;
}

const HEAD_HEIGHT = 32;
const SPREAD_HEIGHT = 44;
/** Rows for each side in horizontal mode. Otherwise their number depends on the available height. */
const HORIZONTAL_ROWS = 15;
/** If a row has more characters than this, all rows get a smaller font. */
const MAX_ROW_LENGTH = 17;

type Side = 'buy' | 'sell';

/** Order book of the current pair. */
export function OrderBookModule({
  onPressFlatList,
  loading,
  setLoading,
  horizontalMode = false,
}: OrderBookModuleProps) {
  const { t } = useTranslation();
  const currentPair = useCurrentPair();
  const { userProfile } = useProfileTrade();
  const { book, isError, retry } = useOrderBookModule(setLoading);
  const isStale = useIsMarketStale();
  const [height, setHeight] = useState(0);
  const handleLayout = ({ nativeEvent }: LayoutChangeEvent) => setHeight(nativeEvent.layout.height);

  if (!currentPair || loading || !book) {
    return (
      <View style={styles.whole} onLayout={handleLayout}>
        {isError && !loading ? <OrderBookError onRetry={retry} /> : <OrderBookSkeleton />}
      </View>
    );
  }

  const { base, quote, pair } = currentPair;
  const decimals = { base: pair.decimal_places_base, quote: pair.decimal_places_quote };
  const sideHeight = (height - HEAD_HEIGHT - SPREAD_HEIGHT) / 2;
  const rowCount = horizontalMode ? HORIZONTAL_ROWS : Math.max(0, Math.floor(sideHeight / ROW_HEIGHT));

  const describe = (levels: readonly OrderBookLevel[]) =>
    levels.slice(0, rowCount).map((level) => ({
      ...describeLevel(level, decimals),
      level,
      hasOwnOrder: userProfile !== null && (level.users ?? []).includes(userProfile.uuid),
    }));
  const sides = { buy: describe(book.bids), sell: describe(book.asks) };
  const rowLengths = [...sides.buy, ...sides.sell].map(({ price, amount }) => price.length + amount.length);
  const fontSize: FontSizeName = Math.max(0, ...rowLengths) > MAX_ROW_LENGTH ? 'BodyXS' : 'BodyS';

  const renderRows = (side: Side) =>
    sides[side].map(({ price, amount, level, hasOwnOrder }) => (
      <OrderBookRow
        key={level.price}
        price={price}
        amount={amount}
        hasOwnOrder={hasOwnOrder}
        operation={side}
        fontSize={fontSize}
        numericPrice={level.price}
        decimals={decimals.quote}
        onPress={onPressFlatList}
      />
    ));

  const head = (
    <View style={styles.head}>
      <TextView fontSize="BodyXS" textColor="neutralLight" textAlign="Left" style={styles.half}>
        {t('zeltotrade_orderbook_price', { quote })}
      </TextView>
      <TextView fontSize="BodyXS" textColor="neutralLight" textAlign="Right" style={styles.half}>
        {t('zeltotrade_orderbook_amount', { base })}
      </TextView>
    </View>
  );
  if (horizontalMode) {
    return (
      <View style={[styles.sides, isStale && styles.old]}>
        <View style={styles.half}>
          {head}
          {renderRows('sell')}
        </View>
        <View style={styles.half}>
          {head}
          {renderRows('buy')}
        </View>
      </View>
    );
  }

  const spread = calculateSpread(book, decimals.quote);
  return (
    <View style={[styles.whole, isStale && styles.old]} onLayout={handleLayout}>
      {head}
      <View style={[styles.side, styles.upwards]}>{renderRows('sell')}</View>
      <View style={styles.spread}>
        <TextView fontSize="BodyS" fontType="Bold" textAlign="Left" nativeProps={{ numberOfLines: 1 }}>
          Spread: {spread.amount}
        </TextView>
        <TextView fontSize="BodyXS" textColor="neutralLight" textAlign="Left">
          {spread.percentage}
        </TextView>
      </View>
      <View style={styles.side}>{renderRows('buy')}</View>
    </View>
  );
}

/** Error message with a retry button, shown instead of an order book that couldn't be loaded. */
function OrderBookError({ onRetry }: { onRetry: () => void }) {
  const { t } = useTranslation();
  return (
    <View style={styles.unreadable}>
      <TextView fontSize="BodyM" textColor="neutralDark" nativeProps={{ role: 'alert' }}>
        {t('couldnt_load')}
      </TextView>
      <NorvelaButton buttonType="SECONDARY" buttonSize="SMALL" text={t('retry')} onPress={onRetry} />
    </View>
  );
}

const OrderBookSkeleton = () => (
  <SkeletonRows heights={Array(15).fill(14)} gap={10} borderRadius={4} style={styles.skeleton} />
);

const styles = StyleSheet.create({
  /** Room for the closing bracket of a column heading, which would be cut off at the edge. */
  whole: { flex: 1, overflow: 'hidden', paddingRight: 2 },
  /** Dims prices that are no longer live, so that the customer doesn't take them for current ones. */
  old: { opacity: 0.35 },
  head: { height: HEAD_HEIGHT, flexDirection: 'row', alignItems: 'center', gap: 4 },
  half: { flex: 1 },
  sides: { flexDirection: 'row', gap: Spacing.space16H },
  side: { flex: 1, overflow: 'hidden' },
  /** Reverses the sell orders, so that the best offer is next to the spread. */
  upwards: { flexDirection: 'column-reverse' },
  spread: { height: SPREAD_HEIGHT, justifyContent: 'center' },
  unreadable: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: Spacing.space12V },
  skeleton: { paddingTop: 8 },
});
