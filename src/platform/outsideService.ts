/**
 * Returns a function that loads the SDK of an outside service at its first use. The function resolves with
 * undefined if the service has no key, which is logged once, or if the SDK can't be loaded: the application
 * works without these services.
 */
export function createServiceLoader<Sdk>(
  name: string,
  key: string,
  load: () => Promise<Sdk>,
): () => Promise<Sdk | undefined> {
  let sdkPromise: Promise<Sdk | undefined> | undefined;
  const loadIfPossible = async () => {
    if (!key) {
      console.info(`${name}: off, no key is set.`);
      return undefined;
    }
    try {
      return await load();
    } catch (error) {
      console.warn(`${name}: the service does not start.`, error);
      return undefined;
    }
  };
  return () => {
    sdkPromise ??= loadIfPossible();
    return sdkPromise;
  };
}
