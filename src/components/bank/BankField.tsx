import { type FontTypeName, NorvelaSvg, Spacing, TextView, useTheme } from '@zelto/norvela';
import { createContext, type ReactNode, use } from 'react';
import { useTranslation } from 'react-i18next';
import { Pressable, StyleSheet, View } from 'react-native';

const IsInRowContext = createContext(false);

/** Longer values, mostly account numbers, get a line of their own so that they don't wrap. */
const MAX_HALF_WIDTH_LENGTH = 20;

interface BankFieldProps {
  label?: string;
  /** Undefined or null if the account has no such value. */
  value?: string | null;
  valueType?: FontTypeName;
  /** Makes the field a button that copies its value. */
  onCopy?: (value: string) => void;
}

/** One detail of a bank account, below its label. */
export function BankField({ label, value, valueType = 'Regular', onCopy }: BankFieldProps) {
  const { t } = useTranslation();
  const { theme } = useTheme();
  const isInRow = use(IsInRowContext);
  const valueText = value ?? '';
  const widthStyle = valueText.length > MAX_HALF_WIDTH_LENGTH ? styles.wide : styles.half;
  const fieldStyle = [styles.field, isInRow && widthStyle];

  const content = (
    <>
      <TextView fontSize="BodyS" textColor="neutralLight" textAlign="Left">
        {label}
      </TextView>
      <View style={styles.line}>
        <TextView fontSize="BodyM" fontType={valueType} textAlign="Left" style={styles.value}>
          {valueText}
        </TextView>
        {onCopy && (
          <View>
            <NorvelaSvg name="Copy" width={16} height={16} color={{ fill: theme.textColor.primary }} />
          </View>
        )}
      </View>
    </>
  );
  if (!onCopy) return <View style={fieldStyle}>{content}</View>;
  return (
    <Pressable
      role="button"
      aria-label={`${label} ${valueText}. ${t('copy')}`}
      onPress={() => onCopy(valueText)}
      style={({ pressed }) => [fieldStyle, pressed && styles.pressed]}
    >
      {content}
    </Pressable>
  );
}

/** Row in which two short fields share a line. */
export const BankFieldRow = ({ children }: { children: ReactNode }) => (
  <IsInRowContext value={true}>
    <View style={styles.row}>{children}</View>
  </IsInRowContext>
);

const styles = StyleSheet.create({
  row: { flexDirection: 'row', flexWrap: 'wrap', columnGap: Spacing.space16H, rowGap: 8 },
  field: { gap: 4, minHeight: 44 },
  half: { flexGrow: 1, flexShrink: 1, flexBasis: '40%' },
  wide: { flexBasis: '100%' },
  pressed: { opacity: 0.5 },
  line: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  value: { flexShrink: 1 },
});
