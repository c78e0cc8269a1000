import { Decimal, toDecimal } from '@zelto/core-library';
import { getPrecision } from '@/lib/core/amountField';
import { calculateTradeCosts, type TradeTerms } from '@/money/fees';
import type { ActionLimit } from '@/store/slices/limits';

/** Value of a limit that doesn't apply. */
const NO_LIMIT = -1;

interface Purchase {
  /** In the account's currency, as an unformatted decimal. */
  amount: string;
  gateway: string;
  limit: ActionLimit | undefined;
  /** Empty while the balance is loading. */
  balance: string;
}

type BuyProblem =
  | { textKey: 'the_min_amount_buy_crypto_is' | 'the_max_amount_buy_crypto_is'; bound: string }
  | { textKey: 'no_enough_balance' };

/**
 * Returns why the amount can't be bought. Undefined if it can, and for an amount of 0, because nothing has
 * been typed yet.
 */
export function findBuyProblem({ amount, gateway, limit, balance }: Purchase): BuyProblem | undefined {
  const parsedAmount = toDecimal(amount);
  if (parsedAmount.isZero()) return undefined;

  const isPaidFromBalance = gateway === 'balance';
  // If the limits don't list purchases through this gateway, none can be paid from the balance. Purchases that
  // are paid from outside have no limit here, because the back end decides.
  const defaultLimit = isPaidFromBalance ? 0 : NO_LIMIT;
  const { min_amount, max_amount } = limit?.limits ?? { min_amount: defaultLimit, max_amount: defaultLimit };
  const hasMinimum = (min_amount ?? NO_LIMIT) >= 0;
  const hasMaximum = (max_amount ?? NO_LIMIT) >= 0;

  if (hasMinimum && parsedAmount.lt(min_amount))
    return { textKey: 'the_min_amount_buy_crypto_is', bound: String(min_amount) };
  if (hasMaximum && parsedAmount.gt(max_amount))
    return { textKey: 'the_max_amount_buy_crypto_is', bound: String(max_amount) };
  if (isPaidFromBalance && balance && parsedAmount.gt(balance)) return { textKey: 'no_enough_balance' };
  return undefined;
}

interface PricedPurchase extends TradeTerms {
  /** The coin that is bought, and its price. */
  ticker: string;
  rate: string;
}

/** Returns the costs of a purchase, and the coins (`crypto`) that the rest of the money buys. */
export function calculatePurchase({ ticker, rate, ...trade }: PricedPurchase) {
  const convertToCoins = (money: string) =>
    toDecimal(money).div(rate).toDecimalPlaces(getPrecision(ticker), Decimal.ROUND_DOWN).toFixed();
  const { alternative, ...costs } = calculateTradeCosts(trade);
  return {
    ...costs,
    crypto: convertToCoins(costs.rest),
    alternative: { ...alternative, crypto: convertToCoins(alternative.rest) },
  };
}
