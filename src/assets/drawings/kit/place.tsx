import type { ReactNode } from 'react';
import { G } from 'react-native-svg';

export interface Place {
  x?: number;
  y?: number;
  /** Size relative to the part's own. */
  s?: number;
  /** Turn in degrees, clockwise. */
  r?: number;
}

/** Puts a part somewhere: every part is drawn around its own centre. */
export function At({ x = 0, y = 0, s = 1, r = 0, children }: Place & { children: ReactNode }) {
  return <G transform={`translate(${x} ${y}) rotate(${r}) scale(${s})`}>{children}</G>;
}
