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
import { useStoreValue } from '../resources/confirmationValues';
import { combineStates } from '../resources/resourceState';
import { resources } from '../resources/resources';
import { useResources } from '../resources/useResources';
import { getChartPrices, getPricedCurrencies, getVariation } from './pricesModel';

/** The currencies with a price, for lists. */
export const pricedCurrenciesSelector = createSelector(
  [currenciesSelector, (state: RootState) => state.pairs.data],
  (currencies, pairs) => getPricedCurrencies(currencies ?? [], pairs ?? []),
);

const ratesByPairSelector = createSelector(
  [ratesDataSelector],
  (rates) => new Map((rates ?? []).map((rate) => [rate.ticker, rate])),
);

/** Returns the buying and the selling price of a pair such as "BTC_ARS". */
export function selectRate(state: RootState, pair = ''): Pick<Rate, 'buy_rate' | 'sell_rate'> | undefined {
  const rate = ratesByPairSelector(state).get(pair);
  return rate && { buy_rate: rate.buy_rate, sell_rate: rate.sell_rate };
}

/**
 * Returns a pair's buying and selling price as a value for `useConfirmationValues`, for trades at the current
 * price, which the exchange doesn't guarantee. The value is null instead of undefined if the pair has no
 * price, so that the screen still opens.
 */
export const useConfirmationRate = (base: string, quote: string) => ({
  ...useStoreValue(
    (root) => (base === quote ? DEFAULT_RATE : (selectRate(root, `${base}_${quote}`) ?? null)),
    [resources.rates],
  ),
  isPrice: true,
});

const pricedCurrenciesByTickerSelector = createSelector(
  [pricedCurrenciesSelector],
  (currencies) => new Map(currencies.map((currency) => [currency.ticker, currency])),
);

/** Returns the currency if its price may be shown, and "loading" until that is known. */
export const usePricedCurrency = (ticker: string): CurrencyInfo | 'loading' | undefined =>
  useSelector((state: RootState) => {
    const states = [resources.currencies, resources.pairs].map(({ selectState }) => selectState(state));
    if (combineStates(states) === 'loading') return 'loading';
    return pricedCurrenciesByTickerSelector(state).get(ticker);
  });

/**
 * Returns the price of one currency in another; undefined if the exchange has none. The component renders
 * again only when this price changes.
 */
export const useRate = (base: string, quote: string): Rate | undefined =>
  useSelector(
    (state: RootState) =>
      base === quote ? DEFAULT_RATE : ratesByPairSelector(state).get(`${base}_${quote}`),
    shallowEqual,
  );

/**
 * Returns the price of one unit of a currency in the customer's reference currency, and its change in a day.
 */
export function usePrice(ticker: string) {
  const reference = useSelector(referenceCurrencySelector) ?? '';
  const rate = useRate(ticker, reference);
  return { reference, price: rate?.buy_rate, variation: getVariation(rate) };
}

/** Returns the currency's prices of the last fifteen days, in the currency of the customer's account. */
export function useChart(ticker: string): number[] {
  const currency = useSelector(accountCurrencySelector);
  return useSelector(
    (state: RootState) => getChartPrices(state.charts.data, `${ticker}_${currency}`),
    shallowEqual,
  );
}

/** Loads the data that prices need, and the charts if the caller shows any. */
export function usePricesLoad({ withCharts = false } = {}) {
  // The returned state doesn't include the charts, because a price can be shown without its chart.
  useResources(...(withCharts ? [resources.charts] : []));
  return useResources(resources.rates, resources.currencies, resources.pairs);
}
