import type { IncomingLinks } from './incomingLinks.types';

export const pageAddress: IncomingLinks['pageAddress'] = location.origin;

/** The address bar stands for a tapped link. It is emptied at once: a reload must not open a used link again. */
function takeAddress(): string | null {
  const { href, pathname, hash } = location;
  if (pathname === '/' && !hash) return null;
  history.replaceState(history.state, '', '/');
  return href;
}

export const initialLink: IncomingLinks['initialLink'] = async () => takeAddress();

/** It has left the address bar already. */
export const forgetInitialLink: IncomingLinks['forgetInitialLink'] = async () => undefined;

export const onLink: IncomingLinks['onLink'] = (listener) => {
  const read = (event: PopStateEvent) => {
    const link = takeAddress();
    if (!link) return;
    // The browser tells of the back button by the same event.
    event.stopImmediatePropagation();
    listener(link);
  };
  window.addEventListener('popstate', read);
  return () => window.removeEventListener('popstate', read);
};
