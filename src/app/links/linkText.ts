import { withoutStrayQuery } from '@/app/shared/links';
import { DEEPLINKING_HOME } from '@/app/shared/linkTable';
import { pageAddress } from '@/platform/incomingLinks';
import { domains } from '@/store/constants/links';

const HOST_DEEPLINKING = 'zelto://';

const WALLET_LINK = `${HOST_DEEPLINKING}orvane`;
const WEB_LINK = /^(https?:\/\/[^/?#]+)(.*)$/i;
const WEB_HOSTS = Object.values(domains).map((host) => `https://${host}`);

/**
 * Returns the path of a link to one of our websites, with query and fragment, or undefined for any other
 * link.
 */
function webPath(link: string): string | undefined {
  const [, address = '', path] = WEB_LINK.exec(link) ?? [];
  return [...WEB_HOSTS, pageAddress].includes(address.toLowerCase()) ? path : undefined;
}

/** Returns the in-app path of one of our links, with its parameters, or undefined for any other text. */
export const pathOfLink = (link: string): string | undefined =>
  link.startsWith(HOST_DEEPLINKING) ? `/${link.slice(HOST_DEEPLINKING.length)}` : webPath(link);

/**
 * Returns the in-app path that the home screen opens for a link with the application's own scheme. For any
 * other link, that is the home screen itself.
 */
export const parseUrlDeepLinking = (link: string): string =>
  link.startsWith(HOST_DEEPLINKING)
    ? withoutStrayQuery(`/${link.slice(HOST_DEEPLINKING.length)}`)
    : DEEPLINKING_HOME;

/** Returns the path that opens after the unlock. */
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

/**
 * Returns what the wallet needs to connect with another website or application: the pairing URI in the link
 * or, without one, the link itself. Undefined for any other link.
 */
export function pairingOf(link: string): string | undefined {
  if (/^wc:/i.test(link)) return link;
  const uri = uriParameter(link);
  // A link to "/wc" without a pairing URI leads to a request from a website that is already connected.
  const isAddressedToWallet = /^(zelto:\/|https?:\/\/[^/?#]+)\/wc(?![^/?#])/i.test(link);
  return isAddressedToWallet || /^wc:/i.test(uri ?? '') ? (uri ?? link) : undefined;
}
