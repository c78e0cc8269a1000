import type { ReactNode } from 'react';
import { type Drawing, illustration } from './drawing';
import { Scene } from './kit/ground';

/** Creates an illustration with a halo. `art` is drawn around the middle of the halo. */
export function scene(width: number, height: number, art: () => ReactNode, flip = false): Drawing {
  return illustration(width, height, () => (
    <Scene width={width} height={height} flip={flip}>
      {art()}
    </Scene>
  ));
}
