import { Decimal } from 'decimal.js';
import { Refusal } from '../../http/refusal.ts';
import { cryptoTickers, currencies } from '../currencies.ts';

export interface Pair {
  /** In paths, queries and topics: "BTC_USDT". */
  code: string;
  /** As customers see it: "BTC/USDT". */
  name: string;
  base: string;
  quote: string;
  baseDecimals: number;
  quoteDecimals: number;
  /** The step in which market makers quote their prices. */
  grid: Decimal;
}

/** The trading back end has no metadata for this coin yet. */
export const undescribedTicker = 'PAXG';

const dollarPairs = cryptoTickers.filter((base) => base !== 'USDT').map((base) => [base, 'USDT'] as const);
const otherPairs = [
  ['ETH', 'BTC'],
  ...['ARS', 'BRL'].flatMap((quote) => ['BTC', 'ETH', 'USDT'].map((base) => [base, quote] as const)),
] as const;

const getUsdPrice = (ticker: string) => currencies.get(ticker)?.usdPrice ?? 1;

const clampDecimals = (decimals: number) => Math.min(8, Math.max(2, decimals));

function createPair([base, quote]: readonly [string, string]): Pair {
  const baseUsdPrice = getUsdPrice(base);
  const price = baseUsdPrice / getUsdPrice(quote);
  const priceMagnitude = Math.floor(Math.log10(price));
  // The more a coin is worth, the more decimals its amounts need and the fewer its price.
  const baseDecimals = 2 + Math.floor(Math.log10(baseUsdPrice));
  const quoteDecimals = 3 - priceMagnitude;
  return {
    code: `${base}_${quote}`,
    name: `${base}/${quote}`,
    base,
    quote,
    baseDecimals: clampDecimals(baseDecimals),
    quoteDecimals: clampDecimals(quoteDecimals),
    grid: new Decimal(10).pow(Math.max(priceMagnitude - 3, -8)),
  };
}

export const pairs: readonly Pair[] = [...dollarPairs, ...otherPairs].map(createPair);

/** The currencies that a trading account can hold. */
export const tradedTickers = [...cryptoTickers, 'ARS', 'BRL'];

export function findPair(code: string): Pair {
  const pair = pairs.find((candidate) => candidate.code === code);
  if (!pair) throw new Refusal(404, { message: `There is no pair "${code}".` });
  return pair;
}

/** Pairs without fees, by the country's number on the trading back end. */
export const promotions: Record<number, string[]> = { 1: ['USDT_BRL'], 2: ['USDT_ARS'] };
