import {
  NorvelaSvg,
  type NorvelaSvgName,
  Spacing,
  TextView,
  type Theme,
  useTheme,
  useThemeAwareObject,
} from '@zelto/norvela';
import { Pressable, StyleSheet, View } from 'react-native';

interface LinkRowProps {
  icon: NorvelaSvgName;
  label: string;
  testID: string;
  onPress: () => void;
}

/** A setting with a screen of its own. */
export function LinkRow({ icon, label, testID, onPress }: LinkRowProps) {
  const { theme } = useTheme();
  const styles = useThemeAwareObject(createStyles);
  return (
    <Pressable role="button" aria-label={label} testID={testID} onPress={onPress} style={styles.row}>
      <View style={styles.icon}>
        <NorvelaSvg name={icon} width={18} height={18} color={{ fill: theme.textColor.primary }} />
      </View>
      <TextView fontSize="SubheadlineM" textAlign="Left" style={styles.label}>
        {label}
      </TextView>
      <NorvelaSvg name="ChevronRight" width={16} height={16} color={{ fill: theme.textColor.neutralDark }} />
    </Pressable>
  );
}

const createStyles = (theme: Theme) =>
  StyleSheet.create({
    row: {
      flexDirection: 'row',
      alignItems: 'center',
      gap: 12,
      width: '100%',
      minHeight: 56,
      borderBottomWidth: StyleSheet.hairlineWidth,
      borderBottomColor: theme.stroke.neutralLighter,
    },
    icon: {
      width: 36,
      height: 36,
      borderRadius: 18,
      alignItems: 'center',
      justifyContent: 'center',
      backgroundColor: theme.bg.primaryLightest,
    },
    label: { flex: 1, marginVertical: Spacing.space8V },
  });
