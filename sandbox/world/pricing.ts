import { Decimal } from 'decimal.js';
import { Refusal } from '../http/refusal.ts';
import { calculateFee, roundToCurrency, roundUpToCurrency } from './books.ts';
import { currencies } from './currencies.ts';
import { getMidPrice, getPairRates } from './market.ts';

type TradeAction = 'BUY' | 'SELL' | 'SWAP';

/**
 * The fee of a buy or sell can be paid in `altFeeCurrency`. The customer then pays only `altFeeShare` of the
 * usual fee.
 */
export const altFeeCurrency = 'ZLT';
export const altFeeShare = 0.75;

/** What one currency costs in another at one moment. */
export interface Prices {
  action: TradeAction;
  from: string;
  to: string;
  /** CRYPTO_FIAT for buys and sells, FROM_TO for swaps. */
  pair: string;
  /** Price of one unit of the coin in fiat money. For swaps, the amount of `to` for one unit of `from`. */
  rate: Decimal;
  /** Price of one unit of `altFeeCurrency` in fiat money. Null for swaps. */
  altRate: Decimal | null;
}

export interface Trade {
  prices: Prices;
  /** What the customer gives, in `from`, including the fee. */
  debit: Decimal;
  /** What the customer receives, in `to`. */
  credit: Decimal;
  /** In fiat money; for swaps in `from`. */
  fee: Decimal;
  feeCurrency: string;
  /** The same trade with the fee paid in `altFeeCurrency`. Null for swaps. */
  alternative: { credit: Decimal; fee: Decimal } | null;
}

const isFiat = (ticker: string) => currencies.get(ticker)?.type === 'FIAT';

/** Returns the prices of an exchange at an age of the world. Fiat money can't be exchanged for fiat money. */
export function getPrices(from: string, to: string, age: number): Prices {
  const areKnown = currencies.has(from) && currencies.has(to);
  const areBothFiat = isFiat(from) && isFiat(to);
  if (!areKnown || from === to || areBothFiat)
    throw new Refusal(400, `${from} cannot be exchanged for ${to}.`);
  if (isFiat(from)) {
    const rate = getPairRates(to, from, age).buy;
    const altRate = getPairRates(altFeeCurrency, from, age).sell;
    return { action: 'BUY', from, to, pair: `${to}_${from}`, rate, altRate };
  }
  const pair = `${from}_${to}`;
  const rate = getPairRates(from, to, age).sell;
  if (isFiat(to)) {
    const altRate = getPairRates(altFeeCurrency, to, age).sell;
    return { action: 'SELL', from, to, pair, rate, altRate };
  }
  return { action: 'SWAP', from, to, pair, rate, altRate: null };
}

/** Calculates a trade from the amount that the customer gives. */
export function priceDebit(prices: Prices, debit: Decimal, feePercent: string): Trade {
  const { action, from, to, rate } = prices;
  if (action === 'SELL') {
    const grossCredit = roundToCurrency(debit.times(rate), to);
    const fee = calculateFee(grossCredit, feePercent, to);
    const alternative = getAlternative(prices, grossCredit, grossCredit, feePercent);
    return { prices, debit, credit: grossCredit.minus(fee), fee, feeCurrency: to, alternative };
  }
  const convert = (amount: Decimal) =>
    roundToCurrency(action === 'BUY' ? amount.div(rate) : amount.times(rate), to);
  const fee = calculateFee(debit, feePercent, from);
  const credit = convert(debit.minus(fee));
  const alternative = getAlternative(prices, convert(debit), debit, feePercent);
  return { prices, debit, credit, fee, feeCurrency: from, alternative };
}

/**
 * Returns the same trade with the fee paid in `altFeeCurrency`, so that nothing is deducted from `credit`.
 * `fiatAmount` is what the percentage applies to.
 */
function getAlternative({ altRate }: Prices, credit: Decimal, fiatAmount: Decimal, feePercent: string) {
  if (!altRate) return null;
  const fee = fiatAmount.times(feePercent).times(altFeeShare).div(100).div(altRate);
  return { credit, fee: roundToCurrency(fee, altFeeCurrency, Decimal.ROUND_HALF_UP) };
}

/** Calculates a trade from the amount that the customer receives. */
export function priceCredit(prices: Prices, credit: Decimal, feePercent: string): Trade {
  const { action, from, rate } = prices;
  const shareAfterFee = new Decimal(1).minus(new Decimal(feePercent).div(100));
  const netDebit = action === 'BUY' ? credit.times(rate) : credit.div(rate);
  const debit = roundUpToCurrency(netDebit.div(shareAfterFee), from);
  // Rounding can make `priceDebit` arrive at a slightly different credit.
  return { ...priceDebit(prices, debit, feePercent), credit };
}

/** Converts an amount of `ticker` to `currency`, at the middle price. */
export function getValueIn(currency: string, ticker: string, amount: Decimal, age: number): Decimal {
  return ticker === currency ? amount : amount.times(getMidPrice(ticker, currency, age));
}
