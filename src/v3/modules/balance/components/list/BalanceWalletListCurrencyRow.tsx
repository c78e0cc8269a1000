import { Spacing, TextView, type Theme, useThemeAwareObject } from '@zelto/norvela';
import { Pressable, StyleSheet, View } from 'react-native';
import { CachedCoinImage } from '@/components/coins/CachedCoinImage';
import { AmountAndWorth } from '@/components/currencies/AmountAndWorth';
import { isAmountKnown } from '@/money/amounts';
import { useMoney } from '@/money/useMoney';

interface BalanceWalletListCurrencyRowProps {
  /** The name that people know the currency by. */
  shortCurrencyName: string;
  /** The ticker. */
  currencyName: string;
  amount: string;
  /** The same in `localCurrencyName`. */
  fiatAmount: string;
  localCurrencyName?: string;
  /** The customer's own money says all with one amount. */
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
  const money = useMoney();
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
      <AmountAndWorth
        amount={money.amount({ amount, currency: currencyName })}
        worth={
          !isLocalCurrency && currencyName !== localCurrencyName && isAmountKnown(fiatAmount)
            ? money.amount({ amount: fiatAmount, currency: localCurrencyName, isWorth: true })
            : undefined
        }
      />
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
    divided: { borderBottomWidth: 1, borderBottomColor: theme.stroke.neutralLighter },
    pressed: { opacity: 0.6 },
    coin: { borderRadius: 18, overflow: 'hidden', backgroundColor: theme.bg.neutralDark },
    names: { flex: 1, gap: 2 },
  });
