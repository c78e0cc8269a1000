import { toDecimal } from '@zelto/core-library';
import { inPercent } from '@/lib/core/numberFormats';
import { formatAsPercentage, formatCash, formatWithDecimals } from '@/money/market/formats';
import type { OrderBook, OrderBookLevel } from '@/money/market/market';

export interface Spread {
  amount: string;
  percentage: string;
}

/** Returns the difference between the best buy and sell offers, also in percent of the sell price. */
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

/** Formats one price level for its row. */
export const describeLevel = ({ price, amount }: OrderBookLevel, { base, quote }: Places) => ({
  price: formatWithDecimals(price, quote),
  amount: formatCash(amount, base),
});

/**
 * The known part of an order book. `heardAt` is when each side arrived, by `performance.now()`: unlike the
 * device's clock, it can't be set back.
 */
export interface HeldBook extends Partial<OrderBook> {
  heardAt: { bids: number; asks: number };
}

export const unheardBook: HeldBook = { heardAt: { bids: 0, asks: 0 } };

/** Merges new data from the live feed or a snapshot into an order book. Each side keeps the newest. */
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

/** Returns the price in plain digits, as the order form expects it. */
export const typedPrice = (price: number, decimals: number): string => toDecimal(price).toFixed(decimals);
