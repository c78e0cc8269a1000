import { toDecimal } from '@zelto/core-library';
import { calculateFee, calculateProceeds, feeInCoins } from '@/money/fees';
import type { ActionLimit } from '@/store/slices/limits';

interface Sale {
  /** `amount` in the customer's money and `crypto` in coins, both in plain digits. */
  amount: string;
  crypto: string;
  moneyTicker: string;
  /** In percent. */
  fee: string;
  /** Empty while it isn't known. */
  balance: string;
  limit: ActionLimit | undefined;
}

type SellProblem =
  | { textKey: 'the_min_amount_sell_crypto_is' | 'the_max_amount_sell_crypto_is'; bound: string }
  | { textKey: 'no_enough_balance' };

/** Returns the highest amount that the limits still allow; undefined if there is no limit. */
function largestSale({ limits, remaining }: ActionLimit): number | undefined {
  const bounds = [
    limits.max_amount,
    remaining?.daily_amount,
    remaining?.monthly_amount,
    remaining?.annual_amount,
  ]
    .map((figure) => figure ?? -1)
    .filter((figure) => figure >= 0);
  return bounds.length > 0 ? Math.min(...bounds) : undefined;
}

/** Returns every reason why a sale isn't possible. The minimum applies to what is left after the fee. */
export function findSellProblems({ amount, crypto, moneyTicker, fee, balance, limit }: Sale): SellProblem[] {
  const money = toDecimal(amount);
  if (money.isZero() && toDecimal(crypto).isZero()) return [];
  const problems: SellProblem[] = [];
  const minimum =
    limit && limit.limits.min_amount > 0
      ? calculateFee(money, fee, moneyTicker).fee.plus(limit.limits.min_amount)
      : undefined;
  if (minimum && money.lt(minimum))
    problems.push({ textKey: 'the_min_amount_sell_crypto_is', bound: minimum.toFixed() });
  if (balance && toDecimal(crypto).gt(balance)) problems.push({ textKey: 'no_enough_balance' });
  // Skipped if the yearly or monthly limit is used up, because the customer sees a separate notice about
  // that.
  const maximum = limit && !findUsedUpLimitKey(limit) ? largestSale(limit) : undefined;
  if (maximum !== undefined && money.gt(maximum))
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
  /** The fee if it is paid in the reward coin. */
  alternativeFee: string;
  /** The price of one coin in the customer's money. `rewardRate` is the price of one reward coin. */
  rate: string;
  rewardRate: string;
  rewardBalance: string;
  rewardTicker: string;
}

/** Returns the amounts of a sale at the promised price. */
export function calculateSale(sale: PricedSale) {
  const { amount, fee, rest } = calculateProceeds(sale.crypto, sale.rate, sale.fee, sale.moneyTicker);
  const inReward = feeInCoins(amount, sale.alternativeFee, sale.rewardRate, sale.rewardTicker);
  // Coins that are being sold can't pay the fee as well.
  const left = toDecimal(sale.rewardBalance).minus(sale.ticker === sale.rewardTicker ? sale.crypto : 0);
  return {
    amount: amount.toFixed(),
    fee: fee.toFixed(),
    total: rest.toFixed(),
    alternativeFee: calculateFee(amount, sale.alternativeFee, sale.moneyTicker).fee.toFixed(),
    /** The fee in reward coins; undefined if they have no price. */
    inReward: inReward?.toFixed(),
    isRewardEnough: inReward !== undefined && left.gte(inReward),
  };
}
