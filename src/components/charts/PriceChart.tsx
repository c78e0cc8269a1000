import { useState } from 'react';
import {
  type AccessibilityActionEvent,
  type GestureResponderEvent,
  Platform,
  StyleSheet,
  View,
} from 'react-native';
import Svg, { Path } from 'react-native-svg';

const WIDTH = 1000;
const HEIGHT = 160;
const DOT_RADIUS = 5;

interface PriceChartProps {
  /** The prices, drawn from left to right. */
  values: readonly number[];
  color: string;
  label: string;
  /** Returns the text that a screen reader announces for the point at this index. */
  describe: (index: number) => string;
  /** Receives the selected index, or undefined when the finger, the mouse or the focus leaves the chart. */
  onSelect: (index: number | undefined) => void;
}

/** Returns y coordinates between a price of 0 at the bottom and the highest price at the top. */
function getYCoordinates(values: readonly number[]): number[] {
  const highest = Math.max(...values);
  return values.map((value) => (1 - value / highest) * HEIGHT);
}

/** Returns the SVG paths of the line through all values and of the area under it. */
function getPaths(values: readonly number[]): { line: string; area: string } {
  const lastIndex = Math.max(values.length - 1, 1);
  const points = getYCoordinates(values).map((y, index) => {
    const x = (index / lastIndex) * WIDTH;
    return `${x.toFixed(1)} ${y.toFixed(1)}`;
  });
  const line = `M${points.join('L')}`;
  return { line, area: `${line}L${WIDTH} ${HEIGHT}L0 ${HEIGHT}Z` };
}

/** Returns the index of the point nearest to a horizontal position, given as a share of the chart's width. */
const getNearestIndex = (share: number, count: number): number =>
  Math.min(Math.max(Math.round(share * (count - 1)), 0), count - 1);

/** Line chart of a price over time. Points are selected by touch, mouse, arrow keys or a screen reader. */
export function PriceChart({ values, color, label, describe, onSelect }: PriceChartProps) {
  const [width, setWidth] = useState(1);
  const [selectedIndex, setSelectedIndex] = useState<number>();
  const lastIndex = values.length - 1;
  const currentIndex = selectedIndex ?? lastIndex;

  const selectIndex = (index: number | undefined) => {
    if (index === selectedIndex) return;
    setSelectedIndex(index);
    onSelect(index);
  };
  const clearSelection = () => selectIndex(undefined);
  const selectAt = (x: number) => {
    // A touch at the very left edge changes nothing.
    if (x !== 0) selectIndex(getNearestIndex(x / width, values.length));
  };
  const handleTouch = ({ nativeEvent }: GestureResponderEvent) => selectAt(nativeEvent.locationX);
  const getNeighbour = (step: number) => Math.min(Math.max(currentIndex + step, 0), lastIndex);
  const handleKeyDown = ({ key }: { key: string }) => {
    const step = { ArrowLeft: -1, ArrowRight: 1 }[key];
    if (step) selectIndex(getNeighbour(step));
  };
  // Doesn't call `onSelect`: phones don't tell when a screen reader leaves the chart, so the caller would go on
  // showing an old price.
  const handleAccessibilityAction = ({ nativeEvent }: AccessibilityActionEvent) =>
    setSelectedIndex(getNeighbour(nativeEvent.actionName === 'increment' ? 1 : -1));
  // Mouse and keyboard events of browsers. The type is `object`, because React Native's key events differ.
  const browserEvents: object = {
    onKeyDown: handleKeyDown,
    onPointerMove: ({ nativeEvent }: { nativeEvent: { offsetX: number } }) => selectAt(nativeEvent.offsetX),
    onPointerLeave: clearSelection,
    onBlur: clearSelection,
  };

  return (
    <View
      accessible
      // iPhones don't know the role "slider".
      accessibilityRole="adjustable"
      tabIndex={0}
      aria-label={label}
      aria-valuemin={0}
      aria-valuemax={lastIndex}
      aria-valuenow={currentIndex}
      aria-valuetext={describe(currentIndex)}
      // iPhones have them already, and would offer them again by their English names.
      accessibilityActions={
        Platform.OS === 'android' ? [{ name: 'increment' }, { name: 'decrement' }] : undefined
      }
      onAccessibilityAction={handleAccessibilityAction}
      style={styles.chart}
      onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width)}
      onStartShouldSetResponder={() => true}
      onMoveShouldSetResponder={() => true}
      onResponderTerminationRequest={() => false}
      onResponderGrant={handleTouch}
      onResponderMove={handleTouch}
      onResponderRelease={clearSelection}
      onResponderTerminate={clearSelection}
      {...browserEvents}
    >
      <Area values={values} color={color} />
      {selectedIndex !== undefined && (
        <View
          pointerEvents="none"
          style={[
            styles.cursor,
            { left: `${(selectedIndex / Math.max(lastIndex, 1)) * 100}%`, backgroundColor: color },
          ]}
        >
          <View
            style={[
              styles.dot,
              { top: (getYCoordinates(values)[selectedIndex] ?? 0) - DOT_RADIUS, backgroundColor: color },
            ]}
          />
        </View>
      )}
    </View>
  );
}

/**
 * Line of the chart and the area under it, which aren't redrawn when a point is selected. A single value is
 * drawn as a horizontal line.
 */
function Area({ values, color }: { values: readonly number[]; color: string }) {
  const { line, area } = getPaths(values.length > 1 ? values : [...values, ...values]);
  return (
    <View pointerEvents="none" style={StyleSheet.absoluteFill}>
      <Svg width="100%" height="100%" viewBox={`0 0 ${WIDTH} ${HEIGHT}`} preserveAspectRatio="none">
        <Path d={area} fill={color} fillOpacity={0.25} />
        <Path
          d={line}
          fill="none"
          stroke={color}
          strokeWidth={2}
          strokeLinejoin="round"
          vectorEffect="non-scaling-stroke"
        />
      </Svg>
    </View>
  );
}

const styles = StyleSheet.create({
  chart: { height: HEIGHT, width: '100%', cursor: 'pointer' },
  cursor: { position: 'absolute', top: 0, bottom: 0, width: 2, marginLeft: -1 },
  dot: {
    position: 'absolute',
    left: -4,
    width: 2 * DOT_RADIUS,
    height: 2 * DOT_RADIUS,
    borderRadius: DOT_RADIUS,
  },
});
