import type { ReactNode } from 'react';
import { G } from 'react-native-svg';

export interface Place {
  x?: number;
  y?: number;
  /** Scale: 1 is the part's own size. */
  s?: number;
  /** Turn in degrees, clockwise. */
  r?: number;
}

/** Moves, rotates and scales a part. Parts are drawn around (0, 0), which is the centre of most. */
export function At({ x = 0, y = 0, s = 1, r = 0, children }: Place & { children: ReactNode }) {
  return <G transform={`translate(${x} ${y}) rotate(${r}) scale(${s})`}>{children}</G>;
}
