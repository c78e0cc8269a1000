import type { country } from '@zelto/core-library';
import { host } from '../host';

/** The whole wallet identifies a chain by its decimal id, as a string. */
export const ApiChainIds = {
  EthereumMainnet: '1',
  EthereumGoerli: '5',
  BscMainnet: '56',
  BscTestnet: '97',
  PolygonMainnet: '137',
  PolygonMumbai: '80001',
  Arbitrum: '42161',
  ZurChainMainnet: '274',
  ZurChainTestnet: '418',
  Optimism: '10',
} as const;

const CHAIN_NAME_BY_ID: Readonly<Record<string, string>> = {
  [ApiChainIds.EthereumMainnet]: 'Ethereum',
  [ApiChainIds.EthereumGoerli]: 'Ethereum Goerli',
  [ApiChainIds.BscMainnet]: 'BNB Smart Chain',
  [ApiChainIds.BscTestnet]: 'BNB Smart Chain Testnet',
  [ApiChainIds.PolygonMainnet]: 'Polygon',
  [ApiChainIds.PolygonMumbai]: 'Polygon Mumbai',
};

/** Returns the name of a network that a site has named by its id. */
export const getChainName = (id: string, network?: { name: string }): string =>
  CHAIN_NAME_BY_ID[id] ?? network?.name ?? id;

export const NativeCurrencyByChain: Readonly<Record<string, string>> = {
  [ApiChainIds.EthereumMainnet]: 'ETH',
  [ApiChainIds.BscMainnet]: 'BNB',
  [ApiChainIds.PolygonMainnet]: 'MATIC',
  [ApiChainIds.Arbitrum]: 'ETH',
};

/** The exchange's own chain, for which the back end has no prices, collectibles or applications. */
export const isZurChain = (chainId: string): boolean =>
  chainId === ApiChainIds.ZurChainMainnet || chainId === ApiChainIds.ZurChainTestnet;

/** The exchange's code for BNB Smart Chain. */
export const BNB_NETWORK = 'bsc';
/** The `data` of a transaction that only sends the native coin. */
export const EMPTY_TRX_DATA_TO_SEND = '0x';

export const SupportedEncodeMethods = {
  Transfer: 'transfer',
  TransferFrom: 'transferFrom',
  SafeTransferFrom: 'safeTransferFrom',
  Approve: 'approve',
} as const;

/** Types of transactions: with one gas price, or with EIP-1559 fees. */
export const TxType = { TYPE_0: '0x00', TYPE_2: '0x02' } as const;

/** Factors by which the network's suggested priority fee is multiplied, by priority. */
export const TX_FEES_PRIORITY: Readonly<Record<number, number>> = { 1: 1.2, 2: 1.5, 3: 2 };

export const COUNTRIES = { ARGENTINA: 'AR', BRAZIL: 'BR', MEXICO: 'MX' } as const;
/** Countries whose customers are offered a network's coin when they have none. */
export const COUNTRIES_WITH_PURCHASES: readonly string[] = [COUNTRIES.ARGENTINA, COUNTRIES.BRAZIL];

/** How many items one request of a paged list asks for. */
export const LIMIT = {
  TOKENS_LIST: 20,
  DAPPS: 15,
  NFT_COLLECTIONS: 6,
  NFT_HISTORY: 6,
  NFT_ASSETS: 5,
} as const;

/** The wallet's terms by country. Some countries use Argentina's. */
const terms: Partial<Record<string, string>> = {
  AR: 'ar',
  BR: 'br',
  CO: 'ar',
  ES: 'ar',
  MX: 'mx',
  UY: 'ar',
} satisfies Record<country.CountryCode, string>;

/** Returns the URL of the wallet's terms and privacy page. */
export const TERMS_PRIVACY_BY_COUNTRY = (code = ''): string =>
  `${host.settings.terms}/${terms[code.toUpperCase()] ?? 'ar'}/zelto-orvane/`;
