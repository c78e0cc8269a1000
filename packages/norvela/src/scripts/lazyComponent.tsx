import { type ComponentType, createContext, lazy, type ReactNode, Suspense, use, useState } from 'react';
import { fetchPatiently } from './fetchPatiently';

interface Module<Props> {
  default: ComponentType<Props>;
}

export type LazyComponent<Props = object> = ComponentType<Props> & {
  /** Fetches the script ahead of the first showing. */
  preload: () => Promise<unknown>;
};

/** What an error boundary catches when a script couldn't be fetched. Whatever is shown anew fetches it anew. */
export class ScriptMissing extends Error {
  override name = 'ScriptMissing';
}

/** Stands in the place of lazy components until their scripts have come. */
export const Meanwhile = createContext<ReactNode>(null);

interface LazyOptions<Props> {
  /** Stands in the place of what couldn't be fetched. Without it the error boundary above does. */
  instead?: ComponentType<Props & { onRetry: () => void }>;
}

/** A component whose script is fetched when it is first shown. A failure counts for that showing alone. */
export function lazyComponent<Props extends object>(
  load: () => Promise<Module<Props>>,
  { instead: Instead }: LazyOptions<Props> = {},
): LazyComponent<Props> {
  let Loaded: ComponentType<Props> | undefined;
  const preload = async () => {
    const module = await load();
    Loaded = module.default;
    return module;
  };
  // React remembers the failure of a lazy component for good, so each showing has one of its own. What is there already
  // goes without: React holds back whatever follows a fallback.
  const begin = (retry: () => void): ComponentType<Props> =>
    Loaded ??
    lazy(() =>
      preload().catch((cause) => {
        if (!Instead) throw new ScriptMissing('A script could not be fetched', { cause });
        return { default: (props: Props) => <Instead {...props} onRetry={retry} /> };
      }),
    );
  const Deferred = (props: Props) => {
    const [Content, setContent] = useState(() => begin(retry));
    function retry() {
      setContent(() => begin(retry));
    }
    return (
      <Suspense fallback={use(Meanwhile)}>
        <Content {...props} />
      </Suspense>
    );
  };
  return Object.assign(Deferred, { preload });
}

/** For pictures and whatever else a screen can do without: its place stays empty until the script has come. */
export const lazyExtra = <Props extends object>(load: () => Promise<Module<Props>>): LazyComponent<Props> =>
  lazyComponent(() => fetchPatiently(load));
