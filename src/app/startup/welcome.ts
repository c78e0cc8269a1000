const KEY = 'zelto.known';

/** Whether the welcome can show at once: nobody has used this browser before, and no link leads elsewhere. */
export function mayWelcome(): boolean {
  const { pathname, search, hash } = globalThis.location;
  return pathname === '/' && !search && !hash && localStorage.getItem(KEY) === null;
}

/** Remembers for the next start whether somebody is known in this browser. */
export function rememberVisitor(isKnown: boolean): void {
  if (isKnown) localStorage.setItem(KEY, 'yes');
  else localStorage.removeItem(KEY);
}
