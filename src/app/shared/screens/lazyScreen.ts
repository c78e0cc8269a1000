import { type LazyComponent, lazyComponent } from '@zelto/norvela';
import type { ComponentType } from 'react';

export type LazyScreen = LazyComponent;

/** Creates the lazy component of a route, which takes route parameters and no props. */
export const lazyScreen = (load: () => Promise<{ default: ComponentType }>): LazyScreen =>
  lazyComponent(load);
