import {
  NorvelaSvg,
  type NorvelaSvgName,
  Spacing,
  TextView,
  type Theme,
  useTheme,
  useThemeAwareObject,
} from '@zelto/norvela';
import type { ReactNode } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';

interface ButtonRowSettingsProps {
  title: string;
  icon: NorvelaSvgName;
  testID: string;
  /** Undefined for rows that have a control of their own at the end. */
  onPress?: () => void;
  isWarning?: boolean;
  /** Shown at the end of the row: a value, a badge or a control. */
  children?: ReactNode;
}

/** Row of the profile screen. */
export function ButtonRowSettings({
  title,
  icon,
  testID,
  onPress,
  isWarning = false,
  children,
}: ButtonRowSettingsProps) {
  const { theme } = useTheme();
  const styles = useThemeAwareObject(createStyles);
  const content = (
    <>
      <View style={[styles.icon, isWarning && styles.warning]}>
        <NorvelaSvg
          name={icon}
          width={18}
          height={18}
          color={{ fill: theme.textColor[isWarning ? 'error' : 'primary'] }}
        />
      </View>
      <TextView
        fontSize="BodyM"
        textAlign="Left"
        textColor={isWarning ? 'error' : 'neutralDarker'}
        style={styles.title}
      >
        {title}
      </TextView>
      {children}
    </>
  );
  // A row with a control of its own isn't a button, because screen readers can't reach a control inside a
  // button.
  return onPress ? (
    <Pressable
      role="button"
      aria-label={title}
      testID={testID}
      onPress={onPress}
      style={({ pressed }) => [styles.row, pressed && styles.pressed]}
    >
      {content}
    </Pressable>
  ) : (
    <View testID={testID} style={styles.row}>
      {content}
    </View>
  );
}

const createStyles = (theme: Theme) =>
  StyleSheet.create({
    row: {
      flexDirection: 'row',
      alignItems: 'center',
      gap: Spacing.space12H,
      width: '100%',
      minHeight: 60,
      paddingVertical: Spacing.space8V,
      borderBottomWidth: StyleSheet.hairlineWidth,
      borderBottomColor: theme.stroke.neutralLighter,
    },
    pressed: { opacity: 0.6 },
    icon: {
      width: 36,
      height: 36,
      borderRadius: 18,
      alignItems: 'center',
      justifyContent: 'center',
      backgroundColor: theme.bg.primaryLightest,
    },
    warning: { backgroundColor: theme.bg.errorLighter },
    title: { flex: 1 },
  });
