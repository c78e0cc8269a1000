import type { openFound as Contract } from './openFound';
import { isWebAddress } from './webAddress';

/** Safari opens a page for the press itself and none for its answer: the page is there at once, and is led on later. */
export const openFound: typeof Contract = async (find) => {
  const page = window.open('about:blank');
  const address = await find();
  if (!page || !address || !isWebAddress(address)) {
    page?.close();
    return;
  }
  page.opener = null;
  page.location.replace(address);
};
