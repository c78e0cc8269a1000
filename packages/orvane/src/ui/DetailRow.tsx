import { NorvelaSvg, Spacing, TextView, useTheme } from '@zelto/norvela';
import { useTranslation } from 'react-i18next';
import { Pressable, StyleSheet } from 'react-native';
import { host } from '../host';

interface DetailRowProps {
  label: string;
  value: string;
  /** The text that a press copies in full, while `value` may be shortened. */
  copies?: string;
  onCopy?: () => void;
}

/** Row with a label and a value, for details of a transaction or a collectible. */
export function DetailRow({ label, value, copies, onCopy }: DetailRowProps) {
  const { t } = useTranslation();
  const { theme } = useTheme();

  const handlePress = () => {
    onCopy?.();
    if (copies) host.copy(copies);
  };
  return (
    <Pressable
      disabled={!copies}
      onPress={handlePress}
      role={copies ? 'button' : undefined}
      aria-label={copies ? `${t('copy')}: ${label}` : undefined}
      style={styles.row}
    >
      <TextView fontSize="BodyM" textColor="neutralLight" textAlign="Left">
        {label}
      </TextView>
      <TextView fontSize="BodyM" fontType="Bold" textAlign="Right" style={styles.value}>
        {value}
      </TextView>
      {copies && (
        <NorvelaSvg name="ContentCopy" width={18} height={18} color={{ fill: theme.textColor.primary }} />
      )}
    </Pressable>
  );
}

const styles = StyleSheet.create({
  row: { minHeight: 44, flexDirection: 'row', alignItems: 'center', gap: Spacing.space8H },
  value: { flex: 1, minWidth: 0 },
});
