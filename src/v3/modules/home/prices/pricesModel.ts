import { toDecimal } from '@zelto/core-library';
import { CurrencyActionTypes } from '@/app/shared/currencyKinds';
import { formatPrice } from '@/lib/core/appHelpers';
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

interface PriceQuestion {
  ticker: string;
  /** The currency that the price is told in. */
  reference: string;
  rate?: Rate;
  /** The reference is the money of the customer's country: it has its thousands grouped. */
  isFiat: boolean;
  country?: string;
}

export interface PriceLabel {
  label: string;
  value: number;
}

/** What a unit costs and brings, as shown. Nothing without a rate: a price that isn't known is no price of 0. */
export function priceOf(question: PriceQuestion): { buyRate: PriceLabel; sellRate: PriceLabel } | undefined {
  const { ticker, reference, rate, isFiat, country } = question;
  const label = (value: string): PriceLabel => ({
    label: formatPrice({ value, isFiat, country, symbol: reference }),
    value: Number(value),
  });
  if (rate) return { buyRate: label(rate.buy_rate), sellRate: label(rate.sell_rate) };
  return ticker === reference ? { buyRate: label('1'), sellRate: label('1') } : undefined;
}

/** The movement of a day in percent; 0 when there is none. */
export function variationOf(rate?: Rate): number {
  const variation = toDecimal(rate?.variation ?? 0);
  return variation.isFinite() ? variation.toNumber() : 0;
}

export function chartOf(charts: ChartsState['data'], pair: string): number[] {
  const points = Array.isArray(charts) ? undefined : charts[pair];
  return (points ?? []).map(({ buy_rate }) => Number(buy_rate));
}
