import { createSelector } from '@reduxjs/toolkit';
import { shallowEqual, useSelector } from 'react-redux';
import { DEFAULT_RATE } from '@/store/constants/umaServices';
import type { RootState } from '@/store/rootReducer';
import {
  accountCurrencySelector,
  currenciesSelector,
  ratesDataSelector,
  referenceCurrencySelector,
} from '@/store/selectors';
import type { CurrencyInfo } from '@/store/slices/currencies';
import type { Rate } from '@/store/slices/rates';
import { useStoredFact } from '../readings/facts';
import { stateOfAll } from '../readings/readingState';
import { readings } from '../readings/readings';
import { useReadings } from '../readings/useReadings';
import { chartOf, pricedCurrencies, variationOf } from './pricesModel';

/** The currencies with a price, for lists. */
export const pricedCurrenciesSelector = createSelector(
  [currenciesSelector, (state: RootState) => state.pairs.data],
  (currencies, pairs) => pricedCurrencies(currencies ?? [], pairs ?? []),
);

const ratesByPair = createSelector(
  [ratesDataSelector],
  (rates) => new Map((rates ?? []).map((rate) => [rate.ticker, rate])),
);

/** What can be bought and sold at, of a pair as in "BTC_ARS". */
export function rateOf(state: RootState, pair = ''): Pick<Rate, 'buy_rate' | 'sell_rate'> | undefined {
  const rate = ratesByPair(state).get(pair);
  return rate && { buy_rate: rate.buy_rate, sell_rate: rate.sell_rate };
}

/**
 * The same for whoever agrees to the price of the moment, because nobody promises one. What has none isn't sold for it: null.
 */
export const useRateOfNow = (base: string, quote: string) => ({
  ...useStoredFact(
    (root) => (base === quote ? DEFAULT_RATE : (rateOf(root, `${base}_${quote}`) ?? null)),
    [readings.rates],
  ),
  isPrice: true,
});

const pricedByTicker = createSelector(
  [pricedCurrenciesSelector],
  (currencies) => new Map(currencies.map((currency) => [currency.ticker, currency])),
);

/** The currency, when it has a price to show; "loading" until that is known. */
export const usePricedCurrency = (ticker: string): CurrencyInfo | 'loading' | undefined =>
  useSelector((state: RootState) => {
    const lists = [readings.currencies, readings.pairs].map(({ stateOf }) => stateOf(state));
    return stateOfAll(lists) === 'loading' ? 'loading' : pricedByTicker(state).get(ticker);
  });

/**
 * The price of one currency in another, and nothing where the exchange has none. Redraws only when this price changes,
 * however many others do.
 */
export const useRate = (base: string, quote: string): Rate | undefined =>
  useSelector(
    (state: RootState) => (base === quote ? DEFAULT_RATE : ratesByPair(state).get(`${base}_${quote}`)),
    shallowEqual,
  );

/** What a unit of a currency costs in the customer's reference currency, and how that moved in a day. */
export function usePrice(ticker: string) {
  const reference = useSelector(referenceCurrencySelector) ?? '';
  const rate = useRate(ticker, reference);
  return { reference, price: rate?.buy_rate, variation: variationOf(rate) };
}

/** Fifteen days of the currency in the customer's own money. */
export function useChart(ticker: string): number[] {
  const currency = useSelector(accountCurrencySelector);
  return useSelector((state: RootState) => chartOf(state.charts.data, `${ticker}_${currency}`), shallowEqual);
}

/** Reads what a price needs, and the charts when the caller has any. */
export function usePricesLoad({ withCharts = false } = {}) {
  // A price is worth showing without its line.
  useReadings(...(withCharts ? [readings.charts] : []));
  return useReadings(readings.rates, readings.currencies, readings.pairs);
}
