import { Spacing, TextView, type Theme, useThemeAwareObject } from '@zelto/norvela';
import { StyleSheet, View } from 'react-native';
import { CachedCoinImage } from '@/components/coins/CachedCoinImage';
import { AmountWithValue } from '@/components/currencies/AmountWithValue';
import type { TradeBalance } from '@/store/slices/zeltoTrade';
import { type BalanceTab, getConversion } from './balancesModel';
import { useHiddenAmounts } from './useHiddenAmounts';

interface BalanceItemProps {
  item: TradeBalance;
  tab: BalanceTab;
  decimals: number;
  reference: string | undefined;
  referenceDecimals: number;
}

/** One balance of the trading account, and its value in the reference currency. */
export function BalanceItem({ item, tab, decimals, reference, referenceDecimals }: BalanceItemProps) {
  const styles = useThemeAwareObject(createStyles);
  const { formatAmount } = useHiddenAmounts();
  const field = tab === 'inUse' ? 'locked_amount' : 'available_amount';
  const worth = item.currency_code === reference ? undefined : getConversion(item, reference)?.[field];
  return (
    <View style={styles.row} testID={`trade-balance-${item.currency_code}`}>
      <CachedCoinImage currency={item.currency_code} picture={item.mobile_icon} width={35} height={35} />
      <View style={styles.names}>
        <TextView fontSize="SubheadlineM" fontType="Bold" textAlign="Left">
          {item.currency_code}
        </TextView>
        <TextView
          fontSize="BodyS"
          textColor="neutralLight"
          textAlign="Left"
          nativeProps={{ numberOfLines: 2 }}
        >
          {item.name}
        </TextView>
      </View>
      <AmountWithValue
        amount={formatAmount(item[field], decimals)}
        worth={worth === undefined ? undefined : formatAmount(worth, referenceDecimals, reference)}
      />
    </View>
  );
}

const createStyles = (theme: Theme) =>
  StyleSheet.create({
    row: {
      minHeight: 68,
      flexDirection: 'row',
      alignItems: 'center',
      gap: Spacing.space12H,
      borderBottomWidth: 1,
      borderBottomColor: theme.stroke.neutralLighter,
    },
    names: { flex: 1, gap: 2 },
  });
