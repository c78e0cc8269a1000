import { DashboardAnimated, Spacing } from '@zelto/norvela';
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

const STEP_MS = 80;

/**
 * A block of the card's dashboard. Blocks appear one after the other. If there is nothing to show, don't
 * render the block, because it would leave a gap.
 */
export function DashboardBlock({ children }: { children: ReactNode }) {
  return (
    <DashboardAnimated delayDuration={STEP_MS}>
      <View style={styles.block}>{children}</View>
    </DashboardAnimated>
  );
}

const styles = StyleSheet.create({ block: { marginBottom: Spacing.space16V } });
