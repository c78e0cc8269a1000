import { NorvelaSvg, type Theme, useTheme, useThemeAwareObject } from '@zelto/norvela';
import type { ReactNode } from 'react';
import { Pressable, StyleSheet } from 'react-native';

interface HeaderPillProps {
  /** For screen readers. */
  label: string;
  onPress: () => void;
  testID: string;
  children: ReactNode;
}

/** Button in the wallet's header that opens a bottom sheet. */
export function HeaderPill({ label, onPress, testID, children }: HeaderPillProps) {
  const { theme } = useTheme();
  const styles = useThemeAwareObject(createStyles);
  return (
    <Pressable
      role="button"
      aria-label={label}
      testID={testID}
      hitSlop={2}
      onPress={onPress}
      style={({ pressed }) => [styles.pill, pressed && styles.pressed]}
    >
      {children}
      <NorvelaSvg name="ChevronDown" width={12} height={12} color={{ fill: theme.textColor.neutralLight }} />
    </Pressable>
  );
}

const createStyles = (theme: Theme) =>
  StyleSheet.create({
    pill: {
      flexDirection: 'row',
      alignItems: 'center',
      gap: 8,
      height: 40,
      paddingHorizontal: 12,
      borderWidth: 1,
      borderRadius: 24,
      borderColor: theme.bg.neutralDark,
    },
    pressed: { opacity: 0.8 },
  });
