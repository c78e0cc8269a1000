import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { useMoney } from '@/money/useMoney';
import type { RootState } from '@/store/rootReducer';
import { referenceCurrencySelector } from '@/store/selectors';
import { OneLine } from '../OneLine';

/** What the customer has of a currency, and what that is worth to them. Nothing for one that the wallet doesn't know. */
export function Holding({ currency }: { currency: string }) {
  const money = useMoney();
  const reference = useSelector(referenceCurrencySelector);
  const entry = useSelector(({ balanceWallet }: RootState) =>
    balanceWallet.data.wallet?.currencies.find((held) => held.currency === currency),
  );
  if (!entry) return null;
  const worth = `≈ ${money.amount({ amount: entry.amount_reference, currency: reference, isWorth: true })}`;
  return (
    <View style={styles.amounts}>
      <OneLine fontSize="BodyM" fontType="Bold" textAlign="Right">
        {money.amount({ amount: entry.amount, currency })}
      </OneLine>
      {reference && reference !== currency && (
        <OneLine fontSize="BodyS" textColor="neutralLight" textAlign="Right">
          {worth}
        </OneLine>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  // A place that followed the amount would shrink with it, and the amount with the place.
  amounts: { flexBasis: '40%', flexShrink: 1, gap: 2 },
});
