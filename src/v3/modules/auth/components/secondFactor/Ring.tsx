import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import Svg, { Circle } from 'react-native-svg';

interface RingProps {
  diameter: number;
  strokeWidth: number;
  color: string;
  /** Colour of the whole circle, under the part that is reached. */
  trackColor?: string;
  /** Percent. */
  progress?: number;
  children?: ReactNode;
}

/** A circle that closes with progress, clockwise from the top, around its content. */
export function Ring({ diameter, strokeWidth, color, trackColor, progress = 100, children }: RingProps) {
  const middle = diameter / 2;
  const radius = middle - strokeWidth / 2;
  const circumference = 2 * Math.PI * radius;
  const circle = { cx: middle, cy: middle, r: radius, strokeWidth, fill: 'none' };
  return (
    <View style={[styles.box, { width: diameter, height: diameter }]}>
      <Svg width={diameter} height={diameter} style={styles.drawing}>
        {trackColor && <Circle {...circle} stroke={trackColor} />}
        <Circle
          {...circle}
          stroke={color}
          strokeDasharray={circumference}
          strokeDashoffset={circumference * (1 - progress / 100)}
        />
      </Svg>
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  box: { alignItems: 'center', justifyContent: 'center' },
  drawing: { position: 'absolute', transform: [{ rotate: '-90deg' }] },
});
