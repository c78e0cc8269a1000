import { type FontSizeName, TextView, type Theme, useThemeAwareObject } from '@zelto/norvela';
import { memo } from 'react';
import { useTranslation } from 'react-i18next';
import { Pressable, StyleSheet, View } from 'react-native';
import { useChangeColors } from '@/styles/useChangeColors';
import { toPlainPrice } from './bookModel';

export const ROW_HEIGHT = 22;

interface OrderBookRowProps {
  /** Price and amount are formatted texts. */
  price: string;
  amount: string;
  operation: 'buy' | 'sell';
  /** Whether the customer has an order at this price. */
  hasOwnOrder: boolean;
  fontSize: FontSizeName;
  /** The price as a number, and the decimals with which it is passed to `onPress`. */
  numericPrice: number;
  decimals: number;
  /** Called with the price in plain digits. If missing, the row can't be pressed. */
  onPress?: (price: string) => void;
}

/** One price level of the order book. Memoized for busy markets: only changed rows render again. */
export const OrderBookRow = memo(function OrderBookRow({
  price,
  amount,
  operation,
  hasOwnOrder,
  fontSize,
  numericPrice,
  decimals,
  onPress,
}: OrderBookRowProps) {
  const { t } = useTranslation();
  const styles = useThemeAwareObject(createStyles);
  const changeColors = useChangeColors();
  const isBuy = operation === 'buy';
  return (
    <Pressable
      role={onPress && 'button'}
      disabled={!onPress}
      testID={`book-${operation}`}
      onPress={() => onPress?.(toPlainPrice(numericPrice, decimals))}
      style={({ pressed }) => [styles.row, pressed && styles.pressed]}
    >
      {hasOwnOrder && (
        <View
          role="img"
          aria-label={t('zeltotrade_orders_title')}
          style={[styles.mark, isBuy ? styles.buy : styles.sell]}
          testID="own-level"
        />
      )}
      <TextView
        fontSize={fontSize}
        fontType="Medium"
        textAlign="Left"
        textColor={changeColors[isBuy ? 'gain' : 'loss']}
        style={hasOwnOrder && styles.shifted}
        nativeProps={oneLine}
      >
        {price}
      </TextView>
      <TextView fontSize={fontSize} textAlign="Right" style={styles.amount} nativeProps={oneLine}>
        {amount}
      </TextView>
    </Pressable>
  );
});

const oneLine = { numberOfLines: 1 };

const createStyles = (theme: Theme) =>
  StyleSheet.create({
    row: { height: ROW_HEIGHT, flexDirection: 'row', alignItems: 'center', gap: 4 },
    pressed: { opacity: 0.5 },
    mark: { position: 'absolute', left: 0, width: 4.5, height: 4.5, borderRadius: 3 },
    buy: { backgroundColor: theme.bg.success },
    sell: { backgroundColor: theme.bg.error },
    shifted: { marginLeft: 8 },
    amount: { flex: 1 },
  });
