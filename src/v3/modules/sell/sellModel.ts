import { toDecimal } from '@zelto/core-library';
import { calculateFee, calculateFeeInCoins, calculateProceeds } from '@/money/fees';
import type { ActionLimit } from '@/store/slices/limits';

interface Sale {
  /** In the customer's money, in plain digits. */
  amount: string;
  /** The same amount in coins, in plain digits. */
  crypto: string;
  moneyTicker: string;
  /** In percent. */
  fee: string;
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
export function findSellProblems({ amount, crypto, moneyTicker, fee, balance, limit }: Sale): SellProblem[] {
  const parsedAmount = toDecimal(amount);
  const coins = toDecimal(crypto);
  if (parsedAmount.isZero() && coins.isZero()) return [];

  const problems: SellProblem[] = [];
  // The minimum applies to what is left after the fee, so the fee is added to it.
  const minimum =
    limit && limit.limits.min_amount > 0
      ? calculateFee(parsedAmount, fee, moneyTicker).fee.plus(limit.limits.min_amount)
      : undefined;
  if (minimum && parsedAmount.lt(minimum))
    problems.push({ textKey: 'the_min_amount_sell_crypto_is', bound: minimum.toFixed() });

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

interface PricedSale {
  crypto: string;
  ticker: string;
  moneyTicker: string;
  fee: string;
  /** The fee in percent if it is paid in the reward coin. */
  alternativeFee: string;
  /** The price of one coin in the customer's money. */
  rate: string;
  /** The price of one reward coin in the customer's money. */
  rewardRate: string;
  rewardBalance: string;
  rewardTicker: string;
}

/** Returns the amounts of a sale at the guaranteed price. */
export function calculateSale(sale: PricedSale) {
  const { amount, fee, rest } = calculateProceeds(sale.crypto, sale.rate, sale.fee, sale.moneyTicker);
  const feeInRewards = calculateFeeInCoins(amount, sale.alternativeFee, sale.rewardRate, sale.rewardTicker);
  // Coins that are being sold can't pay the fee as well.
  const soldRewards = sale.ticker === sale.rewardTicker ? sale.crypto : 0;
  const remainingRewards = toDecimal(sale.rewardBalance).minus(soldRewards);
  return {
    amount: amount.toFixed(),
    fee: fee.toFixed(),
    total: rest.toFixed(),
    alternativeFee: calculateFee(amount, sale.alternativeFee, sale.moneyTicker).fee.toFixed(),
    /** The fee in reward coins; undefined if they have no price. */
    feeInRewards: feeInRewards?.toFixed(),
    isRewardEnough: feeInRewards !== undefined && remainingRewards.gte(feeInRewards),
  };
}
