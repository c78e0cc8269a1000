import { time, toDecimal } from '@zelto/core-library';

/** The types under which the back end records an exchange of two currencies. */
export const SwapTypes = { SWAP: 'SWAP', SELL: 'SELL', BUY: 'BUY' } as const;
export type SwapTypes = keyof typeof SwapTypes;

/**
 * The gateway under which limits, fees and requests list exchanges, which are paid from the customer's
 * balance.
 */
export const SWAP_GATEWAY = 'balance';

interface SwapAmounts {
  /** What the customer pays, in `from_currency`. */
  amount_from: string;
  /** What the customer gets, in `to_currency`. */
  amount_to: string;
  fee?: string;
}

interface QuotedExchange {
  /** Sent along with the trade that uses this quote. */
  uuid: string;
  currency_pair: string;
  from_currency: string;
  to_currency: string;
  /** A pair whose first currency can pay the fee instead; null if no other currency can. */
  alt_currency_pair: string | null;
  /** In UTC, even if the text has no time zone. */
  expires_at: string;
}

/** A quote between two coins. The fee is in `from_currency`. */
interface QuotedSwap extends QuotedExchange, SwapAmounts {
  action: 'SWAP';
  rate: string;
  inverted_rate: string;
  /** Dollars for one unit of `from_currency`. */
  rate_usd: string;
}

/** A quote between a coin and fiat money. The fee is in the fiat money. */
interface QuotedTrade extends QuotedExchange {
  action: 'BUY' | 'SELL';
  buy_rate: string;
  sell_rate: string;
  inverted_buy_rate: string;
  inverted_sell_rate: string;
  amounts: SwapAmounts;
  /** The amounts if the coin of `alt_currency_pair` pays the fee. `fee_alt` is in that coin. */
  amounts_using_alt?: { amount_to: string; fee?: string; fee_alt: string } | null;
}

/** The quote for exchanging a certain amount. Rates and amounts are decimal numbers in strings. */
export type SwapQuote = QuotedSwap | QuotedTrade;

export interface SwapQuoteView {
  /** Units that the customer gets for one unit paid. `inverted_rate` is the other way round. */
  rate: string;
  inverted_rate: string;
  fee: string;
  /**
   * The part of the fee that is charged in `feeCurrency` even if the coin of `alt_currency_pair` pays the
   * fee.
   */
  feeUsingAlt: string;
  feeCurrency: string;
  amountToSend: string;
  amountToReceive: string;
  amountToReceiveUsingAlt: string;
  /** The paid amount converted at the quote's rate, before the fee. */
  convertionAmount: string;
}

const NO_QUOTE: SwapQuoteView = {
  rate: '',
  inverted_rate: '',
  fee: '',
  feeUsingAlt: '',
  feeCurrency: '',
  amountToSend: '',
  amountToReceive: '',
  amountToReceiveUsingAlt: '',
  convertionAmount: '',
};

const DECIMALS = 8;

export const amountsOf = (promise: SwapQuote): SwapAmounts =>
  promise.action === 'SWAP' ? promise : promise.amounts;

function ratesOf(promise: SwapQuote): [rate: string, inverted: string] {
  if (promise.action === 'SWAP') return [promise.rate, promise.inverted_rate];
  if (promise.action === 'SELL') return [promise.sell_rate, promise.inverted_sell_rate];
  return [promise.inverted_buy_rate, promise.buy_rate];
}

export function getQuoteView(promise: SwapQuote | null | undefined): SwapQuoteView {
  if (!promise) return NO_QUOTE;
  const { fee = '0', amount_from = '0', amount_to = '0' } = amountsOf(promise);
  const alternative = promise.action === 'SWAP' ? { fee, amount_to } : promise.amounts_using_alt;
  const [rate, inverted_rate] = ratesOf(promise);
  const sent = toDecimal(amount_from);
  return {
    rate,
    inverted_rate,
    fee,
    feeUsingAlt: alternative?.fee ?? '0',
    feeCurrency: promise.action === 'SELL' ? promise.to_currency : promise.from_currency,
    amountToSend: amount_from,
    amountToReceive: amount_to,
    amountToReceiveUsingAlt: alternative?.amount_to ?? '0',
    // For a purchase, `rate` is the rounded inverse of the price, so this divides by the price itself.
    convertionAmount: (promise.action === 'BUY' ? sent.div(inverted_rate) : sent.times(rate)).toFixed(
      DECIMALS,
    ),
  };
}

/** Cuts a number to eight decimals, the most that any currency has. */
export function removeExtraDecimals(text: string): string {
  const [whole, decimals = ''] = text.split('.');
  return decimals.length > DECIMALS ? `${whole}.${decimals.slice(0, DECIMALS)}` : text;
}

const SHORTEST_LIFE = 15_000;
const LONGEST_LIFE = 60_000;

/**
 * Returns the milliseconds until a quote expires. Without the back end's time (`now`) the phone's clock is
 * used, which may be wrong: a result that isn't between 0 and 60 seconds becomes 15 seconds.
 */
export function getTimeToExpiry(expiresAt: string, now?: number): number {
  const end = Date.parse(time.withZone(expiresAt));
  if (now !== undefined) return end - now;
  const life = end - Date.now();
  return life <= 0 || life > LONGEST_LIFE ? SHORTEST_LIFE : life;
}
