import { TextView, type Theme, useThemeAwareObject } from '@zelto/norvela';
import { StyleSheet, View } from 'react-native';

const GAP = 5;

/** Small facts with bars between them. What finds no room in the line stands below, without its bar. */
export function BarredLine({ facts }: { facts: readonly string[] }) {
  const look = useThemeAwareObject(createStyles);
  return (
    <View style={styles.window}>
      <View style={styles.line}>
        {facts.map((fact) => (
          <View key={fact} style={styles.fact}>
            <View style={look.bar} />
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
  // Hides the bar of whatever begins a line.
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
