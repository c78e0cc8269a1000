import { useEffect } from 'react';
import { useDispatch, useSelector } from 'react-redux';
import { getCurrencies } from '@/api/actions/currenciesActions';
import { getPairs } from '@/api/actions/pairsActions';
import type { RootState } from '@/store/rootReducer';
import { accountCurrencySelector } from '@/store/selectors';
import type { CurrencyInfo } from '@/store/slices/currencies';
import type { AppDispatch, AppThunk } from '@/store/store';
import { isOpenFor, type Trade, tradedCurrencies } from './currenciesModel';

const loadMissingCurrencies = (): AppThunk => (dispatch, getState) => {
  const { fetched, isLoading } = getState().currencies;
  if (!fetched && !isLoading) dispatch(getCurrencies());
};

const loadMissingPairs = (): AppThunk => (dispatch, getState) => {
  const { fetched, fetching } = getState().pairs;
  if (!fetched && !fetching) dispatch(getPairs());
};

/** What the exchange offers for each currency. It is asked for when nobody has done so yet. */
export function useCurrencies() {
  const dispatch = useDispatch<AppDispatch>();
  const currencies = useSelector((state: RootState) => state.currencies.data);
  const fetched = useSelector((state: RootState) => state.currencies.fetched);
  useEffect(() => {
    if (!fetched) dispatch(loadMissingCurrencies());
  }, [fetched, dispatch]);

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
  const dispatch = useDispatch<AppDispatch>();
  const pairs = useSelector((state: RootState) => state.pairs.data);
  const fetched = useSelector((state: RootState) => state.pairs.fetched);
  useEffect(() => {
    if (!fetched) dispatch(loadMissingPairs());
  }, [fetched, dispatch]);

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

const isThere = ({ data, fetched }: { data: readonly unknown[]; fetched: boolean }) =>
  fetched || data.length > 0;

/** The same for a screen that shows nothing else: that there are none can only be said once the lists are there. */
export function useTradedList(trade: Omit<Trade, 'money'>) {
  const dispatch = useDispatch<AppDispatch>();
  const currencies = useTradedCurrencies(trade);
  const isKnown = useSelector((state: RootState) => isThere(state.currencies) && isThere(state.pairs));
  const hasError = useSelector(
    ({ currencies, pairs }: RootState) => currencies.error !== false || pairs.error !== null,
  );
  return {
    currencies,
    isLoading: !isKnown && !hasError,
    hasFailed: !isKnown && hasError,
    load: () => {
      dispatch(loadMissingCurrencies());
      dispatch(loadMissingPairs());
    },
  };
}

/** The currencies that the exchange offers for an operation, whatever they go through. */
export function useOfferedCurrencies(operation: string): CurrencyInfo[] {
  const currencies = useSelector((state: RootState) => state.currencies.data);
  return currencies.filter(({ actions }) => isOpenFor(actions, [operation]));
}
