import { DashboardAnimated, Spacing } from '@zelto/norvela';
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

/** Time between the appearance of one block and the next. */
const STAGGER_MS = 80;

/**
 * A block of the card's dashboard. Blocks appear one after the other. If there is nothing to show, don't
 * render the block, because an empty block would leave a gap.
 */
export function DashboardBlock({ children }: { children: ReactNode }) {
  return (
    <DashboardAnimated delayDuration={STAGGER_MS}>
      <View style={styles.block}>{children}</View>
    </DashboardAnimated>
  );
}

const styles = StyleSheet.create({ block: { marginBottom: Spacing.space16V } });
