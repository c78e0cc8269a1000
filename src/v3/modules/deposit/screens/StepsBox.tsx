import { NorvelaSvg, TextView, type Theme, useTheme, useThemeAwareObject } from '@zelto/norvela';
import { StyleSheet, View } from 'react-native';

interface Step {
  title: string;
  subtitle: string;
  completed: boolean;
}

/** The steps of a process from top to bottom, with the completed ones highlighted. */
export function StepsBox({ steps }: { steps: readonly Step[] }) {
  const { theme } = useTheme();
  const styles = useThemeAwareObject(createStyles);
  return (
    <View style={styles.steps}>
      {steps.map(({ title, subtitle, completed }, index) => (
        <View key={title} style={styles.step}>
          <View style={styles.way}>
            <View style={[styles.circle, completed && styles.completed]}>
              <NorvelaSvg
                name="Check"
                width={14}
                height={14}
                color={{ fill: completed ? theme.textColor.successDarker : theme.textColor.neutralLight }}
              />
            </View>
            {completed && index < steps.length - 1 && <View style={styles.line} />}
          </View>
          <View style={styles.texts}>
            <TextView fontSize="SubheadlineM" fontType="Bold" textAlign="Left">
              {title}
            </TextView>
            <TextView fontSize="BodyM" textColor="neutralLight" textAlign="Left">
              {subtitle}
            </TextView>
          </View>
        </View>
      ))}
    </View>
  );
}

const createStyles = (theme: Theme) =>
  StyleSheet.create({
    steps: { width: '100%' },
    step: { flexDirection: 'row', gap: 12 },
    way: { alignItems: 'center' },
    circle: {
      width: 24,
      height: 24,
      borderRadius: 12,
      alignItems: 'center',
      justifyContent: 'center',
      backgroundColor: theme.bg.neutral,
    },
    completed: { backgroundColor: theme.bg.successLight },
    line: { flex: 1, width: 2, backgroundColor: theme.bg.success },
    texts: { flex: 1, gap: 2, paddingBottom: 20 },
  });
