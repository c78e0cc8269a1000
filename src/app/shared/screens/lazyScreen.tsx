import { type ComponentType, lazy, useState } from 'react';

type Loader = () => Promise<{ default: ComponentType }>;

export type LazyScreen = ComponentType & {
  /** Fetches the screen's script ahead of its first showing. */
  preload: () => Promise<unknown>;
};

/** A screen whose script is fetched when it is first shown. Meanwhile the navigator shows that it is on its way. */
export function lazyScreen(load: Loader): LazyScreen {
  let Loaded: ComponentType | undefined;
  const fetchScreen = async () => {
    const module = await load();
    Loaded = module.default;
    return module;
  };
  const loadedScreen = () => Loaded;
  const Screen = lazy(fetchScreen);
  // biome-ignore lint/correctness/noComponentHookFactories: called once for each route, when its group is declared.
  const Deferred = () => {
    // React holds back whatever follows a fallback, so a screen that is there already goes without. Decided once: to
    // change over later would mount the screen anew.
    const [Ready] = useState(loadedScreen);
    return Ready ? <Ready /> : <Screen />;
  };
  return Object.assign(Deferred, { preload: fetchScreen });
}
