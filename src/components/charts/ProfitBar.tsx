import { TextView, type Theme, useThemeAwareObject } from '@zelto/norvela';
import { Pressable, StyleSheet, View } from 'react-native';

interface CurrencyProfitChartBarProps {
  label: string;
  /** Height relative to the highest bar, from 0 to 1. */
  percentage: number;
  barsWidth: 'LARGE' | 'MEDIUM';
  selected: boolean;
  onSelect: () => void;
}

const WIDTHS = { LARGE: 24, MEDIUM: 20 };
/** Height of the highest bar in per cent, which leaves some space above it. */
const MAX_HEIGHT_PERCENTAGE = 80;

/** Bar for the yield in one part of a period, such as a month of a year. */
export function CurrencyProfitChartBar({
  label,
  percentage,
  barsWidth,
  selected,
  onSelect,
}: CurrencyProfitChartBarProps) {
  const styles = useThemeAwareObject(createStyles);
  const share = Math.min(Math.max(Number.isFinite(percentage) ? percentage : 0, 0), 1);
  return (
    <Pressable
      role="radio"
      aria-checked={selected}
      aria-label={label}
      onPress={onSelect}
      style={styles.column}
    >
      <View style={[styles.background, { width: WIDTHS[barsWidth] }]}>
        <View
          style={[styles.bar, selected && styles.selected, { height: `${share * MAX_HEIGHT_PERCENTAGE}%` }]}
        />
      </View>
      <TextView
        fontSize="BodyS"
        fontType={selected ? 'Bold' : 'Regular'}
        textColor={selected ? 'primary' : 'neutralDark'}
        nativeProps={{ numberOfLines: 1 }}
      >
        {label}
      </TextView>
    </Pressable>
  );
}

const createStyles = (theme: Theme) =>
  StyleSheet.create({
    column: { minWidth: 24, alignItems: 'center', gap: 4 },
    background: { height: 100, justifyContent: 'flex-end' },
    bar: {
      borderTopLeftRadius: 6,
      borderTopRightRadius: 6,
      backgroundColor: theme.stroke.primary,
      opacity: 0.6,
    },
    selected: { opacity: 1 },
  });
