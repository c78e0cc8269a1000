import type { openURLWhenReady as Contract } from './openURLWhenReady';
import { isWebAddress } from './webAddress';

/**
 * Opens an empty page at once and loads the address into it later, because Safari opens new pages only during
 * the press itself.
 */
export const openURLWhenReady: typeof Contract = async (fetchAddress) => {
  const page = window.open('about:blank');
  const address = await fetchAddress();
  if (!page || !address || !isWebAddress(address)) {
    page?.close();
    return;
  }
  // Otherwise the opened site could control the application's page.
  page.opener = null;
  page.location.replace(address);
};
