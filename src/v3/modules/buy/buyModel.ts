import { Decimal, toDecimal } from '@zelto/core-library';
import type { ActionLimit } from '@/store/slices/limits';

interface Purchase {
  /** Plain digits of the account's money. */
  amount: string;
  gateway: string;
  limit: ActionLimit | undefined;
  balance: string;
}

export type BuyProblem =
  | { textKey: 'the_min_amount_buy_crypto_is' | 'the_max_amount_buy_crypto_is'; bound: string }
  | { textKey: 'no_enough_balance' };

/** Why so much can't be bought. An amount of 0 has no reason yet: nothing was typed. */
export function findBuyProblem({ amount, gateway, limit, balance }: Purchase): BuyProblem | undefined {
  const wanted = toDecimal(amount);
  // Where the limits don't know purchases they allow none.
  const { min_amount, max_amount } = limit?.limits ?? { min_amount: 0, max_amount: 0 };
  if (wanted.isZero()) return undefined;
  if (min_amount >= 0 && wanted.lt(min_amount))
    return { textKey: 'the_min_amount_buy_crypto_is', bound: String(min_amount) };
  if (max_amount >= 0 && wanted.gt(max_amount))
    return { textKey: 'the_max_amount_buy_crypto_is', bound: String(max_amount) };
  if (gateway === 'balance' && wanted.gt(balance)) return { textKey: 'no_enough_balance' };
  return undefined;
}

interface Priced {
  amount: string;
  /** In percent. */
  fee: string;
  /** Money for one coin. */
  rate: string;
}

/** What the customer pays, what the exchange keeps of it, and how many coins the whole is worth. */
export function priceBuy({ amount, fee, rate }: Priced) {
  const paid = toDecimal(amount);
  const kept = paid.times(fee).div(100);
  return {
    fee: kept.toFixed(),
    received: paid.minus(kept).toFixed(),
    crypto: paid.div(rate).toDecimalPlaces(8, 1).toFixed(),
  };
}

/** The fee of a purchase in another coin, by that coin's own percentage; nothing where it has no price. */
export function feeInCoins({ amount, fee, rate }: Priced): string | undefined {
  const price = toDecimal(rate);
  if (!price.gt(0)) return undefined;
  return toDecimal(amount).times(fee).div(100).div(price).toDecimalPlaces(2, Decimal.ROUND_HALF_UP).toFixed();
}
