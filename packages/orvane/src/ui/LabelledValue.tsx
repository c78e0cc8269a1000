import { NorvelaSvg, Spacing, TextView, useTheme } from '@zelto/norvela';
import type { ReactNode } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';

interface LabelledValueProps {
  text: string;
  value: string;
  /** Shown before the value. */
  icon?: ReactNode;
  /** Shown below the value, such as what it is worth. */
  worth?: string;
  /** Opens an explanation of the value. If set, the label is a button with a question mark. */
  onHelp?: () => void;
}

/** Row with a label and a value, for the details of a transaction such as its fee. */
export function LabelledValue({ text, value, icon, worth, onHelp }: LabelledValueProps) {
  const { theme } = useTheme();
  return (
    <View style={styles.row}>
      <Pressable
        role={onHelp && 'button'}
        aria-label={text}
        disabled={!onHelp}
        onPress={onHelp}
        hitSlop={8}
        style={styles.label}
      >
        <TextView fontSize="BodyM" textColor="neutralLight" textAlign="Left" style={styles.shrinks}>
          {text}
        </TextView>
        {onHelp && (
          <NorvelaSvg name="Question" width={16} height={16} color={{ fill: theme.textColor.primary }} />
        )}
      </Pressable>
      {icon}
      <View style={styles.values}>
        <TextView fontSize="BodyM" fontType="Bold" textAlign="Right">
          {value}
        </TextView>
        {worth && (
          <TextView fontSize="BodyS" textColor="neutralLight" textAlign="Right">
            {worth}
          </TextView>
        )}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: Spacing.space12H },
  label: { flex: 1, flexDirection: 'row', alignItems: 'center', gap: Spacing.space8H },
  shrinks: { flexShrink: 1 },
  values: { maxWidth: '60%', gap: 2 },
});
