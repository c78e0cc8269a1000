import { type FontSizeName, TextView, type Theme, useThemeAwareObject } from '@zelto/norvela';
import { memo } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { useChangeTones } from '@/styles/useChangeTones';
import { typedPrice } from './bookModel';

export const ROW_HEIGHT = 22;

interface OrderBookRowProps {
  /** As they are shown. */
  price: string;
  amount: string;
  operation: 'buy' | 'sell';
  /** The customer has an order at this price. */
  isMine: boolean;
  fontSize: FontSizeName;
  /** The price itself, and how many decimals it is typed with. */
  value: number;
  decimals: number;
  /** Called with the price in plain digits. Without it there is nothing to press. */
  onPress?: (price: string) => void;
}

/** One price of the order book. A busy market redraws only the rows that have changed. */
export const OrderBookRow = memo(function OrderBookRow({
  price,
  amount,
  operation,
  isMine,
  fontSize,
  value,
  decimals,
  onPress,
}: OrderBookRowProps) {
  const styles = useThemeAwareObject(createStyles);
  const tones = useChangeTones();
  const isBuy = operation === 'buy';
  return (
    <Pressable
      role={onPress && 'button'}
      disabled={!onPress}
      testID={`book-${operation}`}
      onPress={() => onPress?.(typedPrice(value, decimals))}
      style={({ pressed }) => [styles.row, pressed && styles.pressed]}
    >
      {isMine && <View style={[styles.mark, isBuy ? styles.buy : styles.sell]} testID="own-level" />}
      <TextView
        fontSize={fontSize}
        fontType="Medium"
        textAlign="Left"
        textColor={tones[isBuy ? 'gain' : 'loss']}
        style={isMine && styles.shifted}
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
