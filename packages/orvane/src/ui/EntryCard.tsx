import { Card, NorvelaSvg, Spacing, TextView, useTheme } from '@zelto/norvela';
import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';

interface EntryCardProps {
  icon: ReactNode;
  text: string;
  testID: string;
  onPress: () => void;
}

/** Card in the wallet's "Panel" tab that opens another screen. */
export function EntryCard({ icon, text, testID, onPress }: EntryCardProps) {
  const { theme } = useTheme();
  return (
    <Card testID={testID} onPress={onPress} style={styles.card}>
      {icon}
      <TextView fontSize="BodyM" fontType="Bold" textAlign="Left" style={styles.text}>
        {text}
      </TextView>
      <NorvelaSvg name="ChevronRight" width={16} height={16} color={{ fill: theme.textColor.primary }} />
    </Card>
  );
}

const styles = StyleSheet.create({
  card: { flexDirection: 'row', alignItems: 'center', gap: Spacing.space16H },
  text: { flex: 1 },
});
