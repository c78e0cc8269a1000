const KEY = 'zelto.known';

/** Whether this start may greet whoever comes: nobody is known in this browser, and no link leads elsewhere. */
export function mayWelcome(): boolean {
  const { pathname, search, hash } = globalThis.location;
  return pathname === '/' && !search && !hash && localStorage.getItem(KEY) === null;
}

/** For the next start. */
export function rememberVisitor(isKnown: boolean): void {
  if (isKnown) localStorage.setItem(KEY, 'yes');
  else localStorage.removeItem(KEY);
}
