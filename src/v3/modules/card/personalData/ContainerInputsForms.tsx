import { HeaderHeightContext } from '@react-navigation/elements';
import { Spacing, type Theme, useThemeAwareObject } from '@zelto/norvela';
import { type ReactNode, use } from 'react';
import { KeyboardAvoidingView, Platform, StyleSheet } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';

/** A short form whose button stays above the keyboard. */
export function ContainerInputsForms({ children }: { children: ReactNode }) {
  const look = useThemeAwareObject(createStyles);
  return (
    <SafeAreaView edges={['bottom']} style={look.page}>
      <KeyboardAvoidingView
        behavior="padding"
        enabled={Platform.OS === 'ios'}
        keyboardVerticalOffset={use(HeaderHeightContext)}
        style={styles.form}
      >
        {children}
      </KeyboardAvoidingView>
    </SafeAreaView>
  );
}

const styles = StyleSheet.create({
  form: { flex: 1, paddingHorizontal: Spacing.space24H, paddingBottom: Spacing.space24V },
});

const createStyles = (theme: Theme) =>
  StyleSheet.create({ page: { flex: 1, backgroundColor: theme.bg.base } });
