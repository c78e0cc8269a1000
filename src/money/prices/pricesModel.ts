import { CurrencyActionTypes } from '@/app/shared/currencyKinds';
import { roundVariation } from '@/lib/core/appHelpers';
import type { ChartsState } from '@/store/slices/charts';
import type { CurrencyInfo } from '@/store/slices/currencies';
import type { CurrencyPairInfo } from '@/store/slices/pairs';
import type { Rate } from '@/store/slices/rates';

/** What a pair may be offered for. */
export const PairActionTypes = { ...CurrencyActionTypes, SHOW_RATES: 'SHOW_RATES' } as const;

/** The currencies that have a price to show, in the server's order. */
export function pricedCurrencies(
  currencies: readonly CurrencyInfo[],
  pairs: readonly CurrencyPairInfo[],
): CurrencyInfo[] {
  const priced = new Set(
    pairs
      .filter(({ actions }) =>
        actions.some(({ action, enabled }) => action === PairActionTypes.SHOW_RATES && enabled),
      )
      .map(({ base }) => base),
  );
  return currencies.filter(({ ticker }) => priced.has(ticker));
}

/** The movement of a day in percent; 0 when there is none. */
export const variationOf = (rate?: Rate): number => roundVariation(rate?.variation ?? 0);

export function chartOf(charts: ChartsState['data'], pair: string): number[] {
  const points = Array.isArray(charts) ? undefined : charts[pair];
  return (points ?? []).map(({ buy_rate }) => Number(buy_rate));
}
