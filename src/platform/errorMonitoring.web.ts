import type { ErrorMonitoring } from './errorMonitoring.types';

/** The browser's console is where somebody who tries the application looks. */
export const errorMonitoring: ErrorMonitoring = {
  start: () => undefined,
  report: (error, tag) => console.error(`[${tag}]`, error),
};
