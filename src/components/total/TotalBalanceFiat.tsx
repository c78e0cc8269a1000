import { NorvelaSkeleton, TextView } from '@zelto/norvela';
import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { withCurrencyCode } from '@/lib/core/numberFormats';
import { balanceWalletSelectors, getGrandTotal } from '@/money/balances/balancesModel';
import { useTotals } from '@/money/balances/useTotals';
import { useMoneyFormat } from '@/money/useMoneyFormat';
import type { RootState } from '@/store/rootReducer';
import { accountCurrencySelector } from '@/store/selectors';

/** The total balance in the currency of the customer's country. Shown only if another currency is chosen. */
export function TotalBalanceFiat() {
  const money = useMoneyFormat();
  const { referenceCurrency, grandTotalState: state } = useTotals();
  const currency = useSelector(accountCurrencySelector);
  const total = useSelector((root: RootState) =>
    getGrandTotal(balanceWalletSelectors(root).data, 'total_fiat'),
  );

  if (!currency || referenceCurrency === currency || state === 'error') return null;
  if (state === 'loading') {
    return (
      <View style={styles.line}>
        <NorvelaSkeleton>
          <View style={styles.skeleton} />
        </NorvelaSkeleton>
      </View>
    );
  }
  if (!total) return null;
  return (
    <View style={styles.line}>
      <TextView fontSize="BodyM" textColor="neutralLight" textAlign="Left" nativeProps={{ numberOfLines: 1 }}>
        {`= ${withCurrencyCode(money.amount({ amount: total, currency, numbersOnly: true }), currency)}`}
      </TextView>
    </View>
  );
}

const styles = StyleSheet.create({
  line: { minHeight: 20, justifyContent: 'center' },
  skeleton: { width: 100, height: 16, borderRadius: 6 },
});
