import { type Theme, useThemeAwareObject } from '@zelto/norvela';
import type { ReactNode } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { CheckBox as CheckedBox } from '@/assets/drawings/controls';

interface CheckBoxSquareProps {
  checked?: boolean;
  onCheck?: () => void;
  /** The label. */
  children?: ReactNode;
}

/** Square check box in front of a statement that the customer confirms. */
export function CheckBoxSquare({ checked = false, onCheck, children }: CheckBoxSquareProps) {
  const styles = useThemeAwareObject(createStyles);
  const check = () => onCheck?.();
  return (
    <Pressable
      role="checkbox"
      aria-checked={checked}
      hitSlop={12}
      onPress={check}
      style={({ pressed }) => [styles.row, pressed && styles.pressed]}
    >
      {checked ? <CheckedBox width={20} height={20} /> : <View style={styles.box} />}
      {children}
    </Pressable>
  );
}

const createStyles = (theme: Theme) =>
  StyleSheet.create({
    row: { flexDirection: 'row', alignItems: 'center', gap: 10 },
    pressed: { opacity: 0.6 },
    box: {
      width: 20,
      height: 20,
      borderWidth: 1,
      borderRadius: 3,
      borderColor: theme.stroke.neutralLight,
    },
  });
