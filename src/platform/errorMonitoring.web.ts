import type { ErrorMonitoring } from './errorMonitoring.types';

/** The browser's console is where somebody who tries the application looks. */
export const errorMonitoring: ErrorMonitoring = {
  report: (error, tag) => console.error(`[${tag}]`, error),
  catchUncaught: (handler) =>
    window.addEventListener('error', ({ error, message }) => handler(error ?? message)),
};
