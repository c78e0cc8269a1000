import { TextView } from '@zelto/norvela';
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Layout } from '@/components/Layout';

export function Page({ children }: { children: ReactNode }) {
  return (
    <Layout>
      <View style={styles.page}>{children}</View>
    </Layout>
  );
}

export function Section({ title, children }: { title: string; children: ReactNode }) {
  return (
    <View style={styles.section}>
      <TextView fontSize="BodyS" textColor="neutralLight" textAlign="Left">
        {title}
      </TextView>
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  page: { width: '100%', gap: 24, paddingBottom: 40 },
  section: { gap: 10 },
});
