import { LinearGradient } from 'expo-linear-gradient';
import { Children, cloneElement, isValidElement, type ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import Animated from 'react-native-reanimated';
import { useReducedMotion } from '../../animations/useReducedMotion';
import type { Theme } from '../../theme/palettes';
import { useTheme, useThemeAwareObject } from '../../theme/ThemeProvider';

/** Time in milliseconds in which the highlight moves over a block. */
const SWEEP_TIME = 900;

/** Placeholder for loading content. Its children have the sizes and corner radii of that content. */
export function NorvelaSkeleton({ children }: { children?: ReactNode }) {
  return (
    <View aria-hidden pointerEvents="none">
      {Children.map(children, toBlocks)}
    </View>
  );
}

interface ShapeProps {
  children?: ReactNode;
  style?: StyleProp<ViewStyle>;
}

/** Turns the innermost views into grey blocks. The views around them only arrange the blocks. */
function toBlocks(node: ReactNode): ReactNode {
  if (!isValidElement<ShapeProps>(node)) return node;
  const { children, style } = node.props;
  if (Children.count(children) === 0) return <Block style={style} />;
  return cloneElement(node, undefined, Children.map(children, toBlocks));
}

function Block({ style }: { style?: StyleProp<ViewStyle> }) {
  const { theme } = useTheme();
  const styles = useThemeAwareObject(createStyles);
  const isReducedMotion = useReducedMotion();
  return (
    <View style={[style, styles.block]}>
      {!isReducedMotion && (
        <Animated.View style={[StyleSheet.absoluteFill, sweepStyle]}>
          <LinearGradient
            colors={[theme.transparent, theme.bg.neutral, theme.transparent]}
            start={{ x: 0, y: 0 }}
            end={{ x: 1, y: 0 }}
            style={StyleSheet.absoluteFill}
          />
        </Animated.View>
      )}
    </View>
  );
}

const sweepStyle = {
  opacity: 0.5,
  animationName: {
    from: { transform: [{ translateX: '-100%' }] },
    to: { transform: [{ translateX: '100%' }] },
  },
  animationDuration: SWEEP_TIME,
  animationIterationCount: 'infinite',
  animationTimingFunction: 'ease-in-out',
} as const;

const createStyles = (theme: Theme) =>
  StyleSheet.create({
    block: { overflow: 'hidden', backgroundColor: theme.bg.neutralDark },
  });
