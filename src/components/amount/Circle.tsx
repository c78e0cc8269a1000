import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import Svg, { Circle as Ring } from 'react-native-svg';
import { colors } from '@/store/constants/colors';

interface CircleProps {
  diameter: number;
  strokeWidth: number;
  radius: number;
  circumference: number;
  /** How much of the ring is drawn, in per cent, clockwise from the top. */
  progress?: number;
  color?: string;
  /** Shown in the middle of the ring. */
  children?: ReactNode;
  style?: StyleProp<ViewStyle>;
}

/** A progress ring. Callers can put a full one behind it as the track. */
export function Circle({
  diameter,
  strokeWidth,
  radius,
  circumference,
  progress = 100,
  color = colors.red,
  children,
  style,
}: CircleProps) {
  const centre = diameter / 2;
  return (
    <View style={[styles.ring, { width: diameter, height: diameter }, style]}>
      <Svg width={diameter} height={diameter} viewBox={`0 0 ${diameter} ${diameter}`} style={styles.fromTop}>
        <Ring
          cx={centre}
          cy={centre}
          r={radius}
          stroke={color}
          strokeWidth={strokeWidth}
          fill="transparent"
          strokeDasharray={circumference}
          strokeDashoffset={circumference * Math.max(1 - progress / 100, 0)}
        />
      </Svg>
      <View style={styles.middle}>{children}</View>
    </View>
  );
}

const styles = StyleSheet.create({
  ring: { position: 'absolute' },
  fromTop: { transform: [{ rotate: '270deg' }] },
  middle: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center' },
});
