import { type Decimal, toDecimal } from '@zelto/core-library';
import { CurrencyTypes } from '@/app/shared/currencyKinds';
import { roundToUnit } from '@/money/fees';
import type { BalanceEntry } from '@/store/slices/balance';
import type { CurrencyInfo } from '@/store/slices/currencies';
import type { ActionLimit } from '@/store/slices/limits';
import type { Rate } from '@/store/slices/rates';

/** Less than that is written as nothing. */
const SMALLEST = '0.0000000095';

export const isZero = (amount: string | number): boolean => toDecimal(amount || 0).lt(SMALLEST);

interface Valuation {
  /** The currency in which everything is compared. */
  currency: string;
  rates: readonly Rate[];
}

/** Nothing where there is no price. */
function valueIn(amount: string | number, currency: string, valuation: Valuation): Decimal | undefined {
  const rate = valuation.rates.find(({ ticker }) => ticker === `${currency}_${valuation.currency}`);
  if (Number(rate?.sell_rate)) return toDecimal(amount || 0).times(rate?.sell_rate ?? 0);
  return currency === valuation.currency ? toDecimal(amount || 0) : undefined;
}

interface PayBalance {
  currency: string;
  amount: string;
  /** In the valuation's currency; nothing without a price. */
  worth: string | undefined;
}

interface Held {
  balances: readonly BalanceEntry[];
  currencies: readonly CurrencyInfo[];
  valuation: Valuation;
}

/** What can pay, in the order in which it is offered: stable coins, other coins, money, and at the end what is empty. */
export function orderPayBalances({ balances, currencies, valuation }: Held): PayBalance[] {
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
 * Whether one of the balances is worth more than what is to be paid. What has no price may be: the confirmation asks for one.
 */
export function isBalanceEnough(
  amount: number,
  currency: string,
  balances: readonly PayBalance[],
  valuation: Valuation,
): boolean {
  const price = valueIn(amount, currency, valuation);
  return balances.some(({ amount: held, worth }) =>
    price && worth !== undefined ? toDecimal(worth).gt(price) : !isZero(held),
  );
}

/** Both bounds are allowed themselves, and −1 is none. Without limits nothing is. */
export function isWithin(amount: string, limits: ActionLimit['limits'] | undefined): boolean {
  if (!limits) return false;
  const { min_amount: least, max_amount: most } = limits;
  return (most === -1 || toDecimal(amount).lte(most)) && (least === -1 || toDecimal(amount).gte(least));
}

/** What leaves the balance for a payment, at so many of its units for one of the balance's. */
export const costOf = (amount: number, rate: string | number): Decimal =>
  roundToUnit(toDecimal(amount).div(rate), 'coins');
