import { NorvelaSkeleton, TextView } from '@zelto/norvela';
import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import type { RootState } from '@/store/rootReducer';
import { accountCurrencySelector, balanceVisibleSelector } from '@/store/selectors';
import { doubleAsterisk, grandTotal } from '../../balancesModel';
import { balanceWalletSelectors } from '../../services/useGetBalancesWallet';
import { useFormatAmount } from '../../useFormatAmount';
import { useTotals } from './useTotals';

/** The total in the money of the customer's country, for when another currency is chosen. */
export function TotalBalanceFiat() {
  const formatAmount = useFormatAmount();
  const { referenceCurrency, grandTotalState: state } = useTotals();
  const currency = useSelector(accountCurrencySelector);
  const total = useSelector((root: RootState) => grandTotal(balanceWalletSelectors(root).data, 'total_fiat'));
  const isVisible = useSelector(balanceVisibleSelector);

  if (!currency || referenceCurrency === currency || state === 'failed') return null;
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
  const amount = formatAmount({ amount: total, currency, numbersOnly: true });
  return (
    <View style={styles.line}>
      <TextView fontSize="BodyM" textColor="neutralLight" textAlign="Left" nativeProps={{ numberOfLines: 1 }}>
        {`= ${isVisible ? amount : doubleAsterisk(amount)} ${currency}`}
      </TextView>
    </View>
  );
}

const styles = StyleSheet.create({
  line: { height: 20, justifyContent: 'center' },
  skeleton: { width: 100, height: 16, borderRadius: 6 },
});
