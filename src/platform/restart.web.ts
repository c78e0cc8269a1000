import type { Restart } from './restart.types';

/**
 * Fetches the start page first: without a connection, a reload would replace the application with an error page
 * of the browser.
 */
export const restart: Restart = async () => {
  const response = await fetch('/', { cache: 'no-store' });
  if (!response.ok) throw new Error(`The start page answers ${response.status}`);
  location.reload();
};
