import { NorvelaSkeleton, Spacing } from '@zelto/norvela';
import { StyleSheet, View } from 'react-native';
import { Page } from '@/components/Page';

/** Placeholder for DeFi screens that are loading: the pager's card and dots, a heading and rows. */
export const DefiSkeletonDashboard = () => (
  <Page>
    <NorvelaSkeleton>
      <View style={styles.column}>
        <View style={[styles.block, styles.card]} />
        <View style={styles.dots}>
          <View style={[styles.block, styles.dot]} />
          <View style={[styles.block, styles.dot]} />
        </View>
        <View style={[styles.block, styles.title]} />
        <View style={[styles.block, styles.row]} />
        <View style={[styles.block, styles.row]} />
        <View style={[styles.block, styles.row]} />
      </View>
    </NorvelaSkeleton>
  </Page>
);

const styles = StyleSheet.create({
  column: { gap: Spacing.space16V, paddingTop: Spacing.space16V },
  block: { borderRadius: 18 },
  card: { height: 124 },
  dots: { flexDirection: 'row', justifyContent: 'center', gap: 8 },
  dot: { width: 8, height: 8 },
  title: { width: '50%', height: 24, borderRadius: 8 },
  row: { height: 68 },
});
