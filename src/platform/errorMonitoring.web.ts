import type { ErrorMonitoring } from './errorMonitoring.types';

/** The browser's console is where somebody who tries the application looks. */
export const errorMonitoring: ErrorMonitoring = {
  report: (error, tag) => console.error(`[${tag}]`, error),
  catchUncaught: (handler) =>
    window.addEventListener('error', ({ error, message }) => {
      // A text that fits itself to its place changes the size that is being observed. The browser only remarks on it.
      if (!message.startsWith('ResizeObserver loop')) handler(error ?? message);
    }),
};
