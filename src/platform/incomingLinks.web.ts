import type { IncomingLinks } from './incomingLinks.types';

export const pageOrigin: IncomingLinks['pageOrigin'] = location.origin;

/**
 * Returns the page's address as the link to open, or null if it is the start page. The link is removed from
 * the address bar, so that a reload doesn't open it again.
 */
function consumeLink(): string | null {
  const { href, pathname, hash } = location;
  if (pathname === '/' && !hash) return null;
  history.replaceState(history.state, '', '/');
  return href;
}

export const getInitialLink: IncomingLinks['getInitialLink'] = async () => consumeLink();

/** Does nothing, because `consumeLink` has already removed the link from the address bar. */
export const clearInitialLink: IncomingLinks['clearInitialLink'] = async () => undefined;

export const onLink: IncomingLinks['onLink'] = (listener) => {
  const handlePopState = (event: PopStateEvent) => {
    const link = consumeLink();
    if (!link) return;
    // The listener for the browser's back button gets the same event, and would take the link for a press of
    // that button.
    event.stopImmediatePropagation();
    listener(link);
  };
  window.addEventListener('popstate', handlePopState);
  return () => window.removeEventListener('popstate', handlePopState);
};
