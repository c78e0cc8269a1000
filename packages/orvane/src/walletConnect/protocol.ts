import type { WalletKitTypes } from '@reown/walletkit';

export type SessionProposal = WalletKitTypes.SessionProposal;
export type SessionRequest = WalletKitTypes.SessionRequest;

/** The methods that sites can request. */
export const RPCMethod = {
  Sign: 'eth_sign',
  PersonalSign: 'personal_sign',
  SignTypedData: 'eth_signTypedData',
  SignTypedDataV1: 'eth_signTypedData_v1',
  SignTypedDataV3: 'eth_signTypedData_v3',
  SignTypedDataV4: 'eth_signTypedData_v4',
  SendTransaction: 'eth_sendTransaction',
  SignTransaction: 'eth_signTransaction',
} as const;

/** Codes and texts are those of the protocol. */
export const SDK_ERRORS = {
  INVALID_METHOD: { code: 1001, message: 'Invalid method.' },
  USER_REJECTED_METHODS: { code: 5002, message: 'User rejected methods.' },
  UNSUPPORTED_NAMESPACE_KEY: { code: 5104, message: 'Unsupported namespace key.' },
  USER_DISCONNECTED: { code: 6000, message: 'User disconnected.' },
  SESSION_SETTLEMENT_FAILED: { code: 7000, message: 'Session settlement failed.' },
  WC_METHOD_UNSUPPORTED: { code: 10001, message: 'Unsupported wc_ method.' },
} as const;
export type SdkError = keyof typeof SDK_ERRORS;

const MESSAGES: readonly string[] = [RPCMethod.Sign, RPCMethod.PersonalSign];
const TYPED_DATA: readonly string[] = [RPCMethod.SignTypedData, RPCMethod.SignTypedDataV4];
const OLD_TYPED_DATA: readonly string[] = [RPCMethod.SignTypedDataV1, RPCMethod.SignTypedDataV3];
const TRANSACTIONS: readonly string[] = [RPCMethod.SendTransaction, RPCMethod.SignTransaction];

export function getRequestKind(method: string) {
  if (MESSAGES.includes(method)) return 'message';
  if (TYPED_DATA.includes(method)) return 'typedData';
  if (OLD_TYPED_DATA.includes(method)) return 'oldTypedData';
  return TRANSACTIONS.includes(method) ? 'transaction' : undefined;
}

/** The decimal id of the chain that a request is for. */
export const getChainId = ({ params }: { params: { chainId: string } }): string =>
  params.chainId.split(':')[1] ?? '';

/**
 * Returns the pairing link from a link that opened the application, or an empty string if there is none. The
 * pairing link is either the whole link or its query parameter `uri`.
 */
export function readPairingLink(link: string): string {
  if (/^wc:/i.test(link)) return link;
  const [, parameter = ''] = /[?&]uri=([^&#]*)/.exec(link) ?? [];
  try {
    return decodeURIComponent(parameter);
  } catch {
    return '';
  }
}

/** Returns the topic of a pairing link, which identifies the site's proposal. Undefined for other links. */
export const getTopic = (link: string): string | undefined => /^wc:([\da-f]+)@2\?/i.exec(link)?.[1];

interface Site {
  url: string;
  icons?: string[];
}

/** In characters. No host name can be longer. */
const MAX_HOST_LENGTH = 253;

/**
 * Returns the full origin of a site as browsers write it, or "-" if the site gives anything but an address,
 * so that no other text of the site is shown.
 */
export function getOrigin(address: string | undefined): string {
  try {
    const url = /^https?:\/\//i.test(address ?? '') ? String(address) : `https://${address}`;
    const { origin, hostname } = new URL(url);
    return hostname.length > MAX_HOST_LENGTH ? '-' : origin;
  } catch {
    return '-';
  }
}

export interface DescribedSite {
  url: string;
  icon?: string;
  /** Translation key of the reason why the address can't be trusted. */
  warningKey?: string;
}

/** Returns what is shown of a site. If the site gives a false address, the real one is shown. */
export function describeSite(
  { url, icons }: Site,
  { verified }: SessionRequest['verifyContext'],
): DescribedSite {
  const icon = icons?.[0];
  const isFalse = verified.validation === 'INVALID' || verified.isScam === true;
  return {
    url: getOrigin(isFalse ? verified.origin : url),
    icon: /^https?:/i.test(`${icon}`) ? icon : undefined,
    warningKey: isFalse ? 'orvane_mobile_wc_site_false' : undefined,
  };
}

/**
 * Whether a namespace is for Ethereum-compatible networks, the only ones that the wallet supports. A
 * namespace can also name a single chain: "eip155:1".
 */
const isSupported = (name: string) => name.split(':')[0] === 'eip155';

/**
 * Returns the namespaces to approve, with the same account on each chain: all that the site requires or, if
 * it requires none, the optional ones that the wallet supports. Undefined if the site needs other networks.
 */
export function buildNamespaces({ params }: SessionProposal, address: string) {
  const { requiredNamespaces: required, optionalNamespaces: optional } = params;
  const requiredNames = Object.keys(required);
  const requested = Object.entries(requiredNames.length > 0 ? required : optional);
  const approved = requested.filter(([name]) => isSupported(name));
  if (approved.length === 0 || !requiredNames.every(isSupported)) return undefined;
  return Object.fromEntries(
    approved.map(([name, { chains: listedChains, methods, events }]) => {
      const chains = listedChains ?? (name.includes(':') ? [name] : []);
      const accounts = chains.map((chain) => `${chain}:${address}`);
      return [name, { chains, methods, events, accounts }];
    }),
  );
}
