import { type ComponentType, createContext, lazy, type ReactNode, Suspense, use, useState } from 'react';
import { retryWithBackoff } from './retryWithBackoff';

interface Module<Props> {
  default: ComponentType<Props>;
}

export type LazyComponent<Props = object> = ComponentType<Props> & {
  /** Loads the script before the component is first shown. */
  preload: () => Promise<unknown>;
};

/** Thrown to the error boundary when a script can't be loaded. Mounting the component again retries. */
export class ScriptLoadError extends Error {
  override name = 'ScriptLoadError';
}

/** Shown in place of lazy components while their scripts are loading. */
export const LazyFallbackContext = createContext<ReactNode>(null);

interface LazyOptions<Props> {
  /** Shown if the script can't be loaded. If undefined, the error boundary above takes over. */
  instead?: ComponentType<Props & { onRetry: () => void }>;
}

/** Creates a component whose script is loaded when first shown. After a failure, the next mount retries. */
export function lazyComponent<Props extends object>(
  load: () => Promise<Module<Props>>,
  { instead: Instead }: LazyOptions<Props> = {},
): LazyComponent<Props> {
  let LoadedComponent: ComponentType<Props> | undefined;
  const preload = async () => {
    const module = await load();
    LoadedComponent = module.default;
    return module;
  };

  // React never retries a lazy component that has failed, so each mount creates its own. A component whose
  // script is already loaded is rendered directly, because React delays whatever replaces a fallback.
  const createContent = (retry: () => void): ComponentType<Props> =>
    LoadedComponent ??
    lazy(() =>
      preload().catch((cause) => {
        if (!Instead) throw new ScriptLoadError('A script could not be fetched', { cause });
        return { default: (props: Props) => <Instead {...props} onRetry={retry} /> };
      }),
    );

  const LazyContent = (props: Props) => {
    const [Content, setContent] = useState(() => createContent(retry));
    function retry() {
      setContent(() => createContent(retry));
    }

    return (
      <Suspense fallback={use(LazyFallbackContext)}>
        <Content {...props} />
      </Suspense>
    );
  };

  return Object.assign(LazyContent, { preload });
}

/** For images and other optional content, whose place stays empty until the script has been loaded. */
export const lazyExtra = <Props extends object>(load: () => Promise<Module<Props>>): LazyComponent<Props> =>
  lazyComponent(() => retryWithBackoff(load));
