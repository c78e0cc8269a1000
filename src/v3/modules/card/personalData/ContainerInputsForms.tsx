import { Spacing, type Theme, useThemeAwareObject } from '@zelto/norvela';
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';

/** Layout of a screen with a short form. */
export function ContainerInputsForms({ children }: { children: ReactNode }) {
  const themedStyles = useThemeAwareObject(createStyles);
  return (
    <SafeAreaView edges={['bottom']} style={themedStyles.page}>
      <View style={styles.form}>{children}</View>
    </SafeAreaView>
  );
}

const styles = StyleSheet.create({
  form: { flex: 1, paddingHorizontal: Spacing.space24H, paddingBottom: Spacing.space24V },
});

const createStyles = (theme: Theme) =>
  StyleSheet.create({ page: { flex: 1, backgroundColor: theme.bg.base } });
