import { Decimal, toDecimal } from '@zelto/core-library';
import { CurrencyTypes } from '@/app/shared/currencyKinds';
import { decimals } from '@/lib/core/currencies';
import type { BalanceEntry } from '@/store/slices/balance';
import type { CurrencyInfo } from '@/store/slices/currencies';
import type { ActionLimit } from '@/store/slices/limits';
import type { Rate } from '@/store/slices/rates';

/** Smaller amounts are shown as 0. */
const MIN_VISIBLE_AMOUNT = '0.0000000095';

export const isZero = (amount: string | number): boolean => toDecimal(amount || 0).lt(MIN_VISIBLE_AMOUNT);

/** Stands for a missing bound in the limits of the back end. */
export const NO_LIMIT = -1;

interface Valuation {
  /** Currency into which all amounts are converted to compare them. */
  currency: string;
  rates: readonly Rate[];
}

/** Returns the value of an amount in the valuation's currency, or undefined if there is no price. */
function getWorth(amount: string | number, currency: string, valuation: Valuation): Decimal | undefined {
  const rate = valuation.rates.find(({ ticker }) => ticker === `${currency}_${valuation.currency}`);
  if (Number(rate?.sell_rate)) return toDecimal(amount || 0).times(rate?.sell_rate ?? 0);
  return currency === valuation.currency ? toDecimal(amount || 0) : undefined;
}

interface PayBalance {
  currency: string;
  amount: string;
  /** In the valuation's currency. Undefined if there is no price. */
  worth: string | undefined;
}

interface SortOptions {
  balances: readonly BalanceEntry[];
  currencies: readonly CurrencyInfo[];
  valuation: Valuation;
}

/**
 * Returns the balances in the order in which they are offered for a payment: stablecoins, other coins, fiat
 * money, and empty balances last. Within each of these groups, the most valuable balance comes first.
 */
export function sortPayBalances({ balances, currencies, valuation }: SortOptions): PayBalance[] {
  const getRank = ({ currency, amount }: PayBalance) => {
    if (isZero(amount)) return 3;
    const info = currencies.find(({ ticker }) => ticker === currency);
    if (info?.categories?.includes('Stablecoin')) return 0;
    return info?.type === CurrencyTypes.FIAT ? 2 : 1;
  };
  return balances
    .map(({ currency, amount }) => ({
      currency,
      amount,
      worth: getWorth(amount, currency, valuation)?.toFixed(),
    }))
    .sort((a, b) => getRank(a) - getRank(b) || toDecimal(b.worth ?? 0).cmp(a.worth ?? 0));
}

/**
 * Whether one of the balances is worth more than the amount to pay. If a price is missing for the comparison,
 * a balance is accepted unless it is empty, because the confirmation screen checks it again with a quote.
 */
export function isBalanceEnough(
  amount: number,
  currency: string,
  balances: readonly PayBalance[],
  valuation: Valuation,
): boolean {
  const requiredWorth = getWorth(amount, currency, valuation);
  return balances.some((balance) =>
    requiredWorth && balance.worth !== undefined
      ? toDecimal(balance.worth).gt(requiredWorth)
      : !isZero(balance.amount),
  );
}

/** Whether an amount is within the limits, bounds included. Without limits no amount is allowed. */
export function isWithinLimits(amount: string, limits: ActionLimit['limits'] | undefined): boolean {
  if (!limits) return false;
  const { min_amount, max_amount } = limits;
  const isBelowMaximum = max_amount === NO_LIMIT || toDecimal(amount).lte(max_amount);
  const isAboveMinimum = min_amount === NO_LIMIT || toDecimal(amount).gte(min_amount);
  return isBelowMaximum && isAboveMinimum;
}

/**
 * Returns what a payment costs in the currency of the balance that pays, with up to eight decimals, even if
 * that is fiat money. `rate` is how much of the payment's currency one unit of the balance's currency buys.
 */
export const calculateCost = (amount: number, rate: string | number): Decimal =>
  toDecimal(amount).div(rate).toDecimalPlaces(decimals.CRYPTO_DECIMALS_EXT, Decimal.ROUND_HALF_UP);
