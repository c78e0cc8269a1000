import { Refusal } from '../../http/refusal.ts';

/** Stands for a network's own coin where the contract address of a token is expected. */
export const NATIVE = '0xeeeeeeeeeeeeeeeeeeeeeeeeeeeeeeeeeeeeeeee';

export interface Chain {
  /** Decimal number as text, as in paths and headers. */
  id: string;
  name: string;
  /** Ticker of the network's own coin. */
  symbol: string;
  coinName: string;
  /** Path of the logo on the sandbox. For some networks, it includes a query string. */
  icon: string;
  isTest: boolean;
  /** Whether transactions pay a base fee and a tip (EIP-1559) instead of a single gas price. */
  hasTips: boolean;
  /** Contract of the wrapped coin, which replaces the coin where only tokens are accepted. */
  wrapped?: string;
  /** `baseFee` and `tip` are averages in whole gwei, around which the actual fees vary. */
  baseFee: number;
  tip: number;
  secondsPerBlock: number;
}

export const chains: Chain[] = [
  {
    id: '1',
    name: 'Ethereum',
    symbol: 'ETH',
    coinName: 'Ethereum',
    icon: '/orvane/pictures/tokens/eth.png',
    isTest: false,
    hasTips: true,
    wrapped: '0xC02aaA39b223FE8D0A0e5C4F27eAD9083C756Cc2',
    baseFee: 14,
    tip: 1,
    secondsPerBlock: 12,
  },
  {
    id: '137',
    name: 'Polygon',
    symbol: 'MATIC',
    coinName: 'Polygon',
    icon: '/orvane/pictures/tokens/matic.svg?v=3',
    isTest: false,
    hasTips: true,
    wrapped: '0x0d500b1d8e8ef31e21c99d1db9a6444d3adf1270',
    baseFee: 60,
    tip: 30,
    secondsPerBlock: 2,
  },
  {
    id: '56',
    name: 'BNB Smart Chain',
    symbol: 'BNB',
    coinName: 'BNB',
    icon: '/orvane/pictures/tokens/bnb.png',
    isTest: false,
    hasTips: false,
    wrapped: '0xbb4cdb9cbd36b01bd1cbaebf2de08d9173bc095c',
    baseFee: 3,
    tip: 0,
    secondsPerBlock: 3,
  },
  {
    id: '42161',
    name: 'Arbitrum',
    symbol: 'ETH',
    coinName: 'Ethereum',
    icon: '/orvane/pictures/tokens/arb.svg',
    isTest: false,
    hasTips: true,
    wrapped: '0x82aF49447D8a07e3bd95BD0d56f35241523fBab1',
    baseFee: 1,
    tip: 0,
    secondsPerBlock: 1,
  },
  {
    id: '10',
    name: 'Optimism',
    symbol: 'ETH',
    coinName: 'Ethereum',
    icon: '/orvane/pictures/tokens/op.svg',
    isTest: false,
    hasTips: true,
    baseFee: 1,
    tip: 1,
    secondsPerBlock: 2,
  },
  {
    id: '274',
    name: 'ZurChain',
    symbol: 'ZUR',
    coinName: 'ZurChain',
    icon: '/orvane/pictures/tokens/zur.svg',
    isTest: false,
    hasTips: true,
    baseFee: 2,
    tip: 1,
    secondsPerBlock: 5,
  },
  {
    id: '80001',
    name: 'Mumbai',
    symbol: 'MATIC',
    coinName: 'Test MATIC',
    icon: '/orvane/pictures/tokens/matic.png',
    isTest: true,
    hasTips: true,
    baseFee: 2,
    tip: 1,
    secondsPerBlock: 2,
  },
];

export function findChain(id: string): Chain {
  const chain = chains.find((candidate) => candidate.id === id);
  if (!chain) throw new Refusal(404, 'No such network.');
  return chain;
}

/** Returns the id of a chain as a hexadecimal number, as wallets and sites exchange it. */
export const getHexId = ({ id }: Chain): string => `0x${Number(id).toString(16)}`;

/** Returns the exchange's code for a network. */
export const getNetworkCode = ({ id, name }: Chain): string => (id === '56' ? 'bsc' : name.toLowerCase());
