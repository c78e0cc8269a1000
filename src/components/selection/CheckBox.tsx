import type { ReactNode } from 'react';
import { Pressable, type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { CheckMark } from './CheckMark';

interface CheckBoxProps {
  /** Called with the new value. The check mark changes when the caller passes that value in `checked`. */
  checkBoxChangedCallback: (checked: boolean) => void;
  checked?: boolean;
  checkDesign?: boolean;
  /** The label. */
  children?: ReactNode;
  flexDirection?: ViewStyle['flexDirection'];
  checkboxStyle?: StyleProp<ViewStyle>;
  viewStyle?: StyleProp<ViewStyle>;
  id?: string;
}

/** Controlled check box of the older screens. The design system's `CheckBox` keeps its own state. */
export function CheckBox({
  checkBoxChangedCallback,
  checked = false,
  checkDesign,
  children,
  flexDirection = 'row',
  checkboxStyle,
  viewStyle,
  id = '',
}: CheckBoxProps) {
  const toggle = () => checkBoxChangedCallback(!checked);
  return (
    <Pressable
      testID={`ripple-${id}`}
      role="checkbox"
      aria-checked={checked}
      hitSlop={13}
      onPress={toggle}
      style={({ pressed }) => [styles.row, { flexDirection }, pressed && styles.pressed, viewStyle]}
    >
      <CheckMark checked={checked} checkDesign={checkDesign} style={[styles.mark, checkboxStyle]} />
      {children}
    </Pressable>
  );
}

const styles = StyleSheet.create({
  row: { alignItems: 'center', maxWidth: 340, minHeight: 18 },
  mark: { margin: 9 },
  pressed: { opacity: 0.5 },
});
