import { useIsFocused } from '@react-navigation/native';
import { useQuery } from '@tanstack/react-query';
import { useEffect, useEffectEvent, useState } from 'react';
import { useDispatch, useSelector } from 'react-redux';
import { endpoints } from '@/api/endpoints';
import { ApiFailure } from '@/api/request/answer';
import { useCustomerQueryKey } from '@/app/shared/customerQueryKey';
import { CHANGES_ANYTIME, DEFAULT_STALE_TIME } from '@/app/shared/queryClient';
import type { RootState } from '@/store/rootReducer';
import type { AppDispatch, AppThunk } from '@/store/store';
import { loadIfStale } from '../resources/refresh';
import { combineStates, type ResourceState } from '../resources/resourceState';
import { useResources } from '../resources/useResources';
import { fetchOrShowFailure, showTradeFailure } from './failures';
import {
  describePair,
  fetchDistinctDevices,
  fetchPairsSummary,
  loadFavoritePairs,
  loadPromotionalPairs,
  loadTradeCurrencies,
  loadTradeProfile,
  markPair,
} from './market';
import { serviceRequest } from './serviceRequest';
import { tradeAccountResource } from './tradeAccount';

const useTrade = <Value>(select: (state: RootState['zeltoTrade']) => Value) =>
  useSelector(({ zeltoTrade }: RootState) => select(zeltoTrade));

/** Loads what the trading market knows of its currencies, by currency code; null until loaded. */
export function useGetCurrencyData() {
  const dispatch = useDispatch<AppDispatch>();
  const currenciesInfoZeltoTrade = useTrade((state) => state.currenciesInfoZeltoTrade);
  const subscribed = useIsFocused();
  const { isError } = useQuery({
    subscribed,
    queryKey: useCustomerQueryKey('tradeCurrencies'),
    queryFn: async () => {
      if (!(await dispatch(loadTradeCurrencies()))) throw new ApiFailure();
      return true;
    },
  });
  return { currenciesInfoZeltoTrade, isError: isError && !currenciesInfoZeltoTrade };
}

/**
 * Loads every trading pair with its prices of the last 24 hours. The trading screens and the home screen
 * share one response while it is fresh.
 */
export function usePairsSummary() {
  const dispatch = useDispatch<AppDispatch>();
  const { currenciesInfoZeltoTrade: currencies, isError: isUndescribed } = useGetCurrencyData();
  const { data, isError, isFetching, refetch } = useQuery({
    queryKey: useCustomerQueryKey('tradePairs'),
    queryFn: fetchPairsSummary,
    meta: CHANGES_ANYTIME,
  });
  return {
    pairSummary:
      data && currencies ? data.flatMap((entry) => describePair(entry, currencies) ?? []) : undefined,
    loading: isFetching || (!currencies && !isUndescribed),
    /** The pairs or the descriptions of their currencies couldn't be loaded. */
    error: isError || isUndescribed,
    fetchPairsSummary: async () => {
      const [, { error }] = await Promise.all([dispatch(loadTradeCurrencies()), refetch()]);
      // If there are no pairs yet, the screen itself shows the failure.
      if (data && error instanceof ApiFailure) showTradeFailure(error);
    },
  };
}

/**
 * Loads data into the trading slice and returns its state. Existing data stays `known` if loading it again
 * fails. An empty list is `known` only after a successful load.
 */
function useLoad(isThere: boolean, load: () => AppThunk<Promise<boolean>>) {
  const dispatch = useDispatch<AppDispatch>();
  const [isSuccess, setRead] = useState<boolean>();
  const state: ResourceState = isThere || isSuccess ? 'success' : isSuccess === false ? 'error' : 'loading';
  const retry = async () => {
    setRead(undefined);
    setRead(await dispatch(load()));
  };
  return { state, retry };
}

/**
 * Loads the customer's balances on the trading account, anew each time the screen gets the focus: the market
 * reports changes only to screens that follow its live feed.
 */
export function useTradeAccount() {
  const isFocused = useIsFocused();
  const { state, retry } = useResources(tradeAccountResource);
  useEffect(() => {
    if (isFocused) loadIfStale(tradeAccountResource, { maxAgeMs: 0 });
  }, [isFocused]);
  return { state, retry, balances: useTrade((trade) => trade.currenciesAmount) };
}

/** Loads the customer's favourite pairs, and adds or removes one. */
export function usePairFavorite() {
  const dispatch = useDispatch<AppDispatch>();
  const favoritePairs = useTrade((state) => state.favoritePairs);
  const loadState = useLoad(favoritePairs.length > 0, loadFavoritePairs);
  const startLoading = useEffectEvent(loadState.retry);
  useEffect(() => {
    startLoading();
  }, []);
  return {
    ...loadState,
    favoritePairs,
    saveFavorites: (pairCode: string) => dispatch(markPair(pairCode, true)),
    removeFavorites: (pairCode: string) => dispatch(markPair(pairCode, false)),
  };
}

/** Loads the customer's profile at the trading back end; null until loaded. */
export function useProfileTrade() {
  const userProfile = useTrade((state) => state.userProfile);
  const isMissing = !userProfile;
  const loadState = useLoad(!isMissing, loadTradeProfile);
  const startLoading = useEffectEvent(loadState.retry);
  useEffect(() => {
    if (isMissing) startLoading();
  }, [isMissing]);
  return { ...loadState, userProfile };
}

/** Codes of the pairs with reduced fees in the customer's country. */
export function usePromotionalPairs() {
  const promotionalPairs = useTrade((state) => state.promotionalPairs);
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

/** About 23 days, in milliseconds, so that all screens use the same ticket. A timer can't run much longer. */
const TICKET_LIFE = 2_000_000_000;

/** Loads the ticket that makes the market's live feed include the customer's own orders and balances. */
export function useWebsocketTicket() {
  const { data, error, isLoading } = useTradeQuery(
    'websocketTicket',
    async () => (await serviceRequest<TicketResponse>('POST', endpoints.websocketTicket)).data.ticket,
    TICKET_LIFE,
  );
  return { socketTicket: data, error, isLoading };
}

interface TicketResponse {
  data: { ticket: string };
}

/** Runs a query that tells the customer when it fails. */
function useTradeQuery<Data>(name: string, ask: () => Promise<Data>, staleTime = DEFAULT_STALE_TIME) {
  const subscribed = useIsFocused();
  return useQuery({
    subscribed,
    queryKey: useCustomerQueryKey(name),
    staleTime,
    queryFn: () => fetchOrShowFailure(ask),
  });
}
