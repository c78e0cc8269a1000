import { Decimal, toDecimal } from '@zelto/core-library';
import { CurrencyActionTypes } from '@/app/shared/currencyKinds';
import { roundVariation } from '@/lib/core/appHelpers';
import type { ChartsState } from '@/store/slices/charts';
import type { CurrencyInfo } from '@/store/slices/currencies';
import type { CurrencyPairInfo } from '@/store/slices/pairs';
import type { Rate } from '@/store/slices/rates';
import { hasEnabledAction } from '../currencies/currenciesModel';

/** The actions that can be enabled for a currency pair. */
const PairActionTypes = { ...CurrencyActionTypes, SHOW_RATES: 'SHOW_RATES' } as const;

/** Returns the currencies whose price may be shown, in the back end's order. */
export function pricedCurrencies(
  currencies: readonly CurrencyInfo[],
  pairs: readonly CurrencyPairInfo[],
): CurrencyInfo[] {
  const shown = pairs.filter(({ actions }) => hasEnabledAction(actions, [PairActionTypes.SHOW_RATES]));
  const priced = new Set(shown.map(({ base }) => base));
  return currencies.filter(({ ticker }) => priced.has(ticker));
}

/** Returns how much a price has changed in a day, in percent; 0 if unknown. */
export const variationOf = (rate?: Rate): number => roundVariation(rate?.variation ?? 0);

/** Leaves out the days without a price, which a chart would draw as a fall to 0. */
export const pricedDays = <Day extends { buy_rate: string | number }>(days: readonly Day[]): Day[] =>
  days.filter(({ buy_rate }) => Number(buy_rate) > 0);

export function chartOf(charts: ChartsState['data'], pair: string): number[] {
  const points = Array.isArray(charts) ? undefined : charts[pair];
  return pricedDays(points ?? []).map(({ buy_rate }) => Number(buy_rate));
}

/**
 * Parses the price of a unit; undefined if there is none. A price of 0 counts as none, because nothing is
 * sold for 0.
 */
const priceOf = (price: string | undefined) => {
  const parsed = toDecimal(price ?? '');
  return parsed.isFinite() && parsed.gt(0) ? parsed : undefined;
};

/**
 * Returns what a number of units is worth, unformatted; undefined without a price, because any amount would
 * be wrong.
 */
export const worthOf = (units: string, price: string | undefined): string | undefined =>
  priceOf(price)?.times(toDecimal(units)).toString();

/**
 * Returns how many units an amount of money buys, unformatted; undefined without a price. Cuts the result to
 * eight decimals, since no coin has smaller units.
 */
export function unitsFor(money: string, price: string | undefined): string | undefined {
  const unitPrice = priceOf(price);
  return unitPrice && toDecimal(money).dividedBy(unitPrice).toDecimalPlaces(8, Decimal.ROUND_DOWN).toString();
}
