import { Spacing, TextView, type Theme, useThemeAwareObject } from '@zelto/norvela';
import { Pressable, StyleSheet, View } from 'react-native';

interface ChoiceRowProps {
  label: string;
  options: readonly { value: string; label: string }[];
  value: string;
  onChange: (value: string) => void;
}

/** A setting with a few values, all in sight. */
export function ChoiceRow({ label, options, value, onChange }: ChoiceRowProps) {
  const styles = useThemeAwareObject(createStyles);
  return (
    <View style={styles.row} role="radiogroup" aria-label={label}>
      <TextView fontType="Bold" fontSize="SubheadlineM" textAlign="Left">
        {label}
      </TextView>
      <View style={styles.options}>
        {options.map((option) => {
          const chosen = option.value === value;
          return (
            <Pressable
              key={option.value}
              role="radio"
              aria-checked={chosen}
              onPress={() => onChange(option.value)}
              style={[styles.option, chosen && styles.chosen]}
            >
              <TextView fontSize="BodyM" fontType={chosen ? 'Bold' : 'Regular'}>
                {option.label}
              </TextView>
            </Pressable>
          );
        })}
      </View>
    </View>
  );
}

const createStyles = (theme: Theme) =>
  StyleSheet.create({
    row: { width: '100%', gap: Spacing.space8V, marginTop: Spacing.space16V },
    options: { flexDirection: 'row', gap: Spacing.space8H },
    option: {
      flex: 1,
      minHeight: 44,
      alignItems: 'center',
      justifyContent: 'center',
      borderRadius: 12,
      borderWidth: 1,
      borderColor: theme.stroke.neutralLighter,
    },
    chosen: { borderWidth: 2, borderColor: theme.stroke.primary },
  });
