import { Decimal, toDecimal } from '@zelto/core-library';
import { CurrencyActionTypes } from '@/app/shared/currencyKinds';
import { roundVariation } from '@/lib/core/appHelpers';
import type { ChartsState } from '@/store/slices/charts';
import type { CurrencyInfo } from '@/store/slices/currencies';
import type { CurrencyPairInfo } from '@/store/slices/pairs';
import type { Rate } from '@/store/slices/rates';
import { isOpenFor } from '../currencies/currenciesModel';

/** What a pair may be offered for. */
const PairActionTypes = { ...CurrencyActionTypes, SHOW_RATES: 'SHOW_RATES' } as const;

/** The currencies that have a price to show, in the server's order. */
export function pricedCurrencies(
  currencies: readonly CurrencyInfo[],
  pairs: readonly CurrencyPairInfo[],
): CurrencyInfo[] {
  const shown = pairs.filter(({ actions }) => isOpenFor(actions, [PairActionTypes.SHOW_RATES]));
  const priced = new Set(shown.map(({ base }) => base));
  return currencies.filter(({ ticker }) => priced.has(ticker));
}

/** The movement of a day in percent; 0 when there is none. */
export const variationOf = (rate?: Rate): number => roundVariation(rate?.variation ?? 0);

/** The days that have a price: one without is no fall to nothing. */
export const pricedDays = <Day extends { buy_rate: string | number }>(days: readonly Day[]): Day[] =>
  days.filter(({ buy_rate }) => Number(buy_rate) > 0);

export function chartOf(charts: ChartsState['data'], pair: string): number[] {
  const points = Array.isArray(charts) ? undefined : charts[pair];
  return pricedDays(points ?? []).map(({ buy_rate }) => Number(buy_rate));
}

/** The price of a unit, where there is one: nobody buys for nothing. */
const priceOf = (price: string | undefined) => {
  const known = toDecimal(price ?? '');
  return known.isFinite() && known.gt(0) ? known : undefined;
};

/** What so many units are worth, in plain digits. Nothing without a price: it would be a wrong amount. */
export const worthOf = (units: string, price: string | undefined): string | undefined =>
  priceOf(price)?.times(toDecimal(units)).toString();

/** How many units an amount of money is, in the same way; no coin has smaller ones than the eighth decimal. */
export function unitsFor(money: string, price: string | undefined): string | undefined {
  const known = priceOf(price);
  return known && toDecimal(money).dividedBy(known).toDecimalPlaces(8, Decimal.ROUND_DOWN).toString();
}
