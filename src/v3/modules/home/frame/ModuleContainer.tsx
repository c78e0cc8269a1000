import { Spacing } from '@zelto/norvela';
import { createContext, type ReactNode, use } from 'react';
import { StyleSheet, View } from 'react-native';
import { ModulesSize } from '../layout/moduleNames';

const ModuleContainerType = { Single: 'Single', Double: 'Double' } as const;

/** Minimum height of a row, by its size. Rows of other sizes are as high as their content. */
const MIN_HEIGHTS: Readonly<Record<string, number>> = {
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

const RowHeightContext = createContext<number | undefined>(undefined);

/** One row of widgets on the home screen. */
export function ModuleContainer({ type, size, children }: ModuleContainerProps) {
  return (
    <RowHeightContext value={MIN_HEIGHTS[size]}>
      <View style={[styles.row, type === 'Double' && styles.double]}>{children}</View>
    </RowHeightContext>
  );
}

/**
 * Wraps the content of a widget and gives it the minimum height of its row. A widget that renders nothing
 * isn't wrapped and takes no space.
 */
export function WidgetSlot({ children }: { children: ReactNode }) {
  const minHeight = use(RowHeightContext);
  return <View style={[styles.room, { minHeight }]}>{children}</View>;
}

const styles = StyleSheet.create({
  row: { width: '100%' },
  room: { flexGrow: 1, marginTop: Spacing.space16V },
  double: { flexDirection: 'row', justifyContent: 'space-between' },
});
