import { type ComponentType, lazy, Suspense } from 'react';

type Loader = () => Promise<{ default: ComponentType }>;

export type LazyScreen = ComponentType & {
  /** Fetches the screen's script ahead of its first showing. */
  preload: Loader;
};

/** A screen whose script is fetched when it is first shown. */
export function lazyScreen(load: Loader): LazyScreen {
  const Screen = lazy(load);
  // biome-ignore lint/correctness/noComponentHookFactories: called once for each route, when its group is declared.
  const Deferred = () => (
    <Suspense fallback={null}>
      <Screen />
    </Suspense>
  );
  return Object.assign(Deferred, { preload: load });
}
