import { createElement } from 'react';
import { createRoot } from 'react-dom/client';
import type { HideAlert, NativeAlert } from './alert.types';
import { PageAlert } from './PageAlert.web';

/**
 * Shows an alert above the application, because the browser's own alert has no named buttons. It has a React
 * root of its own, so that it works even if the application isn't rendered.
 */
export function showNativeAlert(alert: NativeAlert): HideAlert {
  const container = document.body.appendChild(document.createElement('div'));
  const root = createRoot(container);
  const removeAlert = () => {
    root.unmount();
    container.remove();
  };
  const theme = getComputedStyle(document.documentElement).colorScheme;
  root.render(createElement(PageAlert, { ...alert, theme, onHidden: removeAlert }));
  return removeAlert;
}

export const isBlockingAlert = (_subtitle: string): boolean => true;
