import { TextView, type TextViewProps } from '@zelto/norvela';
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

export interface CalculatorRowProps {
  text: string;
  value: string;
  /** Shown before the value. */
  picture?: ReactNode;
  /** A second value in lighter type, such as what the first is worth. */
  value2?: string;
  textStyle?: TextViewProps['style'];
  valueStyle?: TextViewProps['style'];
  /** Hides the row. */
  disabled?: boolean;
}

export function CalculatorRow({
  text,
  value,
  picture,
  value2,
  textStyle,
  valueStyle,
  disabled = false,
}: CalculatorRowProps) {
  if (disabled) return null;
  return (
    <View style={styles.row}>
      <TextView fontSize="BodyM" textAlign="Left" style={[styles.label, textStyle]}>
        {text}
      </TextView>
      <View style={styles.values}>
        <View style={styles.value}>
          {picture}
          <TextView fontSize="BodyM" fontType="Bold" textAlign="Right" style={valueStyle}>
            {value.trim()}
          </TextView>
        </View>
        {value2 ? (
          <TextView fontSize="BodyM" textColor="neutralLight" textAlign="Right">
            {value2}
          </TextView>
        ) : null}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', width: '100%', gap: 16, paddingVertical: 6 },
  label: { flex: 1 },
  value: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  values: { alignItems: 'flex-end', maxWidth: '60%' },
});
