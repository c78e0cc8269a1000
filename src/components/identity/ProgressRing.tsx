import type { ReactNode } from 'react';
import { View } from 'react-native';
import { Circle } from '../amount/Circle';

interface ProgressRingProps {
  diameter: number;
  strokeWidth: number;
  color: string;
  /** Colour of the whole circle behind the progress. */
  trackColor?: string;
  /** Per cent. */
  progress?: number;
  children?: ReactNode;
}

/** Progress ring that takes up space in the layout, unlike `Circle`. */
export function ProgressRing({
  diameter,
  strokeWidth,
  color,
  trackColor,
  progress,
  children,
}: ProgressRingProps) {
  const radius = (diameter - strokeWidth) / 2;
  const geometry = { diameter, strokeWidth, radius, circumference: 2 * Math.PI * radius };
  return (
    <View style={{ width: diameter, height: diameter }}>
      {trackColor && <Circle {...geometry} color={trackColor} />}
      <Circle {...geometry} color={color} progress={progress}>
        {children}
      </Circle>
    </View>
  );
}
