import { Spacing, TextView, type Theme, useThemeAwareObject } from '@zelto/norvela';
import { Pressable, type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { CheckMark } from './CheckMark';

interface CheckBoxFieldProps {
  text: string;
  checked?: boolean;
  /** Called only if the field isn't checked yet: callers use several fields as a choice. */
  onCheck?: () => void;
  style?: StyleProp<ViewStyle>;
}

/** Row with a radio button. It is cleared only by choosing another row. */
export function CheckBoxField({ text, checked = false, onCheck, style }: CheckBoxFieldProps) {
  const styles = useThemeAwareObject(createStyles);
  const check = () => {
    if (!checked) onCheck?.();
  };
  return (
    <Pressable
      testID="btn-check-box"
      role="radio"
      aria-checked={checked}
      onPress={check}
      style={({ pressed }) => [styles.row, pressed && styles.pressed, style]}
    >
      <CheckMark checked={checked} />
      <TextView fontSize="BodyM" textAlign="Left" style={styles.text}>
        {text}
      </TextView>
    </Pressable>
  );
}

const createStyles = (theme: Theme) =>
  StyleSheet.create({
    row: {
      flexDirection: 'row',
      alignItems: 'center',
      width: '100%',
      minHeight: 48,
      paddingVertical: Spacing.space12V,
      borderBottomWidth: 0.5,
      borderBottomColor: theme.stroke.neutralLighter,
    },
    pressed: { opacity: 0.5 },
    text: { flexShrink: 1, marginLeft: Spacing.space12H },
  });
