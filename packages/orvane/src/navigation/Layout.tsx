import { Spacing, type Theme, useThemeAwareObject } from '@zelto/norvela';
import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';

/** A whole screen with its content in the middle. */
export function Layout({ children, style }: { children: ReactNode; style?: StyleProp<ViewStyle> }) {
  const styles = useThemeAwareObject(createStyles);
  return <SafeAreaView style={[styles.screen, style]}>{children}</SafeAreaView>;
}

const createStyles = (theme: Theme) =>
  StyleSheet.create({
    screen: {
      flex: 1,
      alignItems: 'center',
      justifyContent: 'center',
      paddingHorizontal: Spacing.space24H,
      backgroundColor: theme.bg.base,
    },
  });
