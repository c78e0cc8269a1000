import {
  Card,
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

interface PanelProps {
  title: string;
  icon: NorvelaSvgName;
  isOpen: boolean;
  onToggle: () => void;
  testID?: string;
  children: ReactNode;
}

/** Card that expands and collapses when its header is pressed. */
export function Panel({ title, icon, isOpen, onToggle, testID, children }: PanelProps) {
  const { theme } = useTheme();
  const themed = useThemeAwareObject(createStyles);
  return (
    <Card style={styles.card}>
      <Pressable
        role="button"
        aria-expanded={isOpen}
        testID={testID}
        onPress={onToggle}
        style={({ pressed }) => [styles.header, pressed && styles.pressed]}
      >
        <View style={themed.icon}>
          <NorvelaSvg name={icon} width={17} height={17} color={{ fill: theme.textColor.primary }} />
        </View>
        <TextView fontSize="SubheadlineM" fontType="Bold" textAlign="Left" style={styles.title}>
          {title}
        </TextView>
        <NorvelaSvg
          name={isOpen ? 'ChevronUp' : 'ChevronDown'}
          width={14}
          height={14}
          color={{ fill: theme.textColor.primary }}
        />
      </Pressable>
      {isOpen && <View style={styles.content}>{children}</View>}
    </Card>
  );
}

const styles = StyleSheet.create({
  card: { padding: 0 },
  header: { flexDirection: 'row', alignItems: 'center', gap: 12, padding: 16, minHeight: 64 },
  pressed: { opacity: 0.6 },
  title: { flex: 1 },
  content: { gap: Spacing.space20V, paddingHorizontal: 16, paddingBottom: 20 },
});

const createStyles = (theme: Theme) =>
  StyleSheet.create({
    icon: {
      width: 36,
      height: 36,
      alignItems: 'center',
      justifyContent: 'center',
      borderRadius: 18,
      backgroundColor: theme.bg.primaryLighter,
    },
  });
