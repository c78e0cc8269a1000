const KEY = 'zelto.known';

/** Returns undefined if the browser refuses access to storage, as it does with all cookies blocked. */
function withStorage<Result>(use: (storage: Storage) => Result): Result | undefined {
  try {
    return use(localStorage);
  } catch {
    return undefined;
  }
}

/** Whether the welcome page may show at once: the browser knows no customer, and no link was opened. */
export function mayWelcome(): boolean {
  const { pathname, search, hash } = globalThis.location;
  return pathname === '/' && !search && !hash && !withStorage((storage) => storage.getItem(KEY));
}

/** Remembers for the next start whether a customer is known in this browser. */
export function rememberVisitor(isKnown: boolean): void {
  withStorage((storage) => (isKnown ? storage.setItem(KEY, 'yes') : storage.removeItem(KEY)));
}
