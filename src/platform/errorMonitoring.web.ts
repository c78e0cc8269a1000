import type { ErrorMonitoring } from './errorMonitoring.types';

/** Writes errors to the browser's console, where people who try out the application look for them. */
export const errorMonitoring: ErrorMonitoring = {
  report: (error, tag) => console.error(`[${tag}]`, error),
  onUncaughtError: (handler) =>
    window.addEventListener('error', ({ error, message }) => {
      // This message is a harmless warning. It appears when a text that adjusts its size to the available
      // space resizes an observed element.
      if (!message.startsWith('ResizeObserver loop')) handler(error ?? message);
    }),
};
