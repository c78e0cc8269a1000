const IPFS_SCHEME = 'ipfs://';

interface Gateways {
  /** Without a slash at the end. */
  ipfsGateway: string;
  ipfsProviderGateway: string;
}

/**
 * Returns the web address of an NFT's picture. IPFS hashes and addresses of the provider's gateway lead to
 * the public gateway.
 */
export function getImgSource(
  address: string | null | undefined,
  { ipfsGateway, ipfsProviderGateway }: Gateways,
): string | undefined {
  if (!address) return undefined;
  const toGatewayUrl = (path: string) => `${ipfsGateway}/ipfs/${path.replace(/^\//, '')}`;
  if (!address.includes('/')) return toGatewayUrl(address);
  if (address.startsWith(IPFS_SCHEME)) return toGatewayUrl(address.slice(IPFS_SCHEME.length));
  if (address.startsWith(ipfsProviderGateway)) return toGatewayUrl(address.slice(ipfsProviderGateway.length));
  // Any other scheme ("javascript:", "file:" …) is no picture.
  return /^(https?:|data:image\/)/i.test(address) ? address : undefined;
}

/** Whether a picture is an SVG. For some collections, only their symbol shows it, not the address. */
export const isVector = (address: string | undefined, symbol = ''): boolean =>
  symbol.includes('Fl') || (address?.toLowerCase().includes('svg') ?? false);

const escapeAttribute = (text: string) =>
  text.replace(/[&<>"']/g, (character) => `&#${character.charCodeAt(0)};`);

/** Returns the SVG in a document as a data URL, or undefined if there is none. */
export function getDrawing(text: string): string | undefined {
  const start = text.search(/<svg\b/i);
  if (start < 0) return undefined;
  const markup = text.slice(start);
  const withNamespace = /^<svg\b[^>]*\sxmlns=/i.test(markup)
    ? markup
    : markup.replace(/^<svg/i, '<svg xmlns="http://www.w3.org/2000/svg"');
  return `data:image/svg+xml;charset=utf-8,${encodeURIComponent(withNamespace)}`;
}

/**
 * Returns a web page with an SVG from an unknown source. As a picture the SVG runs no script, loads nothing,
 * and has no links or forms. The page's content security policy would block scripts and requests as well.
 */
export const createDrawingPage = (picture: string, fit: 'cover' | 'contain' = 'cover'): string =>
  `<html><head><meta http-equiv="Content-Security-Policy" content="default-src 'none'; img-src data:; style-src 'unsafe-inline'"><meta name="viewport" content="width=device-width, initial-scale=1, maximum-scale=1, user-scalable=no"><style>html,body{margin:0;width:100%;height:100%;overflow:hidden;background:transparent}img{width:100%;height:100%;object-fit:${fit}}</style></head><body><img alt="" src="${escapeAttribute(picture)}"></body></html>`;
