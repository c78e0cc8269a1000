import { removeUnusedQuery } from '@/app/shared/links';
import { DEEPLINKING_HOME } from '@/app/shared/linkTable';
import { pageOrigin } from '@/platform/incomingLinks';
import { domains } from '@/store/constants/links';

const HOST_DEEPLINKING = 'zelto://';
const WEB_LINK = /^(https?:\/\/[^/?#]+)(.*)$/i;
const WEBSITES = Object.values(domains).map((host) => `https://${host}`);

/**
 * Returns the path of a link to one of our websites, with query and fragment, or undefined for any other
 * link.
 */
function getWebPath(link: string): string | undefined {
  const [, origin = '', path] = WEB_LINK.exec(link) ?? [];
  const isOurs = [...WEBSITES, pageOrigin].includes(origin.toLowerCase());
  return isOurs ? path : undefined;
}

/** Returns the in-app path of one of our links, with its parameters, or undefined for any other text. */
export const getLinkPath = (link: string): string | undefined =>
  link.startsWith(HOST_DEEPLINKING) ? `/${link.slice(HOST_DEEPLINKING.length)}` : getWebPath(link);

/**
 * Returns the in-app path that the home screen opens for a link with the application's own scheme. For any
 * other link, that is the home screen itself.
 */
export const parseUrlDeepLinking = (link: string): string =>
  link.startsWith(HOST_DEEPLINKING)
    ? removeUnusedQuery(`/${link.slice(HOST_DEEPLINKING.length)}`)
    : DEEPLINKING_HOME;

/** Returns the path that opens after the unlock. */
export const getRedirectPath = (link: string): string =>
  removeUnusedQuery(getWebPath(link) ?? link.replace(HOST_DEEPLINKING, ''));

/** Whether one of our links leads to the Web3 wallet, as "zelto://products/orvane" does. */
export const isWalletLink = (link: string): boolean =>
  /^(\/bottombar)?(\/products)?\/orvane/.test(getLinkPath(link) ?? '');

/** Returns the decoded parameter `uri`, the last one if there are several. */
function getUriParameter(link: string): string | undefined {
  const encodedUri = [...link.matchAll(/[?&]uri=([^&#]*)/g)].at(-1)?.[1];
  try {
    return encodedUri && decodeURIComponent(encodedUri);
  } catch {
    return undefined;
  }
}

const PAIRING_URI = /^wc:/i;

/**
 * Returns what the wallet needs to connect with another website or application: the pairing URI in the link
 * or, without one, the link itself. Undefined for any other link.
 */
export function getPairingLink(link: string): string | undefined {
  if (PAIRING_URI.test(link)) return link;
  const uri = getUriParameter(link);
  // A link to "/wc" without a pairing URI leads to a request from a website that is already connected.
  const isAddressedToWallet = /^(zelto:\/|https?:\/\/[^/?#]+)\/wc(?![^/?#])/i.test(link);
  const hasPairingUri = uri !== undefined && PAIRING_URI.test(uri);
  return isAddressedToWallet || hasPairingUri ? (uri ?? link) : undefined;
}
