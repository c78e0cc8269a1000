import { createSelector } from '@reduxjs/toolkit';
import { useEffect } from 'react';
import { shallowEqual, useDispatch, useSelector } from 'react-redux';
import { getCharts } from '@/api/actions/chartsActions';
import { getRates } from '@/api/actions/ratesActions';
import type { RootState } from '@/store/rootReducer';
import {
  accountCurrencySelector,
  currenciesSelector,
  ratesDataSelector,
  referenceCurrencySelector,
} from '@/store/selectors';
import type { CurrencyInfo } from '@/store/slices/currencies';
import type { AppDispatch } from '@/store/store';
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
const pricedByTicker = createSelector(
  [pricedCurrenciesSelector],
  (currencies) => new Map(currencies.map((currency) => [currency.ticker, currency])),
);

/** The currency, when it has a price to show; "loading" until that is known. */
export const usePricedCurrency = (ticker: string): CurrencyInfo | 'loading' | undefined =>
  useSelector((state: RootState) => {
    const isKnown = state.pairs.data?.length && state.currencies.data?.length;
    const isComing = !isKnown && (state.pairs.fetching || state.currencies.isLoading);
    return isComing ? 'loading' : pricedByTicker(state).get(ticker);
  });

/**
 * What a unit of a currency costs in the customer's reference currency, and how that moved in a day. Redraws only when
 * this price changes, however many others do. Nothing without a rate: a price that isn't known is no price of 0.
 */
export function usePrice(ticker: string) {
  const reference = useSelector(referenceCurrencySelector) ?? '';
  const rate = useSelector(
    (state: RootState) => ratesByPair(state).get(`${ticker}_${reference}`),
    shallowEqual,
  );
  const price = rate?.buy_rate ?? (ticker === reference ? '1' : undefined);
  return { reference, price, variation: variationOf(rate) };
}

/** Fifteen days of the currency in the customer's own money. */
export function useChart(ticker: string): number[] {
  const currency = useSelector(accountCurrencySelector);
  return useSelector((state: RootState) => chartOf(state.charts.data, `${ticker}_${currency}`), shallowEqual);
}

/** Loads what a price needs and isn't there: the prices when nobody has asked yet, the charts when the caller has any. */
export function usePricesLoad({ withCharts = false } = {}): void {
  const dispatch = useDispatch<AppDispatch>();
  const needsRates = useSelector(
    ({ rates }: RootState) => !rates.fetched && !rates.isLoading && rates.error === false,
  );
  useEffect(() => {
    if (needsRates) dispatch(getRates());
  }, [needsRates, dispatch]);
  useEffect(() => {
    if (withCharts) dispatch(getCharts());
  }, [withCharts, dispatch]);
}
