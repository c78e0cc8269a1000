import { useIsFocused } from '@react-navigation/native';
import { useQuery } from '@tanstack/react-query';
import { useEffect, useEffectEvent, useState } from 'react';
import { useSelector } from 'react-redux';
import { endpoints } from '@/api/endpoints';
import { ApiFailure } from '@/api/request/answer';
import { customerQueryKey, useCustomerQueryKey } from '@/app/shared/customerQueryKey';
import { appQueryClient, CHANGES_ANYTIME, DEFAULT_STALE_TIME } from '@/app/shared/queryClient';
import type { RootState } from '@/store/rootReducer';
import type { AppThunk } from '@/store/store';
import { useAppDispatch } from '@/store/useAppDispatch';
import { loadIfStale } from '../resources/refresh';
import { combineStates, type ResourceState } from '../resources/resourceState';
import { useResources } from '../resources/useResources';
import { fetchOrShowFailure, showTradeFailure } from './failures';
import {
  addCurrencyData,
  fetchDistinctDevices,
  fetchPairsSummary,
  loadFavoritePairs,
  loadPromotionalPairs,
  loadTradeCurrencies,
  loadTradeProfile,
  setPairFavorite,
} from './market';
import { serviceRequest } from './serviceRequest';
import { tradeAccountResource } from './tradeAccount';

const useTradeSelector = <Value>(select: (state: RootState['zeltoTrade']) => Value) =>
  useSelector(({ zeltoTrade }: RootState) => select(zeltoTrade));

/** Loads the market's currencies with their icons and categories, by currency code; null until loaded. */
export function useGetCurrencyData() {
  const dispatch = useAppDispatch();
  const currenciesInfoZeltoTrade = useTradeSelector((state) => state.currenciesInfoZeltoTrade);
  const subscribed = useIsFocused();
  const { isError } = useQuery({
    subscribed,
    queryKey: useCustomerQueryKey('tradeCurrencies'),
    queryFn: async () => {
      if (!(await dispatch(loadTradeCurrencies()))) throw new ApiFailure();
      return true;
    },
    // Icons and categories may still be missing. Once they are there, this sends no request. With `CHANGES_ANYTIME`, it
    // would be repeated after push messages, and customers would take its error message for a failed payment.
    staleTime: DEFAULT_STALE_TIME,
  });
  return { currenciesInfoZeltoTrade, isError: isError && !currenciesInfoZeltoTrade };
}

/**
 * Loads every trading pair with its prices of the last 24 hours. The trading screens and the home screen
 * share one response while it is fresh.
 */
export function usePairsSummary() {
  const dispatch = useAppDispatch();
  const currencyData = useGetCurrencyData();
  const { currenciesInfoZeltoTrade } = currencyData;
  const { data, dataUpdatedAt, isError, isFetching, refetch } = useQuery({
    queryKey: useCustomerQueryKey('tradePairs'),
    queryFn: fetchPairsSummary,
    meta: CHANGES_ANYTIME,
  });
  return {
    /** Pairs with an unknown currency are left out. */
    pairSummary:
      data && currenciesInfoZeltoTrade
        ? data.flatMap((pair) => addCurrencyData(pair, currenciesInfoZeltoTrade) ?? [])
        : undefined,
    loadedAt: dataUpdatedAt,
    loading: isFetching || (!currenciesInfoZeltoTrade && !currencyData.isError),
    /** Whether the pairs or their currencies couldn't be loaded. */
    error: isError || currencyData.isError,
    fetchPairsSummary: async () => {
      const [, { error }] = await Promise.all([dispatch(loadTradeCurrencies()), refetch()]);
      // If there are no pairs yet, the screen itself shows the failure.
      if (data && error instanceof ApiFailure) showTradeFailure(error);
    },
  };
}

/**
 * Returns the state of data in the trading slice, and a function that loads it. Existing data stays `success`
 * if loading it again fails. An empty list is `success` only after a successful load.
 */
function useLoad(hasData: boolean, load: () => AppThunk<Promise<boolean>>) {
  const dispatch = useAppDispatch();
  /** Whether the last load was successful; undefined while loading. */
  const [isSuccess, setSuccess] = useState<boolean>();
  const getState = (): ResourceState => {
    if (hasData || isSuccess) return 'success';
    return isSuccess === false ? 'error' : 'loading';
  };
  const retry = async () => {
    setSuccess(undefined);
    setSuccess(await dispatch(load()));
  };
  return { state: getState(), retry };
}

/**
 * Loads the customer's balances on the trading account each time the screen gets the focus: the market
 * reports changes only while a screen subscribes to its live feed.
 */
export function useTradeAccount() {
  const isFocused = useIsFocused();
  const { state, retry } = useResources(tradeAccountResource);
  useEffect(() => {
    if (isFocused) loadIfStale(tradeAccountResource, { maxAgeMs: 0 });
  }, [isFocused]);
  return { state, retry, balances: useTradeSelector((trade) => trade.currenciesAmount) };
}

/** Loads the customer's favourite pairs, and adds or removes one. */
export function usePairFavorite() {
  const dispatch = useAppDispatch();
  const favoritePairs = useTradeSelector((state) => state.favoritePairs);
  const loadState = useLoad(favoritePairs.length > 0, loadFavoritePairs);
  const startLoading = useEffectEvent(loadState.retry);
  useEffect(() => {
    startLoading();
  }, []);
  return {
    ...loadState,
    favoritePairs,
    saveFavorites: (pairCode: string) => dispatch(setPairFavorite(pairCode, true)),
    removeFavorites: (pairCode: string) => dispatch(setPairFavorite(pairCode, false)),
  };
}

/** Loads the customer's profile at the trading back end; null until loaded. */
export function useProfileTrade() {
  const userProfile = useTradeSelector((state) => state.userProfile);
  const isMissing = !userProfile;
  const loadState = useLoad(!isMissing, loadTradeProfile);
  const startLoading = useEffectEvent(loadState.retry);
  useEffect(() => {
    if (isMissing) startLoading();
  }, [isMissing]);
  return { ...loadState, userProfile };
}

/** Loads the codes of the pairs with reduced fees in the customer's country. */
export function usePromotionalPairs() {
  const promotionalPairs = useTradeSelector((state) => state.promotionalPairs);
  const profile = useProfileTrade();
  const country = profile.userProfile?.country;
  const { state, retry } = useLoad(promotionalPairs.length > 0, () => loadPromotionalPairs(country ?? 0));
  const startLoading = useEffectEvent(retry);
  useEffect(() => {
    if (country !== undefined) startLoading();
  }, [country]);
  return {
    promotionalPairs,
    state: combineStates([profile.state, state]),
    retry: country === undefined ? profile.retry : retry,
  };
}

/** Loads the kinds of devices from which the customer has placed orders; undefined until loaded. */
export function useGetDistinctDevices() {
  const { data } = useTradeQuery('distinctDevices', fetchDistinctDevices);
  return { distinctDevices: data };
}

/** About 23 days, so that all screens use the same ticket. A timer can't run much longer. */
const TICKET_STALE_TIME = 2_000_000_000;

interface TicketResponse {
  data: { ticket: string };
}

const TICKET_QUERY = 'websocketTicket';

/** Requests a new ticket, because the old one may have expired. Until it arrives, the old one is used. */
export const renewWebsocketTicket = (): Promise<void> =>
  appQueryClient.invalidateQueries({ queryKey: customerQueryKey(TICKET_QUERY) }, { cancelRefetch: false });

/** Loads the ticket that makes the market's live feed include the customer's own orders and balances. */
export function useWebsocketTicket() {
  const { data, error, isLoading } = useTradeQuery(
    TICKET_QUERY,
    async () => (await serviceRequest<TicketResponse>('POST', endpoints.websocketTicket)).data.ticket,
    TICKET_STALE_TIME,
  );
  return { socketTicket: data, error, isLoading };
}

/** Runs a query while the screen has the focus. If it fails without older data, the customer is told. */
function useTradeQuery<Data>(name: string, send: () => Promise<Data>, staleTime = DEFAULT_STALE_TIME) {
  const subscribed = useIsFocused();
  return useQuery({
    subscribed,
    queryKey: useCustomerQueryKey(name),
    staleTime,
    queryFn: ({ client, queryKey }) => (client.getQueryData(queryKey) ? send() : fetchOrShowFailure(send)),
  });
}
