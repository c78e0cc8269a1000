import { createElement } from 'react';
import { createRoot } from 'react-dom/client';
import type { HideAlert, NativeAlert } from './alert.types';
import { PageAlert } from './PageAlert.web';

/** The browser has no alert with named buttons. The page's own lies over everything, with or without the application. */
export function showNativeAlert(alert: NativeAlert): HideAlert {
  const place = document.body.appendChild(document.createElement('div'));
  const root = createRoot(place);
  const onGone = () => {
    root.unmount();
    place.remove();
  };
  const theme = getComputedStyle(document.documentElement).colorScheme;
  root.render(createElement(PageAlert, { ...alert, theme, onGone }));
  return onGone;
}

export const alertBlocks = (_subtitle: string): boolean => true;
