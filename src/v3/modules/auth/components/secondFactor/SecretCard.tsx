import { Card, NorvelaSvg, TextView, useTheme } from '@zelto/norvela';
import { useTranslation } from 'react-i18next';
import { StyleSheet } from 'react-native';
import { showToast } from '@/app/shared/toast';
import { clipboard } from '@/platform/clipboard';

/** A key that the user takes somewhere else, in groups for copying by hand; a press copies it whole. */
export function SecretCard({ secret }: { secret: string }) {
  const { t } = useTranslation();
  const { theme } = useTheme();
  const copy = async () => {
    await clipboard.copy(secret);
    showToast(t('copied_to_clipboard'));
  };
  return (
    <Card onPress={copy} style={styles.card} testID="secret-card">
      <TextView fontType="Bold" fontSize="BodyM" textAlign="Left" style={styles.secret}>
        {secret.replace(/(.{4})(?=.)/g, '$1 ')}
      </TextView>
      <NorvelaSvg name="Copy" width={20} height={20} color={{ fill: theme.textColor.primary }} />
    </Card>
  );
}

const styles = StyleSheet.create({
  card: { width: '100%', flexDirection: 'row', alignItems: 'center', gap: 12 },
  secret: { flex: 1, minWidth: 0, lineHeight: 24, letterSpacing: 1 },
});
