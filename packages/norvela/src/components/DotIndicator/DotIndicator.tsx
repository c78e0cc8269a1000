import { type StyleProp, StyleSheet, View, type ViewProps, type ViewStyle } from 'react-native';
import Animated, { interpolateColor, type SharedValue, useAnimatedStyle } from 'react-native-reanimated';
import type { Theme } from '../../theme/palettes';
import { useTheme, useThemeAwareObject } from '../../theme/ThemeProvider';
import { windowWidth } from '../../tokens/scaling';

export interface DotIndicatorStyleProps {
  backgroundColorActiveDot?: string;
  backgroundColorInactiveDot?: string;
  containerDotsStyle?: StyleProp<ViewStyle>;
}

export interface DotIndicatorProps extends ViewProps {
  /** One dot per item. */
  data: readonly unknown[];
  /** How far the pager is scrolled, in points. */
  scrollX?: SharedValue<number>;
  dotIndicatorStyleProps?: DotIndicatorStyleProps;
}

interface DotProps {
  index: number;
  scrollX?: SharedValue<number>;
  activeColor: string;
  inactiveColor: string;
}

function Dot({ index, scrollX, activeColor, inactiveColor }: DotProps) {
  const colorStyle = useAnimatedStyle(() => ({
    backgroundColor: interpolateColor(
      (scrollX?.get() ?? 0) / windowWidth,
      [index - 1, index, index + 1],
      [inactiveColor, activeColor, inactiveColor],
    ),
  }));
  return <Animated.View style={[dotStyle.dot, colorStyle]} />;
}

export function DotIndicator({ data, scrollX, dotIndicatorStyleProps = {}, ...rest }: DotIndicatorProps) {
  const { theme } = useTheme();
  const styles = useThemeAwareObject(createStyles);
  if (!data?.length) throw new Error('props "data" is required');

  const {
    backgroundColorActiveDot = theme.bg.primary,
    backgroundColorInactiveDot = theme.stroke.neutralLighter,
    containerDotsStyle,
  } = dotIndicatorStyleProps;

  return (
    <View style={[styles.row, containerDotsStyle]} {...rest}>
      {data.map((_, index) => (
        <Dot
          key={index}
          index={index}
          scrollX={scrollX}
          activeColor={backgroundColorActiveDot}
          inactiveColor={backgroundColorInactiveDot}
        />
      ))}
    </View>
  );
}

const dotStyle = StyleSheet.create({
  dot: { width: 7, height: 7, borderRadius: 100, marginRight: 6 },
});

const createStyles = (theme: Theme) =>
  StyleSheet.create({
    row: {
      height: 20,
      flexDirection: 'row',
      alignItems: 'center',
      justifyContent: 'center',
      backgroundColor: theme.bg.base,
    },
  });
