import type { ReactNode } from 'react';
import { Svg } from 'react-native-svg';

export interface Picture {
  /** Size in points. */
  width: number;
  height: number;
  /** Pixels for each point. */
  density: number;
  art: ReactNode;
}

/** Pictures by file below `src/assets/images/`, or below `src/` where the path begins with a slash. */
export type Pictures = Record<string, Picture>;

export function picture(width: number, height: number, art: ReactNode, density = 3): Picture {
  return { width, height, density, art };
}

export function renderPicture({ width, height, art }: Picture) {
  return (
    <Svg width={width} height={height} viewBox={`0 0 ${width} ${height}`}>
      {art}
    </Svg>
  );
}
