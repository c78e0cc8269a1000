import { NorvelaSvg, type Theme, useThemeAwareObject } from '@zelto/norvela';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

const SIZE = 12;

interface CheckMarkProps {
  checked: boolean;
  /** When checked, shows a filled circle with a tick instead of a dot. */
  checkDesign?: boolean;
  style?: StyleProp<ViewStyle>;
}

/** Round mark of the older check boxes and of radio buttons. */
export function CheckMark({ checked, checkDesign = false, style }: CheckMarkProps) {
  const styles = useThemeAwareObject(createStyles);
  return (
    <View
      style={[
        styles.ring,
        (checked || checkDesign) && styles.active,
        checked && checkDesign && styles.filled,
        style,
      ]}
    >
      {checked &&
        (checkDesign ? (
          <NorvelaSvg name="Check" width={SIZE - 2} height={SIZE - 2} color={{ fill: 'white' }} />
        ) : (
          <View style={styles.dot} />
        ))}
    </View>
  );
}

const createStyles = (theme: Theme) =>
  StyleSheet.create({
    ring: {
      alignItems: 'center',
      justifyContent: 'center',
      width: SIZE,
      height: SIZE,
      borderWidth: 1,
      borderRadius: SIZE / 2,
      borderColor: theme.stroke.neutralDark,
    },
    active: { borderColor: theme.stroke.primary },
    filled: { backgroundColor: theme.bg.primary },
    dot: { width: '50%', height: '50%', borderRadius: SIZE / 2, backgroundColor: theme.bg.primary },
  });
