const KEY = 'zelto.known';

/** Returns undefined if the browser refuses access to storage, as it does with all cookies blocked. */
function withStorage<Result>(callback: (storage: Storage) => Result): Result | undefined {
  try {
    return callback(localStorage);
  } catch {
    return undefined;
  }
}

/** Whether the welcome page may show at once: the browser knows no customer, and no link was opened. */
export function canShowWelcome(): boolean {
  const { pathname, search, hash } = globalThis.location;
  const hasLink = pathname !== '/' || search || hash;
  return !hasLink && !withStorage((storage) => storage.getItem(KEY));
}

/** Remembers for the next start whether a customer is known in this browser. */
export function rememberVisitor(isKnown: boolean): void {
  withStorage((storage) => (isKnown ? storage.setItem(KEY, 'yes') : storage.removeItem(KEY)));
}
