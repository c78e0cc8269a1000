import { DashboardAnimated, Spacing } from '@zelto/norvela';
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

const STEP_MS = 80;

/** One block of the dashboard. They enter one after the other; whoever has nothing to show draws none. */
export function DashboardBlock({ children }: { children: ReactNode }) {
  return (
    <DashboardAnimated delayDuration={STEP_MS}>
      <View style={styles.block}>{children}</View>
    </DashboardAnimated>
  );
}

const styles = StyleSheet.create({ block: { marginBottom: Spacing.space16V } });
