import { useSelector } from 'react-redux';
import type { RootState } from '@/store/rootReducer';
import { accountCurrencySelector } from '@/store/selectors';
import type { CurrencyInfo } from '@/store/slices/currencies';
import { resources } from '../resources/resources';
import { useResources } from '../resources/useResources';
import { hasEnabledAction, type Trade, tradedCurrencies } from './currenciesModel';

/** What the exchange offers for each currency. The list is loaded if it is missing or outdated. */
export function useCurrencies() {
  useResources(resources.currencies);
  const currencies = useSelector((state: RootState) => state.currencies.data);

  const getCurrencyInfo = (ticker: string): CurrencyInfo | undefined =>
    currencies.find((currency) => currency.ticker === ticker);
  const isCurrencyEnabledForGatewayAndAnyAction = (criteria: {
    currency: string;
    actions: readonly string[];
    gateway: string;
  }) =>
    hasEnabledAction(getCurrencyInfo(criteria.currency)?.actions ?? [], criteria.actions, criteria.gateway);

  return {
    getCurrencyInfo,
    isCurrencyEnabledForGatewayAndAnyAction,
    isCurrencyEnabledForGatewayAndAction: ({
      action,
      ...criteria
    }: {
      currency: string;
      action: string;
      gateway: string;
    }) => isCurrencyEnabledForGatewayAndAnyAction({ ...criteria, actions: [action] }),
  };
}

/** What the exchange offers for each currency pair. */
export function usePairs() {
  useResources(resources.pairs);
  const pairs = useSelector((state: RootState) => state.pairs.data);

  return {
    isPairEnabledForGatewayAndAction: (criteria: { ticker: string; action: string; gateway: string }) =>
      hasEnabledAction(
        pairs.find(({ ticker }) => ticker === criteria.ticker)?.actions ?? [],
        [criteria.action],
        criteria.gateway,
      ),
  };
}

/** The currencies that the customer can buy or sell for their local currency. */
export function useTradedCurrencies(trade: Omit<Trade, 'money'>): CurrencyInfo[] {
  useCurrencies();
  usePairs();
  const money = useSelector(accountCurrencySelector);
  const currencies = useSelector((state: RootState) => state.currencies.data);
  const pairs = useSelector((state: RootState) => state.pairs.data);
  return tradedCurrencies(currencies, pairs, { money, ...trade });
}

/**
 * Returns the currencies of `useTradedCurrencies` with their loading state, for a screen that shows nothing
 * else. Only once the lists have loaded can the screen say that there are no currencies.
 */
export function useTradedList(trade: Omit<Trade, 'money'>) {
  const currencies = useTradedCurrencies(trade);
  return { currencies, ...useResources(resources.account, resources.currencies, resources.pairs) };
}

/** The currencies that the exchange offers for an operation, through any gateway. */
export function useOfferedCurrencies(operation: string): CurrencyInfo[] {
  const currencies = useSelector((state: RootState) => state.currencies.data);
  return currencies.filter(({ actions }) => hasEnabledAction(actions, [operation]));
}
