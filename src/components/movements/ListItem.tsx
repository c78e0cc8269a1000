import { Spacing, type TextColorKey, TextView, useTheme } from '@zelto/norvela';
import { Pressable, StyleSheet, View } from 'react-native';
import { CachedCoinImage } from '../coins/CachedCoinImage';
import { AmountAndWorth } from '../currencies/AmountAndWorth';

const COIN_ICON_SIZE = 28;

interface ListItemProps {
  /** The ticker whose logo stands in front. */
  currency: string;
  title: string;
  subtitle: string;
  amount: string;
  amountColor?: TextColorKey;
  equivalentAmount?: string;
  /** Of the dot at the logo; none without. */
  statusColor?: TextColorKey;
  onPress?: () => void;
}

/** One line of a list of amounts. */
export function ListItem({
  currency,
  title,
  subtitle,
  amount,
  amountColor,
  equivalentAmount,
  statusColor,
  onPress,
}: ListItemProps) {
  const { theme } = useTheme();
  return (
    <Pressable
      accessibilityRole={onPress && 'button'}
      disabled={!onPress}
      onPress={onPress}
      style={({ pressed }) => [styles.row, pressed && styles.pressed]}
    >
      <View>
        <CachedCoinImage currency={currency} width={COIN_ICON_SIZE} height={COIN_ICON_SIZE} />
        {statusColor && <View style={[styles.dot, { backgroundColor: theme.textColor[statusColor] }]} />}
      </View>
      <View style={styles.texts}>
        <TextView fontSize="BodyM" fontType="Medium" textAlign="Left" nativeProps={{ numberOfLines: 2 }}>
          {title}
        </TextView>
        <TextView
          fontSize="BodyS"
          textColor="neutralLight"
          textAlign="Left"
          nativeProps={{ numberOfLines: 2 }}
        >
          {subtitle}
        </TextView>
      </View>
      <AmountAndWorth amount={amount} worth={equivalentAmount} amountColor={amountColor} />
    </Pressable>
  );
}

const styles = StyleSheet.create({
  row: { minHeight: 48, flexDirection: 'row', alignItems: 'center', gap: Spacing.space12H },
  pressed: { opacity: 0.6 },
  dot: { position: 'absolute', right: 0, bottom: 0, width: 8, height: 8, borderRadius: 4 },
  texts: { flex: 1, gap: 2 },
});
