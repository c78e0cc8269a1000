import { toDecimal } from '@zelto/core-library';
import {
  calculateProceeds,
  calculateTradeCosts,
  getPriceWithFee,
  roundToUnit,
  type TradeTerms,
} from '@/money/fees';
import type { Fees } from '@/money/gateways/gatewayActions';
import type { ActionLimit } from '@/store/slices/limits';

interface Sale {
  /** In the customer's money, in plain digits. */
  amount: string;
  /** The same amount in coins, in plain digits. */
  crypto: string;
  moneyTicker: string;
  fees: Fees;
  /** Of the coin. Empty while it is loading. */
  balance: string;
  limit: ActionLimit | undefined;
}

type SellProblem =
  | { textKey: 'the_min_amount_sell_crypto_is' | 'the_max_amount_sell_crypto_is'; bound: string }
  | { textKey: 'no_enough_balance' };

/** Value of a limit that doesn't apply. */
const NO_LIMIT = -1;

/** Returns the highest amount that the limits still allow; undefined if there is no limit. */
function getMaxSaleAmount({ limits, remaining }: ActionLimit): number | undefined {
  const maximums = [
    limits.max_amount,
    remaining?.daily_amount,
    remaining?.monthly_amount,
    remaining?.annual_amount,
  ]
    .map((maximum) => maximum ?? NO_LIMIT)
    .filter((maximum) => maximum >= 0);
  return maximums.length > 0 ? Math.min(...maximums) : undefined;
}

/** Returns every reason why a sale isn't possible. */
export function findSellProblems({ amount, crypto, moneyTicker, fees, balance, limit }: Sale): SellProblem[] {
  const parsedAmount = toDecimal(amount);
  const coins = toDecimal(crypto);
  if (parsedAmount.isZero() && coins.isZero()) return [];

  const problems: SellProblem[] = [];
  // The minimum applies to what is left after the costs, so the message names it with the costs.
  const minimum = limit?.limits.min_amount ?? NO_LIMIT;
  if (toDecimal(calculateTradeCosts({ amount, moneyTicker, fees }).rest).lt(minimum)) {
    const bound = roundToUnit(toDecimal(getPriceWithFee(minimum, fees)), moneyTicker).toFixed();
    problems.push({ textKey: 'the_min_amount_sell_crypto_is', bound });
  }

  if (balance && coins.gt(balance)) problems.push({ textKey: 'no_enough_balance' });

  // Skipped if the yearly or monthly limit is used up, because the customer sees a separate notice about
  // that.
  const maximum = limit && !findUsedUpLimitKey(limit) ? getMaxSaleAmount(limit) : undefined;
  if (maximum !== undefined && parsedAmount.gt(maximum))
    problems.push({ textKey: 'the_max_amount_sell_crypto_is', bound: String(maximum) });
  return problems;
}

/** Returns the translation key of the notice that the yearly or monthly limit is used up. */
export function findUsedUpLimitKey(limit: ActionLimit | undefined) {
  if (limit?.remaining?.annual_amount === 0) return 'annual_sell_limit_exceeded' as const;
  if (limit?.remaining?.monthly_amount === 0) return 'monthly_sell_limit_exceeded' as const;
  return undefined;
}

interface PricedSale extends Omit<TradeTerms, 'amount'> {
  crypto: string;
  ticker: string;
  /** The price of one coin in the customer's money. */
  rate: string;
}

/** Returns the value of the coins at the guaranteed price, and the costs of their sale. */
export function calculateSale({ crypto, ticker, rate, alternativeBalance, ...trade }: PricedSale) {
  const { fees, moneyTicker } = trade;
  const amount = calculateProceeds(crypto, rate, fees.fee, moneyTicker).amount.toFixed();
  // Coins that are being sold can't pay the fee as well.
  const soldCoins = ticker === fees.alternativeTicker ? crypto : 0;
  const remainingBalance = toDecimal(alternativeBalance).minus(soldCoins);
  return { amount, ...calculateTradeCosts({ ...trade, amount, alternativeBalance: remainingBalance }) };
}
