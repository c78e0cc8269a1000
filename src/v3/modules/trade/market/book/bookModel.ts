import { toDecimal } from '@zelto/core-library';
import { inPercent } from '@/lib/core/numberFormats';
import { formatAsPercentage, formatCash, formatWithDecimals } from '@/money/market/formats';
import type { OrderBook, OrderBookLevel } from '@/money/market/market';

export interface Spread {
  amount: string;
  percentage: string;
}

/** What lies between the best offers of both sides, and how much of the price that is. */
export function spreadOf({ bids: [bid], asks: [ask] }: OrderBook, decimals: number): Spread {
  const spread = bid && ask ? toDecimal(ask.price).minus(bid.price).abs() : toDecimal(0);
  const share = ask && toDecimal(ask.price).gt(0) ? spread.div(ask.price).times(100) : undefined;
  return {
    amount: formatWithDecimals(spread.toFixed(), decimals),
    percentage: share ? formatAsPercentage(share.toFixed()) : inPercent('0'),
  };
}

export interface Places {
  base: number;
  quote: number;
}

/** What one line of the book says. */
export const describeLevel = ({ price, amount }: OrderBookLevel, { base, quote }: Places) => ({
  price: formatWithDecimals(price, quote),
  amount: formatCash(amount, base),
});

/** What is known of a book, and when each of its sides was heard, by the clock that nobody sets back. */
export interface HeldBook extends Partial<OrderBook> {
  heardAt: { bids: number; asks: number };
}

export const unheardBook: HeldBook = { heardAt: { bids: 0, asks: 0 } };

/** Of each side the newest stays, whether the live market or the first reading has told it. */
export function mergeBook(known: HeldBook, { bids, asks }: Partial<OrderBook>, at: number): HeldBook {
  const { heardAt } = known;
  const hasBids = bids !== undefined && at >= heardAt.bids;
  const hasAsks = asks !== undefined && at >= heardAt.asks;
  return {
    bids: hasBids ? bids : known.bids,
    asks: hasAsks ? asks : known.asks,
    heardAt: { bids: hasBids ? at : heardAt.bids, asks: hasAsks ? at : heardAt.asks },
  };
}

/** The price as the order form takes it: plain digits. */
export const typedPrice = (price: number, decimals: number): string => toDecimal(price).toFixed(decimals);
