import { useEffect, useState } from 'react';
import { useSelector } from 'react-redux';
import type { RootState } from '@/store/rootReducer';
import { accountCurrencySelector } from '@/store/selectors';
import type { CurrencyInfo } from '@/store/slices/currencies';
import { loadIfStale } from '../resources/refresh';
import { resources } from '../resources/resources';
import { useResources } from '../resources/useResources';
import { getTradedCurrencies, hasEnabledAction, type Trade } from './currenciesModel';

/** What the exchange offers for each currency. The list is loaded if it is missing or stale. */
export function useCurrencies() {
  useResources(resources.currencies);
  const currencies = useSelector((state: RootState) => state.currencies.data);

  const getCurrencyInfo = (ticker: string): CurrencyInfo | undefined =>
    currencies.find((currency) => currency.ticker === ticker);
  const isCurrencyEnabledForGatewayAndAnyAction = (criteria: {
    currency: string;
    actions: readonly string[];
    gateway: string;
  }) => {
    const offeredActions = getCurrencyInfo(criteria.currency)?.actions ?? [];
    return hasEnabledAction(offeredActions, criteria.actions, criteria.gateway);
  };
  const isCurrencyEnabledForGatewayAndAction = (criteria: {
    currency: string;
    action: string;
    gateway: string;
  }) => isCurrencyEnabledForGatewayAndAnyAction({ ...criteria, actions: [criteria.action] });

  return {
    getCurrencyInfo,
    isCurrencyEnabledForGatewayAndAnyAction,
    isCurrencyEnabledForGatewayAndAction,
  };
}

/**
 * Whether the exchange has no such currency. The stored list may lack a new one, so it is loaded again before
 * this returns true.
 */
export function useIsUnknownCurrency(ticker: string): boolean {
  const isListed = useCurrencies().getCurrencyInfo(ticker) !== undefined;
  const [isListFresh, setListFresh] = useState(false);
  useEffect(() => {
    if (!isListed) loadIfStale(resources.currencies, { maxAgeMs: 0 }).then(setListFresh);
  }, [isListed]);
  return isListFresh && !isListed;
}

/** What the exchange offers for each currency pair. */
export function usePairs() {
  useResources(resources.pairs);
  const pairs = useSelector((state: RootState) => state.pairs.data);

  return {
    isPairEnabledForGatewayAndAction: (criteria: { ticker: string; action: string; gateway: string }) => {
      const offeredActions = pairs.find(({ ticker }) => ticker === criteria.ticker)?.actions ?? [];
      return hasEnabledAction(offeredActions, [criteria.action], criteria.gateway);
    },
  };
}

/** Returns the currencies that the customer can buy or sell for their local currency. */
export function useTradedCurrencies(trade: Omit<Trade, 'money'>): CurrencyInfo[] {
  useCurrencies();
  usePairs();
  const money = useSelector(accountCurrencySelector);
  const currencies = useSelector((state: RootState) => state.currencies.data);
  const pairs = useSelector((state: RootState) => state.pairs.data);
  return getTradedCurrencies(currencies, pairs, { money, ...trade });
}

/**
 * Returns the currencies of `useTradedCurrencies` with their loading state, for a screen that shows nothing
 * else. Only once the lists have loaded can the screen say that there are no currencies.
 */
export function useTradedList(trade: Omit<Trade, 'money'>) {
  const currencies = useTradedCurrencies(trade);
  return { currencies, ...useResources(resources.account, resources.currencies, resources.pairs) };
}

/**
 * Returns the currencies that the exchange offers for an operation, through any gateway. Doesn't load them,
 * unlike the other hooks in this file: the caller also needs `useResources(resources.currencies)`.
 */
export function useOfferedCurrencies(operation: string): CurrencyInfo[] {
  const currencies = useSelector((state: RootState) => state.currencies.data);
  return currencies.filter(({ actions }) => hasEnabledAction(actions, [operation]));
}
