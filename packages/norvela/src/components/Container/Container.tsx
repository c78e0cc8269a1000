import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import type { Theme } from '../../theme/palettes';
import { useThemeAwareObject } from '../../theme/ThemeProvider';
import { Spacing } from '../../tokens/spacing';

export interface ContainerProps {
  children?: ReactNode;
  /** Can't override the container's `flex`, horizontal padding and background colour. */
  style?: StyleProp<ViewStyle>;
  testID?: string;
}

export function Container({ children, style, testID }: ContainerProps) {
  const styles = useThemeAwareObject(createStyles);
  return (
    <View style={[style, styles.container]} testID={testID}>
      {children}
    </View>
  );
}

const createStyles = (theme: Theme) =>
  StyleSheet.create({
    container: { flex: 1, paddingHorizontal: Spacing.space24H, backgroundColor: theme.bg.base },
  });
