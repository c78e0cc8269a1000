import { useSelector } from 'react-redux';
import type { RootState } from '@/store/rootReducer';
import { accountCurrencySelector } from '@/store/selectors';
import type { CurrencyInfo } from '@/store/slices/currencies';
import { readings } from '../readings/readings';
import { useReadings } from '../readings/useReadings';
import { isOpenFor, type Trade, tradedCurrencies } from './currenciesModel';

/** What the exchange offers for each currency. The list is loaded if it is missing or outdated. */
export function useCurrencies() {
  useReadings(readings.currencies);
  const currencies = useSelector((state: RootState) => state.currencies.data);

  const getCurrencyInfo = (ticker: string): CurrencyInfo | undefined =>
    currencies.find((currency) => currency.ticker === ticker);
  const isCurrencyEnabledForGatewayAndAnyAction = (asked: {
    currency: string;
    actions: readonly string[];
    gateway: string;
  }) => isOpenFor(getCurrencyInfo(asked.currency)?.actions ?? [], asked.actions, asked.gateway);

  return {
    getCurrencyInfo,
    isCurrencyEnabledForGatewayAndAnyAction,
    isCurrencyEnabledForGatewayAndAction: ({
      action,
      ...asked
    }: {
      currency: string;
      action: string;
      gateway: string;
    }) => isCurrencyEnabledForGatewayAndAnyAction({ ...asked, actions: [action] }),
  };
}

/** What the exchange offers for each currency pair. */
export function usePairs() {
  useReadings(readings.pairs);
  const pairs = useSelector((state: RootState) => state.pairs.data);

  return {
    isPairEnabledForGatewayAndAction: (asked: { ticker: string; action: string; gateway: string }) =>
      isOpenFor(
        pairs.find(({ ticker }) => ticker === asked.ticker)?.actions ?? [],
        [asked.action],
        asked.gateway,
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
 * The same currencies with their loading state, for a screen that shows nothing else: it can say that there
 * are none only once the lists have loaded.
 */
export function useTradedList(trade: Omit<Trade, 'money'>) {
  const currencies = useTradedCurrencies(trade);
  return { currencies, ...useReadings(readings.account, readings.currencies, readings.pairs) };
}

/** The currencies that the exchange offers for an operation, through any gateway. */
export function useOfferedCurrencies(operation: string): CurrencyInfo[] {
  const currencies = useSelector((state: RootState) => state.currencies.data);
  return currencies.filter(({ actions }) => isOpenFor(actions, [operation]));
}
