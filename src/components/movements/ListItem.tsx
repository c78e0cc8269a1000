import { Spacing, type TextColorKey, TextView, useTheme } from '@zelto/norvela';
import { Pressable, StyleSheet, View } from 'react-native';
import { CachedCoinImage } from '../coins/CachedCoinImage';
import { AmountWithValue, beforeAmountStyle } from '../currencies/AmountWithValue';
import { SeparatedTexts } from './SeparatedTexts';

const COIN_ICON_SIZE = 28;

interface ListItemProps {
  /** Ticker of the currency whose logo is shown. */
  currency: string;
  title: string;
  /** Shown below the title. */
  facts: readonly string[];
  amount: string;
  equivalentAmount?: string;
  /** Colour of the dot on the logo. Without it, there is no dot. */
  statusColor?: TextColorKey;
  onPress?: () => void;
}

/** List row with a logo, texts and an amount. */
export function ListItem({
  currency,
  title,
  facts,
  amount,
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
      <View style={beforeAmountStyle}>
        <TextView fontSize="BodyM" fontType="Medium" textAlign="Left" nativeProps={{ numberOfLines: 3 }}>
          {title}
        </TextView>
        <SeparatedTexts facts={facts} />
      </View>
      <AmountWithValue amount={amount} worth={equivalentAmount} />
    </Pressable>
  );
}

const styles = StyleSheet.create({
  row: {
    minHeight: 48,
    flexDirection: 'row',
    alignItems: 'center',
    gap: Spacing.space12H,
    paddingVertical: Spacing.space4V,
  },
  pressed: { opacity: 0.6 },
  dot: { position: 'absolute', right: 0, bottom: 0, width: 8, height: 8, borderRadius: 4 },
});
