import { TextView, type Theme, useThemeAwareObject } from '@zelto/norvela';
import { StyleSheet, View } from 'react-native';

const GAP = 5;

/** Short texts with bars between them. A text that doesn't fit starts a new line, without a bar before it. */
export function SeparatedTexts({ facts }: { facts: readonly string[] }) {
  const themedStyles = useThemeAwareObject(createStyles);
  return (
    <View style={styles.window}>
      <View style={styles.line}>
        {facts.map((fact) => (
          <View key={fact} style={styles.fact}>
            <View style={themedStyles.bar} />
            <TextView fontSize="BodyS" textColor="neutralLight" textAlign="Left">
              {fact}
            </TextView>
          </View>
        ))}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  // Hides the bar before the first text of each line.
  window: { overflow: 'hidden' },
  line: { flexDirection: 'row', flexWrap: 'wrap', marginLeft: -(GAP + 1) },
  fact: { marginRight: GAP, paddingLeft: GAP + 1 },
});

const createStyles = (theme: Theme) =>
  StyleSheet.create({
    bar: {
      position: 'absolute',
      left: 0,
      top: 2,
      bottom: 2,
      width: 1,
      backgroundColor: theme.textColor.neutralLight,
    },
  });
