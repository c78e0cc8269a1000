import { useEffect } from 'react';
import { useDispatch, useSelector } from 'react-redux';
import { getCurrencies } from '@/api/actions/currenciesActions';
import { getPairs } from '@/api/actions/pairsActions';
import type { RootState } from '@/store/rootReducer';
import type { CurrencyInfo, OfferedAction } from '@/store/slices/currencies';
import type { CurrencyPairInfo } from '@/store/slices/pairs';
import type { AppDispatch } from '@/store/store';

/** Whether one of the operations is offered, through a gateway where one is named. */
export const isOfferedFor = (
  offers: readonly OfferedAction[] | undefined,
  operations: readonly string[],
  gateway?: string,
): boolean =>
  Boolean(
    offers?.some(
      ({ action, enabled, included_gateways }) =>
        enabled && operations.includes(action) && (!gateway || included_gateways.includes(gateway)),
    ),
  );

interface Offer {
  currency: string;
  gateway: string;
}

/** The currencies of the exchange and what each of them can be used for. Loads them when nobody has yet. */
export function useCurrencies() {
  const dispatch = useDispatch<AppDispatch>();
  const { data, fetched } = useSelector((state: RootState) => state.currencies);
  useEffect(() => {
    if (!fetched) dispatch(getCurrencies());
  }, [fetched, dispatch]);
  const getCurrencyInfo = (ticker: string | undefined): CurrencyInfo | undefined =>
    data.find((currency) => currency.ticker === ticker);
  return {
    currencies: data,
    getCurrencyInfo,
    isCurrencyEnabledForGatewayAndAction: ({ currency, action, gateway }: Offer & { action: string }) =>
      isOfferedFor(getCurrencyInfo(currency)?.actions, [action], gateway),
    isCurrencyEnabledForGatewayAndAnyAction: ({
      currency,
      actions,
      gateway,
    }: Offer & { actions: string[] }) => isOfferedFor(getCurrencyInfo(currency)?.actions, actions, gateway),
  };
}

/** The pairs of coins and money. Loads them when nobody has yet. */
export function usePairs() {
  const dispatch = useDispatch<AppDispatch>();
  const { data, fetched } = useSelector((state: RootState) => state.pairs);
  useEffect(() => {
    if (!fetched) dispatch(getPairs(true));
  }, [fetched, dispatch]);
  const findPair = (ticker: string): CurrencyPairInfo | undefined =>
    data.find((pair) => pair.ticker === ticker);
  return {
    pairs: data,
    isPairEnabledForGatewayAndAction: ({
      ticker,
      action,
      gateway,
    }: {
      ticker: string;
      action: string;
      gateway?: string;
    }) => isOfferedFor(findPair(ticker)?.actions, [action], gateway),
  };
}
