import { Spacing, TextView, type Theme, useThemeAwareObject } from '@zelto/norvela';
import { Pressable, StyleSheet, View } from 'react-native';
import { CachedCoinImage } from '@/components/coins/CachedCoinImage';
import { AmountWithValue } from '@/components/currencies/AmountWithValue';
import { isNumericAmount } from '@/money/amounts';
import { useMoneyFormat } from '@/money/useMoneyFormat';

interface BalanceWalletListCurrencyRowProps {
  /** The full name, such as "Bitcoin". */
  shortCurrencyName: string;
  /** The ticker, such as "BTC". */
  currencyName: string;
  amount: string;
  /** What the amount is worth in `localCurrencyName`. */
  fiatAmount: string;
  localCurrencyName?: string;
  /** The customer's local currency: its row shows neither the ticker nor what the amount is worth. */
  isLocalCurrency?: boolean;
  isLastElement?: boolean;
  handleOnPress?: (shortCurrencyName: string, currencyName: string) => void;
}

export function BalanceWalletListCurrencyRow({
  shortCurrencyName,
  currencyName,
  amount,
  fiatAmount,
  localCurrencyName,
  isLocalCurrency = false,
  isLastElement = false,
  handleOnPress,
}: BalanceWalletListCurrencyRowProps) {
  const styles = useThemeAwareObject(createStyles);
  const money = useMoneyFormat();
  const hasWorth = !isLocalCurrency && isNumericAmount(fiatAmount);
  const worth = hasWorth
    ? money.amount({ amount: fiatAmount, currency: localCurrencyName, isConverted: true })
    : undefined;

  return (
    <Pressable
      accessibilityRole={handleOnPress && 'button'}
      disabled={!handleOnPress}
      onPress={() => handleOnPress?.(shortCurrencyName, currencyName)}
      style={({ pressed }) => [styles.row, !isLastElement && styles.divided, pressed && styles.pressed]}
      testID={`balance-row-${currencyName}`}
    >
      <CachedCoinImage currency={currencyName} width={36} height={36} style={styles.coin} />
      <View style={styles.names}>
        <TextView fontSize="SubheadlineM" fontType="Bold" textAlign="Left" nativeProps={{ numberOfLines: 2 }}>
          {shortCurrencyName}
        </TextView>
        {!isLocalCurrency && (
          <TextView fontSize="BodyS" textColor="neutralLight" textAlign="Left">
            {currencyName}
          </TextView>
        )}
      </View>
      <AmountWithValue amount={money.amount({ amount, currency: currencyName })} worth={worth} />
    </Pressable>
  );
}

const createStyles = (theme: Theme) =>
  StyleSheet.create({
    row: {
      minHeight: 68,
      flexDirection: 'row',
      alignItems: 'center',
      gap: Spacing.space12H,
      paddingVertical: 4,
    },
    divided: { borderBottomWidth: 1, borderBottomColor: theme.stroke.hairline },
    pressed: { opacity: 0.6 },
    coin: { borderRadius: 18, overflow: 'hidden', backgroundColor: theme.bg.neutralDark },
    names: { flex: 1, gap: 2 },
  });
