import { withoutStrayQuery } from '@/app/shared/links';
import { DEEPLINKING_HOME } from '@/app/shared/linkTable';
import { pageAddress } from '@/platform/incomingLinks';
import { domains } from '@/store/constants/links';

const HOST_DEEPLINKING = 'zelto://';

const WALLET_LINK = `${HOST_DEEPLINKING}orvane`;
const WEB_LINK = /^(https?:\/\/[^/?#]+)(.*)$/i;
const WEB_HOSTS = Object.values(domains).map((host) => `https://${host}`);

/** What follows the address of one of our web pages, with its query and fragment. */
function webPath(link: string): string | undefined {
  const [, address = '', path] = WEB_LINK.exec(link) ?? [];
  return [...WEB_HOSTS, pageAddress].includes(address.toLowerCase()) ? path : undefined;
}

/** The in-app path of a link of ours, with its parameters; nothing for any other text. */
export const pathOfLink = (link: string): string | undefined =>
  link.startsWith(HOST_DEEPLINKING) ? `/${link.slice(HOST_DEEPLINKING.length)}` : webPath(link);

/** The in-app path that the home opens for a link of the application's scheme. Every other link leads home. */
export const parseUrlDeepLinking = (link: string): string =>
  link.startsWith(HOST_DEEPLINKING)
    ? withoutStrayQuery(`/${link.slice(HOST_DEEPLINKING.length)}`)
    : DEEPLINKING_HOME;

/** The path that the unlock opens. */
export const redirectTarget = (link: string): string =>
  withoutStrayQuery(webPath(link) ?? link.replace(HOST_DEEPLINKING, ''));

export const opensWallet = (link: string): boolean => link.startsWith(WALLET_LINK);

/** The decoded parameter `uri`, the last one if there are several. */
function uriParameter(link: string): string | undefined {
  const value = [...link.matchAll(/[?&]uri=([^&#]*)/g)].at(-1)?.[1];
  try {
    return value && decodeURIComponent(value);
  } catch {
    return undefined;
  }
}

/** What another site or application hands over to be connected with the wallet. */
export function pairingOf(link: string): string | undefined {
  if (/^wc:/i.test(link)) return link;
  const uri = uriParameter(link);
  // Without a pairing it leads to a connected site's request.
  const isAddressedToWallet = /^(zelto:\/|https?:\/\/[^/?#]+)\/wc(?![^/?#])/i.test(link);
  return isAddressedToWallet || /^wc:/i.test(uri ?? '') ? (uri ?? link) : undefined;
}
