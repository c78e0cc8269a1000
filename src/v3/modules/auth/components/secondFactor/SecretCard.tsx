import { Card, NorvelaSvg, TextView, useTheme } from '@zelto/norvela';
import { StyleSheet } from 'react-native';
import { useCopy } from '@/components/copy/useCopy';

/**
 * Card with a secret key, which the customer enters in another application or writes down as a backup. A
 * press copies the key to the clipboard.
 */
export function SecretCard({ secret }: { secret: string }) {
  const { theme } = useTheme();
  const { copySecret } = useCopy();

  return (
    <Card onPress={() => copySecret(secret)} style={styles.card} testID="secret-card">
      <TextView fontType="Bold" fontSize="BodyM" textAlign="Left" style={styles.secret}>
        {secret}
      </TextView>
      <NorvelaSvg name="Copy" width={20} height={20} color={{ fill: theme.textColor.primary }} />
    </Card>
  );
}

const styles = StyleSheet.create({
  card: { width: '100%', flexDirection: 'row', alignItems: 'center', gap: 12 },
  secret: { flex: 1, minWidth: 0, lineHeight: 24, letterSpacing: 1 },
});
