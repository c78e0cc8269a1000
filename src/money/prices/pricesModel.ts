import { Decimal, toDecimal } from '@zelto/core-library';
import { CurrencyActionTypes } from '@/app/shared/currencyKinds';
import { roundVariation } from '@/lib/core/priceVariations';
import type { ChartsState } from '@/store/slices/charts';
import type { CurrencyInfo } from '@/store/slices/currencies';
import type { CurrencyPairInfo } from '@/store/slices/pairs';
import type { Rate } from '@/store/slices/rates';
import { hasEnabledAction } from '../currencies/currenciesModel';

/** The actions that can be enabled for a currency pair. */
const PairActionTypes = { ...CurrencyActionTypes, SHOW_RATES: 'SHOW_RATES' } as const;

/** Returns the currencies whose price may be shown, in the back end's order. */
export function getPricedCurrencies(
  currencies: readonly CurrencyInfo[],
  pairs: readonly CurrencyPairInfo[],
): CurrencyInfo[] {
  const pairsWithPrice = pairs.filter(({ actions }) =>
    hasEnabledAction(actions, [PairActionTypes.SHOW_RATES]),
  );
  const pricedTickers = new Set(pairsWithPrice.map(({ base }) => base));
  return currencies.filter(({ ticker }) => pricedTickers.has(ticker));
}

/** Returns how much a price has changed in a day, in percent; 0 if unknown. */
export const getVariation = (rate?: Rate): number => roundVariation(rate?.variation ?? 0);

/** Leaves out the days without a price, which a chart would draw as a fall to 0. */
export const filterPricedDays = <Day extends { buy_rate: string | number }>(days: readonly Day[]): Day[] =>
  days.filter(({ buy_rate }) => Number(buy_rate) > 0);

/** Returns the daily prices of a pair. The slice's initial value is an empty list in place of a record. */
export function getChartPrices(charts: ChartsState['data'], pair: string): number[] {
  const days = Array.isArray(charts) ? undefined : charts[pair];
  return filterPricedDays(days ?? []).map(({ buy_rate }) => Number(buy_rate));
}

/** Parses a unit price; undefined if there is none. A price of 0 counts as none, as nothing is sold for 0. */
const parsePrice = (price: string | undefined) => {
  const parsed = toDecimal(price ?? '');
  return parsed.isFinite() && parsed.gt(0) ? parsed : undefined;
};

/**
 * Returns what a number of units is worth, unformatted; undefined without a price, because any amount would
 * be wrong.
 */
export const calculateWorth = (units: string, price: string | undefined): string | undefined =>
  parsePrice(price)?.times(toDecimal(units)).toString();

/** The most decimals that any coin has. */
const MAX_COIN_DECIMALS = 8;

/**
 * Returns how many units an amount of money buys, unformatted; undefined without price. Set `isCost` if the
 * customer pays these units, because the exchange rounds costs up.
 */
export function calculateUnits(
  money: string,
  price: string | undefined,
  { isCost = false } = {},
): string | undefined {
  const unitPrice = parsePrice(price);
  if (!unitPrice) return undefined;
  const units = toDecimal(money).dividedBy(unitPrice);
  const rounding = isCost ? Decimal.ROUND_UP : Decimal.ROUND_DOWN;
  return units.toDecimalPlaces(MAX_COIN_DECIMALS, rounding).toString();
}
