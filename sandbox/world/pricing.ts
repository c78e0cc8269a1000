import { Decimal } from 'decimal.js';
import { Refusal } from '../http/refusal.ts';
import { feeFrom, roundToCurrency, roundUpToCurrency } from './books.ts';
import { currencies } from './currencies.ts';
import { midPrice, pairRates } from './market.ts';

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

export function pricesAt(from: string, to: string, age: number): Prices {
  if (!currencies.has(from) || !currencies.has(to) || from === to || (isFiat(from) && isFiat(to)))
    throw new Refusal(400, `${from} cannot be exchanged for ${to}.`);
  if (isFiat(from)) {
    const altRate = pairRates(altFeeCurrency, from, age).sell;
    return { action: 'BUY', from, to, pair: `${to}_${from}`, rate: pairRates(to, from, age).buy, altRate };
  }
  if (isFiat(to)) {
    const altRate = pairRates(altFeeCurrency, to, age).sell;
    return { action: 'SELL', from, to, pair: `${from}_${to}`, rate: pairRates(from, to, age).sell, altRate };
  }
  return {
    action: 'SWAP',
    from,
    to,
    pair: `${from}_${to}`,
    rate: pairRates(from, to, age).sell,
    altRate: null,
  };
}

/** Calculates a trade from the amount that the customer gives. */
export function priceDebit(prices: Prices, debit: Decimal, feePercent: string): Trade {
  const { action, from, to, rate } = prices;
  if (action === 'SELL') {
    const gross = roundToCurrency(debit.times(rate), to);
    const fee = feeFrom(gross, feePercent, to);
    const alternative = withFeeInCoins(prices, gross, gross, feePercent);
    return { prices, debit, credit: gross.minus(fee), fee, feeCurrency: to, alternative };
  }
  const fee = feeFrom(debit, feePercent, from);
  const received = (paid: Decimal) =>
    roundToCurrency(action === 'BUY' ? paid.div(rate) : paid.times(rate), to);
  const alternative = withFeeInCoins(prices, received(debit), debit, feePercent);
  return { prices, debit, credit: received(debit.minus(fee)), fee, feeCurrency: from, alternative };
}

/**
 * Calculates the fee in `altFeeCurrency`, so that nothing is deducted from `credit`. `money` is the fiat
 * amount to which the percentage applies.
 */
function withFeeInCoins({ altRate }: Prices, credit: Decimal, money: Decimal, feePercent: string) {
  if (!altRate) return null;
  const fee = money.times(feePercent).times(altFeeShare).div(100).div(altRate);
  return { credit, fee: roundToCurrency(fee, altFeeCurrency, Decimal.ROUND_HALF_UP) };
}

/** Calculates a trade from the amount that the customer receives. */
export function priceCredit(prices: Prices, credit: Decimal, feePercent: string): Trade {
  const share = new Decimal(1).minus(new Decimal(feePercent).div(100));
  const { action, from, rate } = prices;
  const paid = action === 'BUY' ? credit.times(rate) : credit.div(rate);
  return { ...priceDebit(prices, roundUpToCurrency(paid.div(share), from), feePercent), credit };
}

export function valueIn(currency: string, ticker: string, amount: Decimal, age: number): Decimal {
  return ticker === currency ? amount : amount.times(midPrice(ticker, currency, age));
}
