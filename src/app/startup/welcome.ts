const KEY = 'zelto.known';

/** Nothing where the browser refuses even the look, as it does for whoever blocks all cookies. */
function withStorage<Result>(use: (storage: Storage) => Result): Result | undefined {
  try {
    return use(localStorage);
  } catch {
    return undefined;
  }
}

/** Whether the welcome can show at once: nobody has used this browser before, and no link leads elsewhere. */
export function mayWelcome(): boolean {
  const { pathname, search, hash } = globalThis.location;
  return pathname === '/' && !search && !hash && !withStorage((storage) => storage.getItem(KEY));
}

/** Remembers for the next start whether somebody is known in this browser. */
export function rememberVisitor(isKnown: boolean): void {
  withStorage((storage) => (isKnown ? storage.setItem(KEY, 'yes') : storage.removeItem(KEY)));
}
