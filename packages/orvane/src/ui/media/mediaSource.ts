const IPFS = 'ipfs://';

interface Gateways {
  /** Without a slash at the end. */
  ipfsGateway: string;
  ipfsProviderGateway: string;
}

/** Where a picture of an NFT can be had on the web. Bare names and foreign gateways lead to the public one. */
export function getImgSource(
  address: string | null | undefined,
  { ipfsGateway, ipfsProviderGateway }: Gateways,
): string | undefined {
  if (!address) return undefined;
  const shared = (path: string) => `${ipfsGateway}/ipfs/${path.replace(/^\//, '')}`;
  if (!address.includes('/')) return shared(address);
  if (address.startsWith(IPFS)) return shared(address.slice(IPFS.length));
  if (address.startsWith(ipfsProviderGateway)) return shared(address.slice(ipfsProviderGateway.length));
  // Any other scheme ("javascript:", "file:" …) is no picture.
  return /^(https?:|data:image\/)/i.test(address) ? address : undefined;
}

/** Some collections say by their symbol alone that they are drawings. */
export const isVector = (address: string | undefined, symbol = ''): boolean =>
  symbol.includes('Fl') || (address?.toLowerCase().includes('svg') ?? false);

const escapeAttribute = (text: string) =>
  text.replace(/[&<>"']/g, (character) => `&#${character.charCodeAt(0)};`);

/** The drawing in a document, as a picture that needs nothing from outside. Nothing when there is none. */
export function drawingOf(text: string): string | undefined {
  const start = text.search(/<svg\b/i);
  if (start < 0) return undefined;
  const markup = text.slice(start);
  const named = /^<svg\b[^>]*\sxmlns=/i.test(markup)
    ? markup
    : markup.replace(/^<svg/i, '<svg xmlns="http://www.w3.org/2000/svg"');
  return `data:image/svg+xml;charset=utf-8,${encodeURIComponent(named)}`;
}

/**
 * A page with a drawing that a stranger made. As a picture it runs no script, loads nothing, has no links and no forms;
 * the page's policy would stop all of it once more.
 */
export const drawingPage = (picture: string, fit: 'cover' | 'contain' = 'cover'): string =>
  `<html><head><meta http-equiv="Content-Security-Policy" content="default-src 'none'; img-src data:; style-src 'unsafe-inline'"><meta name="viewport" content="width=device-width, initial-scale=1, maximum-scale=1, user-scalable=no"><style>html,body{margin:0;width:100%;height:100%;overflow:hidden;background:transparent}img{width:100%;height:100%;object-fit:${fit}}</style></head><body><img alt="" src="${escapeAttribute(picture)}"></body></html>`;
