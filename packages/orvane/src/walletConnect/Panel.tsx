import { Spacing, type Theme, useThemeAwareObject } from '@zelto/norvela';
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

/** Bordered box for details that belong together on the page of a site's request. */
export function Panel({ children }: { children: ReactNode }) {
  const styles = useThemeAwareObject(createStyles);
  return <View style={styles.panel}>{children}</View>;
}

const createStyles = (theme: Theme) =>
  StyleSheet.create({
    panel: {
      alignSelf: 'stretch',
      gap: Spacing.space12V,
      padding: Spacing.space16H,
      borderRadius: 16,
      borderWidth: StyleSheet.hairlineWidth,
      borderColor: theme.stroke.hairline,
      backgroundColor: theme.bg.neutralLightest,
    },
  });
