import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Layout } from '../Layout';

/** Under the chevron that leads back to the contents. */
export function SecondPage({ onBack, children }: { onBack: () => void; children: ReactNode }) {
  return (
    <Layout onPressHeaderBtn={onBack}>
      <View style={styles.page}>{children}</View>
    </Layout>
  );
}

const styles = StyleSheet.create({ page: { width: '100%', gap: 28, paddingBottom: 40 } });
