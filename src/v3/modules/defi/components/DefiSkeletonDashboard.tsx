import { NorvelaSkeleton, Spacing } from '@zelto/norvela';
import { StyleSheet, View } from 'react-native';
import { Page } from '@/components/Page';

/** Placeholder for DeFi screens that are loading: a card, a heading and rows. */
export const DefiSkeletonDashboard = () => (
  <Page>
    <NorvelaSkeleton>
      <View style={styles.column}>
        <View style={[styles.block, styles.card]} />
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
  card: { height: 180 },
  title: { width: '50%', height: 24, borderRadius: 8 },
  row: { height: 68 },
});
