import { NorvelaSkeleton, Spacing } from '@zelto/norvela';
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

/** Placeholder for a list of transactions that is loading. `children` are placed above the rows. */
export function MovementsSkeleton({ children }: { children?: ReactNode }) {
  return (
    <View style={styles.skeleton}>
      {children}
      <NorvelaSkeleton>
        {Array.from({ length: 10 }, (_, index) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: all rows are alike.
          <View key={index} style={styles.row}>
            <View style={styles.circle} />
            <View style={styles.texts}>
              <View style={[styles.bar, { width: 120 }]} />
              <View style={[styles.bar, { width: 70 }]} />
            </View>
            <View style={styles.amounts}>
              <View style={[styles.bar, { width: 70 }]} />
              <View style={[styles.bar, { width: 90 }]} />
            </View>
          </View>
        ))}
      </NorvelaSkeleton>
    </View>
  );
}

const styles = StyleSheet.create({
  skeleton: { flex: 1, paddingHorizontal: Spacing.space24H, paddingTop: Spacing.space8V },
  row: { height: 64, flexDirection: 'row', alignItems: 'center', gap: Spacing.space12H },
  circle: { width: 36, height: 36, borderRadius: 18 },
  texts: { flex: 1, gap: 6 },
  amounts: { alignItems: 'flex-end', gap: 6 },
  bar: { height: 14, borderRadius: 6 },
});
