import { type Theme, useThemeAwareObject } from '@zelto/norvela';
import { StyleSheet, View } from 'react-native';

/** Line between rows that extends over the side margins of the screen. */
export function Separator() {
  const styles = useThemeAwareObject(createStyles);
  return <View style={styles.line} />;
}

const createStyles = (theme: Theme) =>
  StyleSheet.create({
    line: { width: '125%', height: 1, left: -50, backgroundColor: theme.stroke.neutralLighter },
  });
