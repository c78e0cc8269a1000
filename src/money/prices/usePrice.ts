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

/** Returns the buying and the selling price of a pair such as "BTC_ARS". */
export function rateOf(state: RootState, pair = ''): Pick<Rate, 'buy_rate' | 'sell_rate'> | undefined {
  const rate = ratesByPair(state).get(pair);
  return rate && { buy_rate: rate.buy_rate, sell_rate: rate.sell_rate };
}

/**
 * The buying and the selling price as a fact for `useAgreement`, for trades at the current price, which the
 * exchange doesn't guarantee. Null if the pair has no price: nothing is sold at the current price then.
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

/** Returns the currency if its price may be shown, and "loading" until that is known. */
export const usePricedCurrency = (ticker: string): CurrencyInfo | 'loading' | undefined =>
  useSelector((state: RootState) => {
    const lists = [readings.currencies, readings.pairs].map(({ stateOf }) => stateOf(state));
    return stateOfAll(lists) === 'loading' ? 'loading' : pricedByTicker(state).get(ticker);
  });

/**
 * Returns the price of one currency in another; undefined if the exchange has none. The component renders
 * again only when this price changes.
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

/** Returns the currency's prices of the last fifteen days in the money of the customer's account. */
export function useChart(ticker: string): number[] {
  const currency = useSelector(accountCurrencySelector);
  return useSelector((state: RootState) => chartOf(state.charts.data, `${ticker}_${currency}`), shallowEqual);
}

/** Loads the data that prices need, and the charts if the caller shows any. */
export function usePricesLoad({ withCharts = false } = {}) {
  // The charts don't count in the returned state, because a price can be shown without its chart.
  useReadings(...(withCharts ? [readings.charts] : []));
  return useReadings(readings.rates, readings.currencies, readings.pairs);
}
