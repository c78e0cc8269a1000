import { type Decimal, toDecimal } from '@zelto/core-library';
import { CurrencyTypes } from '@/app/shared/currencyKinds';
import { roundToUnit } from '@/money/fees';
import type { BalanceEntry } from '@/store/slices/balance';
import type { CurrencyInfo } from '@/store/slices/currencies';
import type { ActionLimit } from '@/store/slices/limits';
import type { Rate } from '@/store/slices/rates';

/** Smaller amounts are shown as 0. */
const SMALLEST = '0.0000000095';

export const isZero = (amount: string | number): boolean => toDecimal(amount || 0).lt(SMALLEST);

interface Valuation {
  /** Currency into which all amounts are converted to compare them. */
  currency: string;
  rates: readonly Rate[];
}

/** Returns the value of an amount in the valuation's currency, or undefined if there is no price. */
function valueIn(amount: string | number, currency: string, valuation: Valuation): Decimal | undefined {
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

interface Held {
  balances: readonly BalanceEntry[];
  currencies: readonly CurrencyInfo[];
  valuation: Valuation;
}

/**
 * Returns the balances in the order in which they are offered for a payment: stablecoins, other coins, fiat
 * money, and empty balances last.
 */
export function sortPayBalances({ balances, currencies, valuation }: Held): PayBalance[] {
  const rank = ({ currency, amount }: PayBalance) => {
    if (isZero(amount)) return 3;
    const info = currencies.find(({ ticker }) => ticker === currency);
    if (info?.categories?.includes('Stablecoin')) return 0;
    return info?.type === CurrencyTypes.FIAT ? 2 : 1;
  };
  return balances
    .map(({ currency, amount }) => ({
      currency,
      amount,
      worth: valueIn(amount, currency, valuation)?.toFixed(),
    }))
    .sort((one, other) => rank(one) - rank(other) || toDecimal(other.worth ?? 0).cmp(one.worth ?? 0));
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
  const price = valueIn(amount, currency, valuation);
  return balances.some(({ amount: balance, worth }) =>
    price && worth !== undefined ? toDecimal(worth).gt(price) : !isZero(balance),
  );
}

/**
 * Whether an amount is within the limits, bounds included. A bound of −1 means that there is none. Without
 * limits no amount is allowed.
 */
export function isWithinLimits(amount: string, limits: ActionLimit['limits'] | undefined): boolean {
  if (!limits) return false;
  const { min_amount: least, max_amount: most } = limits;
  return (most === -1 || toDecimal(amount).lte(most)) && (least === -1 || toDecimal(amount).gte(least));
}

/**
 * Returns what a payment costs in `currency`, that of the balance. `rate` is the amount of the payment's
 * currency that one unit of the balance's currency buys.
 */
export const costOf = (amount: number, rate: string | number, currency: string): Decimal =>
  roundToUnit(toDecimal(amount).div(rate), currency);
