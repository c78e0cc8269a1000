import { Decimal } from 'decimal.js';
import { Refusal } from '../http/refusal.ts';
import { currencies } from './currencies.ts';
import type { Customer } from './customers.ts';
import { perWorld } from './state.ts';
import type { World } from './world.ts';

export interface Network {
  code: string;
  name: string;
  standard: string;
  useMemo: boolean;
  /** Minutes. */
  deliverTime: number;
  /** What a transfer costs, in dollars. */
  feeInDollars: number;
  address: RegExp;
  /** Makes an address out of hexadecimal digits. */
  create(hex: string): string;
}

/** An address in the letters that Bitcoin and its relatives use. */
const base58 = (hex: string) => hex.replace(/0/g, 'X');

const networks: Network[] = [
  {
    code: 'bitcoin',
    name: 'Bitcoin',
    standard: 'Bitcoin',
    useMemo: false,
    deliverTime: 30,
    feeInDollars: 3,
    address: /^(bc1[a-z0-9]{25,60}|[13][1-9A-HJ-NP-Za-km-z]{25,34})$/,
    create: (hex) => `bc1q${hex.slice(0, 38)}`,
  },
  {
    code: 'lightning',
    name: 'Lightning Network',
    standard: 'Lightning',
    useMemo: false,
    deliverTime: 1,
    feeInDollars: 0,
    address: /^ln[a-z0-9]{20,}$/i,
    create: (hex) => `lnbc${hex}`,
  },
  {
    code: 'ethereum',
    name: 'Ethereum',
    standard: 'ERC-20',
    useMemo: false,
    deliverTime: 5,
    feeInDollars: 2,
    address: /^0x[0-9a-fA-F]{40}$/,
    create: (hex) => `0x${hex.slice(0, 40)}`,
  },
  {
    code: 'polygon',
    name: 'Polygon',
    standard: 'Polygon',
    useMemo: false,
    deliverTime: 2,
    feeInDollars: 0.1,
    address: /^0x[0-9a-fA-F]{40}$/,
    create: (hex) => `0x${hex.slice(0, 40)}`,
  },
  {
    code: 'tron',
    name: 'Tron',
    standard: 'TRC-20',
    useMemo: false,
    deliverTime: 2,
    feeInDollars: 1,
    address: /^T[1-9A-HJ-NP-Za-km-z]{33}$/,
    create: (hex) => `T${base58(hex).slice(0, 33)}`,
  },
  {
    code: 'stellar',
    name: 'Stellar',
    standard: 'Stellar',
    useMemo: true,
    deliverTime: 1,
    feeInDollars: 0.01,
    address: /^G[A-Z2-7]{55}$/,
    create: (hex) =>
      `G${hex
        .toUpperCase()
        .replace(/[0189]/g, 'Z')
        .slice(0, 55)}`,
  },
  {
    code: 'native',
    name: 'Native',
    standard: 'Native',
    useMemo: false,
    deliverTime: 10,
    feeInDollars: 0.5,
    address: /^[a-zA-Z0-9]{25,110}$/,
    create: (hex) => base58(hex).slice(0, 34),
  },
];

/** Networks of a coin, its own first. */
function networkCodes(ticker: string): string[] {
  if (ticker === 'BTC') return ['bitcoin', 'lightning'];
  if (ticker === 'USDC') return ['ethereum', 'polygon', 'stellar'];
  if (ticker === 'USDT') return ['ethereum', 'polygon', 'tron'];
  if (ticker === 'ETH' || currencies.get(ticker)?.type === 'ERC20_TOKEN') return ['ethereum', 'polygon'];
  return ['native'];
}

export type CurrencyNetwork = Network & { fee: Decimal; native: boolean };

export function networksOf(ticker: string): CurrencyNetwork[] {
  const currency = currencies.get(ticker);
  if (!currency || currency.type === 'FIAT') throw new Refusal(404, 'Not found.');
  return networkCodes(ticker).flatMap((code, index) => {
    const network = networks.find((candidate) => candidate.code === code);
    const fee = new Decimal(network?.feeInDollars ?? 0).div(currency.usd).toDecimalPlaces(currency.decimals);
    return network ? [{ ...network, fee, native: index === 0 }] : [];
  });
}

export function findNetwork(ticker: string, code: string): CurrencyNetwork {
  const network = networksOf(ticker).find((candidate) => candidate.code === code);
  if (!network) throw new Refusal(400, { network: [`${ticker} doesn't travel on "${code}".`] });
  return network;
}

export function isAddress(address: string, networkCode: string): boolean {
  return networks.some(({ code, address: pattern }) => code === networkCode && pattern.test(address));
}

const addresses = perWorld(
  () => new Map<string, { customer: Customer; currency: string; network: string }>(),
);

/** The customer's deposit address for a coin on a network, if there is one. */
export function addressOf(
  customer: Customer,
  currency: string,
  network: string,
  world: World,
): string | null {
  const found = [...addresses(world)].find(
    ([, owned]) => owned.customer === customer && owned.currency === currency && owned.network === network,
  );
  return found?.[0] ?? null;
}

export function createAddress(
  customer: Customer,
  currency: string,
  networkCode: string,
  world: World,
): string {
  const existing = addressOf(customer, currency, networkCode, world);
  if (existing) return existing;
  const address = findNetwork(currency, networkCode).create(world.random.hex(64));
  addresses(world).set(address, { customer, currency, network: networkCode });
  return address;
}

export function addressOwner(address: string, world: World): Customer | undefined {
  return addresses(world).get(address)?.customer;
}
