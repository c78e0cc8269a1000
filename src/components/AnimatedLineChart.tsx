import { type BgKey, type StrokeKey, useReducedMotion, useTheme } from '@zelto/norvela';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import Animated from 'react-native-reanimated';
import Svg, { Path } from 'react-native-svg';

/** Side of the square view box, in which the chart is drawn before it is stretched to its real size. */
const VIEW_BOX_SIZE = 100;
/**
 * Half of the line's thickness lies outside of its points and would be cut off at the edges. `y` is larger,
 * because charts are wider than high.
 */
const MARGIN = { x: 2, y: 5 };
/**
 * The smallest change that fills the chart's height, as a share of the highest value. Without it, a stablecoin
 * would seem to move as much as any other coin.
 */
const MIN_RANGE = 0.05;
const REVEAL_DURATION_MS = 1000;

/** Returns an SVG path from side to side through all values. Equal values give a flat line in the middle. */
function getLinePath(values: readonly number[]): string {
  const points = values.length > 1 ? values : [0, 0];
  const highest = Math.max(...points);
  const lowest = Math.min(...points);
  const middle = (highest + lowest) / 2;
  const range = Math.max(highest - lowest, highest * MIN_RANGE) || 1;
  return points
    .map((value, index) => {
      const x = MARGIN.x + (index / (points.length - 1)) * (VIEW_BOX_SIZE - 2 * MARGIN.x);
      const y = VIEW_BOX_SIZE / 2 - ((value - middle) / range) * (VIEW_BOX_SIZE - 2 * MARGIN.y);
      return `${index ? 'L' : 'M'}${x.toFixed(2)} ${y.toFixed(2)}`;
    })
    .join('');
}

interface AnimatedLineChartProps {
  data: readonly number[];
  color?: StrokeKey;
  /** Colour behind the chart. A cover in this colour hides the line at first and shrinks to reveal it. */
  backgroundColor?: BgKey;
  containerStyle?: StyleProp<ViewStyle>;
}

export function AnimatedLineChart({
  data,
  color = 'success',
  backgroundColor = 'base',
  containerStyle,
}: AnimatedLineChartProps) {
  const { theme } = useTheme();
  const isMotionReduced = useReducedMotion();
  return (
    <View aria-hidden style={[styles.box, containerStyle]}>
      <Svg
        width="100%"
        height="100%"
        viewBox={`0 0 ${VIEW_BOX_SIZE} ${VIEW_BOX_SIZE}`}
        preserveAspectRatio="none"
      >
        <Path
          d={getLinePath(data)}
          fill="none"
          stroke={theme.stroke[color]}
          strokeWidth={1.5}
          strokeLinejoin="round"
          strokeLinecap="round"
          vectorEffect="non-scaling-stroke"
        />
      </Svg>
      {!isMotionReduced && (
        <Animated.View
          style={[styles.cover, revealAnimation, { backgroundColor: theme.bg[backgroundColor] }]}
        />
      )}
    </View>
  );
}

const revealAnimation = {
  animationName: { from: { width: '100%' }, to: { width: '0%' } },
  animationDuration: REVEAL_DURATION_MS,
  animationTimingFunction: 'linear',
  animationFillMode: 'forwards',
} as const;

const styles = StyleSheet.create({
  box: { width: '100%', padding: 1 },
  cover: { position: 'absolute', top: 0, bottom: 0, right: 0 },
});
