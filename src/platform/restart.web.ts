import type { Restart } from './restart.types';

async function fetchStartPage(): Promise<string> {
  const response = await fetch('/', { cache: 'no-store' });
  if (!response.ok) throw new Error(`The start page answers ${response.status}`);
  return response.text();
}

/** Returns the addresses of the page's scripts, which change with the scripts' content. */
const getScriptAddresses = () =>
  [...document.querySelectorAll('body > script[src]')].map((script) => script.getAttribute('src') ?? '');

export const hasOldScripts: Restart['hasOldScripts'] = async () => {
  const newestPage = await fetchStartPage().catch(() => undefined);
  if (newestPage === undefined) return false;
  const isUpToDate = getScriptAddresses().every((address) => newestPage.includes(address));
  return !isUpToDate;
};

/**
 * Fetches the start page first: without a connection, a reload would replace the application with an error page
 * of the browser.
 */
export const restart: Restart['restart'] = async () => {
  await fetchStartPage();
  location.reload();
};
