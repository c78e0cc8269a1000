import { Spacing, type Theme, useThemeAwareObject } from '@zelto/norvela';
import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';

/** The room under a screen's header: the theme's ground with the usual margins, or without them for lists with their own. */
export function Page({ children, isFlush = false }: { children: ReactNode; isFlush?: boolean }) {
  const styles = useThemeAwareObject(createStyles);
  return (
    <SafeAreaView edges={['bottom']} style={[styles.page, isFlush && styles.flush]}>
      {children}
    </SafeAreaView>
  );
}

const createStyles = (theme: Theme) =>
  StyleSheet.create({
    page: {
      flex: 1,
      backgroundColor: theme.bg.base,
      paddingHorizontal: Spacing.space20H,
      paddingBottom: Spacing.space16V,
    },
    flush: { paddingHorizontal: 0, paddingBottom: 0 },
  });
