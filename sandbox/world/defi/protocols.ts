import type { CountryCode } from '../countries.ts';
import { isOn } from '../switches.ts';
import type { World } from '../world.ts';

/** A coin that a protocol accepts, and its terms. */
export interface Asset {
  currency: string;
  /** The coin in which the exchange books the investment: ETH for STETH, which wraps it. */
  coin: string;
  /** Yearly yield in percent. */
  apy: string;
  minAmount?: string;
  /** Undefined if the protocol has no maximum. */
  maxAmount?: string;
  /** Fees in percent: `setup` once at the deposit, `carry` once at the withdrawal. */
  setup?: string;
  carry?: string;
  isNew?: boolean;
  isHighlighted?: boolean;
}

export interface Protocol {
  name: string;
  color: string;
  assets: Asset[];
}

const protocols: Protocol[] = [
  {
    name: 'LIDO',
    color: '#00A3FF',
    assets: [
      { currency: 'STETH', coin: 'ETH', apy: '3.8', minAmount: '0.001', maxAmount: '40', carry: '0.03' },
    ],
  },
  {
    name: 'AAVE',
    color: '#9391F7',
    assets: [
      { currency: 'WBTC', coin: 'BTC', apy: '1.2', minAmount: '0.0001', maxAmount: '2', carry: '0.01' },
      { currency: 'USDT', coin: 'USDT', apy: '5.1', minAmount: '10', carry: '0' },
      { currency: 'USDC', coin: 'USDC', apy: '4.7', minAmount: '10', carry: '0' },
    ],
  },
  {
    name: 'COMPOUND',
    color: '#00D395',
    assets: [
      { currency: 'ETH', coin: 'ETH', apy: '2.4', minAmount: '0.001', setup: '0.25' },
      { currency: 'USDC', coin: 'USDC', apy: '4.2', minAmount: '5', maxAmount: '10000' },
      { currency: 'DAI', coin: 'DAI', apy: '4.9', minAmount: '5' },
    ],
  },
  {
    name: 'YEARN',
    color: '#0657F9',
    assets: [
      { currency: 'ZQD', coin: 'ZQD', apy: '6.4', minAmount: '10', maxAmount: '5000' },
      { currency: 'USDT', coin: 'USDT', apy: '4.4', minAmount: '10', maxAmount: '5000', carry: '0.03' },
    ],
  },
];

/** The coins that at least one protocol accepts. */
export const investableTickers = protocols.flatMap(({ assets }) => assets.map(({ coin }) => coin));

/**
 * Returns the protocols as a country's customers see them. The exchange's own stablecoin (`ZQD`) is marked as
 * new in Brazil and highlighted elsewhere.
 */
export const getProtocols = (country: CountryCode): Protocol[] =>
  protocols.map((protocol) => ({
    ...protocol,
    assets: protocol.assets.map((asset) =>
      asset.currency === 'ZQD'
        ? { ...asset, isNew: country === 'BR', isHighlighted: country !== 'BR' }
        : asset,
    ),
  }));

export const isPaused = ({ coin }: Asset, world: World): boolean => !isOn(`currency ${coin} INVEST`, world);

export const findProtocol = (name: string): Protocol | undefined =>
  protocols.find((protocol) => protocol.name === name.toUpperCase());
