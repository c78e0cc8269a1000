import type { Restart } from './restart.types';

async function readStartPage(): Promise<string> {
  const response = await fetch('/', { cache: 'no-store' });
  if (!response.ok) throw new Error(`The start page answers ${response.status}`);
  return response.text();
}

/** The scripts that stand in the start page itself. Their names change with their content. */
const ownScripts = () =>
  [...document.querySelectorAll('body > script[src]')].map((script) => script.getAttribute('src') ?? '');

export const hasOldScripts: Restart['hasOldScripts'] = async () => {
  const page = await readStartPage().catch(() => undefined);
  return page !== undefined && !ownScripts().every((address) => page.includes(address));
};

/** Without a connection the browser would show a page of its own. */
export const restart: Restart['restart'] = async () => {
  await readStartPage();
  location.reload();
};
