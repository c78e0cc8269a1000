import type { ReactNode } from 'react';
import { Scene } from '../../src/assets/drawings/kit/ground';
import { type Picture, picture } from './picture';

/** A picture whose art is drawn around the middle of a halo. */
export function scene(width: number, height: number, art: ReactNode, flip = false): Picture {
  return picture(
    width,
    height,
    <Scene width={width} height={height} flip={flip}>
      {art}
    </Scene>,
  );
}
