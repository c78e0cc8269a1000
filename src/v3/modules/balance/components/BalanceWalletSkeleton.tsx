import { NorvelaSkeleton, Spacing } from '@zelto/norvela';
import { StyleSheet, View } from 'react-native';

/** Placeholder shown while the balances load: total, view buttons and accounts. */
export function BalanceWalletSkeleton() {
  return (
    <View style={styles.page} testID="balances-skeleton">
      <NorvelaSkeleton>
        <View style={[styles.block, { height: 176 }]} />
        <View style={[styles.block, { height: 44 }]} />
        <View style={[styles.block, { height: 84 }]} />
        <View style={[styles.block, { height: 84 }]} />
      </NorvelaSkeleton>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { width: '100%', paddingHorizontal: Spacing.space24H },
  block: { borderRadius: 18, marginTop: Spacing.space16V },
});
