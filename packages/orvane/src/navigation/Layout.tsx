import { Spacing, type Theme, useThemeAwareObject } from '@zelto/norvela';
import type { ReactNode } from 'react';
import { ScrollView, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';

interface LayoutProps {
  children: ReactNode;
  /** Buttons that stay at the bottom of the screen. */
  footer?: ReactNode;
  style?: StyleProp<ViewStyle>;
}

/** A whole screen with its content in the middle. */
export function Layout({ children, footer, style }: LayoutProps) {
  const styles = useThemeAwareObject(createStyles);
  return (
    <SafeAreaView style={styles.screen}>
      <ScrollView alwaysBounceVertical={false} contentContainerStyle={[styles.content, style]}>
        {children}
      </ScrollView>
      {footer && <View style={styles.footer}>{footer}</View>}
    </SafeAreaView>
  );
}

const createStyles = (theme: Theme) =>
  StyleSheet.create({
    screen: { flex: 1, backgroundColor: theme.bg.base },
    content: {
      flexGrow: 1,
      alignItems: 'center',
      justifyContent: 'center',
      paddingHorizontal: Spacing.space24H,
    },
    footer: { gap: Spacing.space16V, paddingHorizontal: Spacing.space24H, paddingVertical: Spacing.space16V },
  });
