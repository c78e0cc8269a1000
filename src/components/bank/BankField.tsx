import { type FontTypeName, NorvelaSvg, Spacing, TextView, useTheme } from '@zelto/norvela';
import type { ReactNode } from 'react';
import { useTranslation } from 'react-i18next';
import { Pressable, StyleSheet, View } from 'react-native';

interface BankFieldProps {
  label?: string;
  value?: string;
  valueType?: FontTypeName;
  /** Copies the value; the field offers it. */
  onCopy?: (value: string) => void;
}

/** One piece of an account's data under its name. */
export function BankField({ label, value = '', valueType = 'Regular', onCopy }: BankFieldProps) {
  const { t } = useTranslation();
  const { theme } = useTheme();
  const content = (
    <>
      <TextView fontSize="BodyS" textColor="neutralLight" textAlign="Left">
        {label}
      </TextView>
      <View style={styles.line}>
        <TextView fontSize="BodyM" fontType={valueType} textAlign="Left" style={styles.value}>
          {value}
        </TextView>
        {onCopy && (
          <View>
            <NorvelaSvg name="Copy" width={16} height={16} color={{ fill: theme.textColor.primary }} />
          </View>
        )}
      </View>
    </>
  );
  if (!onCopy) return <View style={styles.field}>{content}</View>;
  return (
    <Pressable
      role="button"
      aria-label={`${label} ${value}. ${t('copy')}`}
      onPress={() => onCopy(value)}
      style={({ pressed }) => [styles.field, pressed && styles.pressed]}
    >
      {content}
    </Pressable>
  );
}

/** Two fields share the width; a third one has a line of its own. */
export const BankRow = ({ children }: { children: ReactNode }) => <View style={styles.row}>{children}</View>;

const styles = StyleSheet.create({
  row: { flexDirection: 'row', flexWrap: 'wrap', columnGap: Spacing.space16H, rowGap: 8 },
  field: { flexGrow: 1, flexShrink: 1, flexBasis: '40%', gap: 4, minHeight: 44 },
  pressed: { opacity: 0.5 },
  line: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  value: { flexShrink: 1 },
});
