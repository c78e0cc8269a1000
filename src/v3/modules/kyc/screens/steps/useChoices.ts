import { useEffect, useEffectEvent, useState } from 'react';

/**
 * Loads a list of choices that depends on another value, such as the cities of a province. Each time
 * `dependency` changes, `fetchChoices` is called with it, unless it is undefined. `fetchChoices` resolves to
 * whether the list could be loaded.
 */
export function useChoices(
  dependency: string | undefined,
  fetchChoices: (dependency: string) => Promise<boolean>,
) {
  const [retryCount, setRetryCount] = useState(0);
  const [result, setResult] = useState<{ dependency: string; retryCount: number; isSuccess: boolean }>();
  const load = useEffectEvent(fetchChoices);
  useEffect(() => {
    if (dependency === undefined) return;
    let isLatest = true;
    load(dependency).then((isSuccess) => {
      if (isLatest) setResult({ dependency, retryCount, isSuccess });
    });
    return () => {
      isLatest = false;
    };
  }, [dependency, retryCount]);

  const isStale = result?.dependency !== dependency || result?.retryCount !== retryCount;
  const isSuccess = isStale ? undefined : result?.isSuccess;
  return {
    /** Whether the list in the store belongs to the current dependency. */
    isLoaded: isSuccess === true,
    /** Loads the list again. Defined only if loading failed, because there is nothing to choose from then. */
    retry: isSuccess === false ? () => setRetryCount(retryCount + 1) : undefined,
  };
}
