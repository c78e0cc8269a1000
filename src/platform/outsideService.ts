/**
 * The SDK of an outside service, loaded at its first use. Without its key there is none, and the log says so once.
 * The application works without any of them, so an SDK that doesn't load is no failure either.
 */
export function outsideService<Sdk>(
  name: string,
  key: string,
  load: () => Promise<Sdk>,
): () => Promise<Sdk | undefined> {
  let loading: Promise<Sdk | undefined> | undefined;
  const open = async () => {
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
    loading ??= open();
    return loading;
  };
}
