import type { Restart } from './restart.types';

async function readStartPage(): Promise<string> {
  const response = await fetch('/', { cache: 'no-store' });
  if (!response.ok) throw new Error(`The start page answers ${response.status}`);
  return response.text();
}

/** Addresses of the scripts in the start page, which change with the scripts' content. */
const ownScripts = () =>
  [...document.querySelectorAll('body > script[src]')].map((script) => script.getAttribute('src') ?? '');

export const hasOldScripts: Restart['hasOldScripts'] = async () => {
  const page = await readStartPage().catch(() => undefined);
  return page !== undefined && !ownScripts().every((address) => page.includes(address));
};

/**
 * Reads the start page first: without a connection, a reload would replace the application with an error page
 * of the browser.
 */
export const restart: Restart['restart'] = async () => {
  await readStartPage();
  location.reload();
};
