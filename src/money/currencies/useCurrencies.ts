import { useSelector } from 'react-redux';
import type { RootState } from '@/store/rootReducer';
import { accountCurrencySelector } from '@/store/selectors';
import type { CurrencyInfo } from '@/store/slices/currencies';
import { readings } from '../readings/readings';
import { useReadings } from '../readings/useReadings';
import { isOpenFor, type Trade, tradedCurrencies } from './currenciesModel';

/** What the exchange offers for each currency. It is asked for when nobody has done so yet. */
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

/** The same of the pairs. */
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

/** What the customer can buy or sell for their own money. */
export function useTradedCurrencies(trade: Omit<Trade, 'money'>): CurrencyInfo[] {
  useCurrencies();
  usePairs();
  const money = useSelector(accountCurrencySelector);
  const currencies = useSelector((state: RootState) => state.currencies.data);
  const pairs = useSelector((state: RootState) => state.pairs.data);
  return tradedCurrencies(currencies, pairs, { money, ...trade });
}

/** The same for a screen that shows nothing else: that there are none can only be said once the lists are there. */
export function useTradedList(trade: Omit<Trade, 'money'>) {
  const currencies = useTradedCurrencies(trade);
  return { currencies, ...useReadings(readings.account, readings.currencies, readings.pairs) };
}

/** The currencies that the exchange offers for an operation, whatever they go through. */
export function useOfferedCurrencies(operation: string): CurrencyInfo[] {
  const currencies = useSelector((state: RootState) => state.currencies.data);
  return currencies.filter(({ actions }) => isOpenFor(actions, [operation]));
}
