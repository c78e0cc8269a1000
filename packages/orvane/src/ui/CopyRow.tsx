import { NorvelaSvg, Spacing, TextView, useTheme } from '@zelto/norvela';
import { useTranslation } from 'react-i18next';
import { Pressable, StyleSheet } from 'react-native';
import { host } from '../host';
import { generateEllipsis } from './formats';

/** In characters. A longer text is cut off. */
const MAX_LENGTH = 30;

/** Row with a shortened address. A press copies the whole address. */
export function CopyRow({ text }: { text: string }) {
  const { t } = useTranslation();
  const { theme } = useTheme();
  return (
    <Pressable
      role="button"
      aria-label={`${t('copy')} ${text}`}
      onPress={() => host.copy(text)}
      style={styles.row}
    >
      <TextView
        fontSize="BodyM"
        textColor="neutralLight"
        textAlign="Left"
        nativeProps={{ numberOfLines: 1 }}
        style={styles.text}
      >
        {text.length > MAX_LENGTH ? generateEllipsis({ text, to: MAX_LENGTH, from: 0 }) : text}
      </TextView>
      <NorvelaSvg name="ContentCopy" width={18} height={18} color={{ fill: theme.textColor.primary }} />
    </Pressable>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: Spacing.space8H, minHeight: 44 },
  text: { flex: 1 },
});
