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

/** The most decimals that any currency has. */
const MAX_DECIMALS = 8;

export const getAmounts = (quote: SwapQuote): SwapAmounts =>
  quote.action === 'SWAP' ? quote : quote.amounts;

function getRates(quote: SwapQuote): [rate: string, invertedRate: string] {
  if (quote.action === 'SWAP') return [quote.rate, quote.inverted_rate];
  if (quote.action === 'SELL') return [quote.sell_rate, quote.inverted_sell_rate];
  return [quote.inverted_buy_rate, quote.buy_rate];
}

export function getQuoteView(quote: SwapQuote | null | undefined): SwapQuoteView {
  if (!quote) return NO_QUOTE;
  const { fee = '0', amount_from = '0', amount_to = '0' } = getAmounts(quote);
  const amountsUsingAlt = quote.action === 'SWAP' ? { fee, amount_to } : quote.amounts_using_alt;
  const [rate, inverted_rate] = getRates(quote);
  const paidAmount = toDecimal(amount_from);
  // For a purchase, `rate` is the rounded inverse of the price, so the amount is divided by the price itself.
  const convertedAmount = quote.action === 'BUY' ? paidAmount.div(inverted_rate) : paidAmount.times(rate);
  return {
    rate,
    inverted_rate,
    fee,
    feeUsingAlt: amountsUsingAlt?.fee ?? '0',
    feeCurrency: quote.action === 'SELL' ? quote.to_currency : quote.from_currency,
    amountToSend: amount_from,
    amountToReceive: amount_to,
    amountToReceiveUsingAlt: amountsUsingAlt?.amount_to ?? '0',
    convertionAmount: convertedAmount.toFixed(MAX_DECIMALS),
  };
}

/** Truncates a number to eight decimals. */
export function removeExtraDecimals(text: string): string {
  const [integerPart, decimals = ''] = text.split('.');
  return decimals.length > MAX_DECIMALS ? `${integerPart}.${decimals.slice(0, MAX_DECIMALS)}` : text;
}

const DEFAULT_VALIDITY_MS = 15_000;
const MAX_VALIDITY_MS = 60_000;

/**
 * Returns the milliseconds until a quote expires. Without the back end's time (`now`) the phone's clock is
 * used, which may be wrong: a result that isn't between 0 and 60 seconds becomes 15 seconds.
 */
export function getTimeToExpiry(expiresAt: string, now?: number): number {
  const expiryTime = Date.parse(time.withUtcZone(expiresAt));
  if (now !== undefined) return expiryTime - now;
  const validityMs = expiryTime - Date.now();
  // An unreadable `expiresAt` stays NaN, which tells the caller that the response isn't a quote.
  const isClockWrong = validityMs <= 0 || validityMs > MAX_VALIDITY_MS;
  return isClockWrong ? DEFAULT_VALIDITY_MS : validityMs;
}
