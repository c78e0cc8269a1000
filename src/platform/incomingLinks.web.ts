import type { IncomingLinks } from './incomingLinks.types';

export const pageAddress: IncomingLinks['pageAddress'] = location.origin;

/**
 * Returns the page's address as the link to open, or null if it is the start page. The link is removed from
 * the address bar, so that a reload doesn't open it again.
 */
function takeAddress(): string | null {
  const { href, pathname, hash } = location;
  if (pathname === '/' && !hash) return null;
  history.replaceState(history.state, '', '/');
  return href;
}

export const initialLink: IncomingLinks['initialLink'] = async () => takeAddress();

/** Does nothing, because `takeAddress` has already removed the link from the address bar. */
export const clearInitialLink: IncomingLinks['clearInitialLink'] = async () => undefined;

export const onLink: IncomingLinks['onLink'] = (listener) => {
  const handlePopState = (event: PopStateEvent) => {
    const link = takeAddress();
    if (!link) return;
    // The listener for the browser's back button handles the same event, and must not take a link for a
    // press.
    event.stopImmediatePropagation();
    listener(link);
  };
  window.addEventListener('popstate', handlePopState);
  return () => window.removeEventListener('popstate', handlePopState);
};
