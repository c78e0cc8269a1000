import { NorvelaSvg, Spacing, TextView, useTheme } from '@zelto/norvela';
import { useTranslation } from 'react-i18next';
import { Pressable, StyleSheet } from 'react-native';
import { host } from '../host';
import { generateEllipsis } from './formats';

interface CopyRowProps {
  label?: string;
  /** Shown shortened, copied whole. */
  text: string;
  onCopy?: () => void;
}

/** An address, a press away from the clipboard. */
export function CopyRow({ label, text, onCopy }: CopyRowProps) {
  const { t } = useTranslation();
  const { theme } = useTheme();
  return (
    <Pressable
      role="button"
      aria-label={`${t('copy')} ${label ?? text}`}
      onPress={() => {
        onCopy?.();
        host.copy(text);
      }}
      style={styles.row}
    >
      <TextView fontSize="BodyM" textColor="neutralLight" textAlign="Left" style={styles.label}>
        {label ?? generateEllipsis({ text, to: 16, from: 8 })}
      </TextView>
      {label && (
        <TextView fontSize="BodyM" fontType="Bold" textAlign="Right">
          {generateEllipsis({ text, to: 6, from: 4 })}
        </TextView>
      )}
      <NorvelaSvg name="ContentCopy" width={18} height={18} color={{ fill: theme.textColor.primary }} />
    </Pressable>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: Spacing.space8H, minHeight: 44 },
  label: { flex: 1 },
});
