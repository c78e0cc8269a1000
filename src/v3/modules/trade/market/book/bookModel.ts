import { toDecimal } from '@zelto/core-library';
import { withPercentSign } from '@/lib/core/numberFormats';
import { formatAsPercentage, formatCash, formatWithDecimals } from '@/money/market/formats';
import type { OrderBook, OrderBookLevel } from '@/money/market/market';

export interface Spread {
  amount: string;
  percentage: string;
}

/** Returns the difference between the best buy and sell offers, also in percent of the sell price. */
export function calculateSpread({ bids: [bestBid], asks: [bestAsk] }: OrderBook, decimals: number): Spread {
  const spread = bestBid && bestAsk ? toDecimal(bestAsk.price).minus(bestBid.price).abs() : toDecimal(0);
  const percentage =
    bestAsk && toDecimal(bestAsk.price).gt(0) ? spread.div(bestAsk.price).times(100) : undefined;
  return {
    amount: formatWithDecimals(spread.toFixed(), decimals),
    percentage: percentage ? formatAsPercentage(percentage.toFixed()) : withPercentSign('0'),
  };
}

export interface PairDecimals {
  base: number;
  quote: number;
}

/** Formats one price level for its row. */
export const describeLevel = ({ price, amount }: OrderBookLevel, { base, quote }: PairDecimals) => ({
  price: formatWithDecimals(price, quote),
  amount: formatCash(amount, base),
});

/**
 * The known part of an order book. `receivedAt` is the time at which each side arrived from the live feed, or at
 * which its snapshot was requested. It is taken from `performance.now()`, because the device's clock can be
 * set back.
 */
export interface PartialOrderBook extends Partial<OrderBook> {
  receivedAt: { bids: number; asks: number };
}

export const unknownOrderBook: PartialOrderBook = { receivedAt: { bids: 0, asks: 0 } };

/** Merges new data from the live feed or a snapshot into an order book. Each side keeps its newest data. */
export function mergeBook(
  book: PartialOrderBook,
  { bids, asks }: Partial<OrderBook>,
  updateReceivedAt: number,
): PartialOrderBook {
  const { receivedAt } = book;
  const hasNewBids = bids !== undefined && updateReceivedAt >= receivedAt.bids;
  const hasNewAsks = asks !== undefined && updateReceivedAt >= receivedAt.asks;
  return {
    bids: hasNewBids ? bids : book.bids,
    asks: hasNewAsks ? asks : book.asks,
    receivedAt: {
      bids: hasNewBids ? updateReceivedAt : receivedAt.bids,
      asks: hasNewAsks ? updateReceivedAt : receivedAt.asks,
    },
  };
}

/** Returns the price in plain digits, as the order form expects it. */
export const toPlainPrice = (price: number, decimals: number): string => toDecimal(price).toFixed(decimals);
