import type { ReactNode } from 'react';
import { Scene } from '../../src/assets/drawings/kit/ground';
import { type Picture, picture } from './picture';

/** Creates a picture of `art` on a halo. The origin of `art` is the middle of the halo. */
export function scene(width: number, height: number, art: ReactNode, flip = false): Picture {
  return picture(
    width,
    height,
    <Scene width={width} height={height} flip={flip}>
      {art}
    </Scene>,
  );
}
