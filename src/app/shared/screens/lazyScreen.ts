import { type LazyComponent, lazyComponent } from '@zelto/norvela';
import type { ComponentType } from 'react';

export type LazyScreen = LazyComponent;

/** The lazy component of a route, which has parameters in place of properties. */
export const lazyScreen = (load: () => Promise<{ default: ComponentType }>): LazyScreen =>
  lazyComponent(load);
