import { time, toDecimal } from '@zelto/core-library';

/** How the back end files an exchange of two currencies. */
export const SwapTypes = { SWAP: 'SWAP', SELL: 'SELL', BUY: 'BUY' } as const;
export type SwapTypes = keyof typeof SwapTypes;

/** The gateway under which limits and fees list exchanges: the customer's own balance. */
export const SWAP_GATEWAY = 'balance';

interface SwapAmounts {
  /** Leaves the customer, in `from_currency`. */
  amount_from: string;
  /** Reaches the customer, in `to_currency`. */
  amount_to: string;
  fee?: string;
}

interface QuotedExchange {
  /** The trade that uses the quote sends it back. */
  uuid: string;
  currency_pair: string;
  from_currency: string;
  to_currency: string;
  /** Its first ticker can pay the fee; null when none can. */
  alt_currency_pair: string | null;
  /** In UTC, whether the text says so or not. */
  expires_at: string;
}

/** Between coins. The fee is in `from_currency`. */
interface QuotedSwap extends QuotedExchange, SwapAmounts {
  action: 'SWAP';
  rate: string;
  inverted_rate: string;
  /** Dollars for one unit of `from_currency`. */
  rate_usd: string;
}

/** Against fiat money, which is the currency of the fee. */
interface QuotedTrade extends QuotedExchange {
  action: 'BUY' | 'SELL';
  buy_rate: string;
  sell_rate: string;
  inverted_buy_rate: string;
  inverted_sell_rate: string;
  amounts: SwapAmounts;
  /** The same with the fee paid in the other currency, where `fee_alt` is taken. */
  amounts_using_alt?: { amount_to: string; fee?: string; fee_alt: string } | null;
}

/** The quote for an amount. Rates and amounts are decimal texts. */
export type SwapPromise = QuotedSwap | QuotedTrade;

/** A quote as screens show it. */
export interface SwapQuoteView {
  /** Units that arrive for one that leaves, and the other way round. */
  rate: string;
  inverted_rate: string;
  fee: string;
  /** The reduced fee when it is paid in the other currency. */
  feeUsingAlt: string;
  feeCurrency: string;
  amountToSend: string;
  amountToReceive: string;
  amountToReceiveUsingAlt: string;
  /** What leaves, at the quote's rate and before the fee. */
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

export const amountsOf = (promise: SwapPromise): SwapAmounts =>
  promise.action === 'SWAP' ? promise : promise.amounts;

function ratesOf(promise: SwapPromise): [rate: string, inverted: string] {
  if (promise.action === 'SWAP') return [promise.rate, promise.inverted_rate];
  if (promise.action === 'SELL') return [promise.sell_rate, promise.inverted_sell_rate];
  return [promise.inverted_buy_rate, promise.buy_rate];
}

export function getConfigByPromise(promise: SwapPromise | null | undefined): SwapQuoteView {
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
    // The inverted rate of a purchase has lost digits.
    convertionAmount: (promise.action === 'BUY' ? sent.div(inverted_rate) : sent.times(rate)).toFixed(
      DECIMALS,
    ),
  };
}

/** Cuts decimals that no currency has. */
export function removeExtraDecimals(text: string): string {
  const [whole, decimals = ''] = text.split('.');
  return decimals.length > DECIMALS ? `${whole}.${decimals.slice(0, DECIMALS)}` : text;
}

const SHORTEST_LIFE = 15_000;
const LONGEST_LIFE = 60_000;

/**
 * Milliseconds until the end of a quote. Without the back end's time only a plausible life counts: the phone's clock may be
 * wrong.
 */
export function lifeUntil(expiresAt: string, now?: number): number {
  const end = Date.parse(time.withZone(expiresAt));
  if (now !== undefined) return end - now;
  const life = end - Date.now();
  return life <= 0 || life > LONGEST_LIFE ? SHORTEST_LIFE : life;
}
