import { Spacing, type Theme, useThemeAwareObject } from '@zelto/norvela';
import type { ReactNode } from 'react';
import { Keyboard, ScrollView, StyleSheet, View } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';

interface ScreenProps {
  children: ReactNode;
  /** The buttons, which stay at the bottom. */
  footer?: ReactNode;
}

/** Layout of a screen below a header: the content scrolls, the buttons don't. */
export function Screen({ children, footer }: ScreenProps) {
  const styles = useThemeAwareObject(createStyles);
  return (
    <SafeAreaView edges={['bottom']} style={styles.screen}>
      <ScrollView
        contentContainerStyle={styles.content}
        keyboardShouldPersistTaps="handled"
        showsVerticalScrollIndicator={false}
      >
        {children}
      </ScrollView>
      {footer && (
        // Gets the taps on a disabled button, and ends the typing as a tap on the content does. An iPhone's number
        // pad has no key for that, and some screens judge an amount only then.
        <View
          onStartShouldSetResponder={() => true}
          onResponderRelease={() => Keyboard.dismiss()}
          style={styles.footer}
        >
          {footer}
        </View>
      )}
    </SafeAreaView>
  );
}

const createStyles = (theme: Theme) =>
  StyleSheet.create({
    screen: { flex: 1, backgroundColor: theme.bg.base },
    content: {
      flexGrow: 1,
      gap: Spacing.space16V,
      paddingHorizontal: Spacing.space24H,
      paddingVertical: Spacing.space16V,
    },
    footer: { paddingHorizontal: Spacing.space24H, paddingVertical: Spacing.space16V },
  });
