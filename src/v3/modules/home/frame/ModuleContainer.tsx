import { Spacing } from '@zelto/norvela';
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { ModulesSize } from '../layout/moduleNames';

export const ModuleContainerType = { Single: 'Single', Double: 'Double' } as const;

/** Of a row by its size. A content that needs more gets it; other sizes leave it all to the content. */
const HEIGHTS: Readonly<Record<string, number>> = {
  [ModulesSize.XSmall]: 48,
  [ModulesSize.NoCard]: 48,
  [ModulesSize.Banner]: 80,
  [ModulesSize.Small]: 160,
  [ModulesSize.Medium]: 160,
  [ModulesSize.Large]: 250,
};

interface ModuleContainerProps {
  type: keyof typeof ModuleContainerType;
  size: string;
  children?: ReactNode;
}

/** One row of the home. */
export function ModuleContainer({ type, size, children }: ModuleContainerProps) {
  return (
    <View style={[styles.row, type === 'Double' && styles.double, { minHeight: HEIGHTS[size] }]}>
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { width: '100%', marginTop: Spacing.space16V },
  double: { flexDirection: 'row', justifyContent: 'space-between' },
});
