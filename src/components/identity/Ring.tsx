import type { ReactNode } from 'react';
import { View } from 'react-native';
import { Circle } from '../amount/Circle';

interface RingProps {
  diameter: number;
  strokeWidth: number;
  color: string;
  /** The whole circle, under the part that is reached. */
  trackColor?: string;
  /** Per cent. */
  progress?: number;
  children?: ReactNode;
}

/** A ring that takes its own place in the layout. */
export function Ring({ diameter, strokeWidth, color, trackColor, progress, children }: RingProps) {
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
