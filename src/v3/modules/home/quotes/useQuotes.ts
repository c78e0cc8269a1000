import { useIsFocused } from '@react-navigation/native';
import { useQuery } from '@tanstack/react-query';
import { useEffect, useState } from 'react';
import { useSelector } from 'react-redux';
import { useCustomerQueryKey } from '@/app/shared/customerQueryKey';
import { CHANGES_ANYTIME } from '@/app/shared/queryClient';
import {
  addCurrencyData,
  fetchPairsSummary,
  loadFavoritePairs,
  loadTradeCurrencies,
  type PairSummaryResponse,
} from '@/money/market/market';
import { useLiveTopics } from '@/money/market/useLiveTopics';
import { getPairTopic, WEBSOCKET_TOPICS } from '@/money/market/WebSocketConnect';
import { zeltoTradeConstants } from '@/store/constants/zeltoTradeConstants';
import type { RootState } from '@/store/rootReducer';
import { useAppDispatch } from '@/store/useAppDispatch';
import { filteredPairs, VisualMode } from './quotesModel';

/** Loads the market's pairs for the home screen, in the mode that the customer has chosen. */
export function useQuotes() {
  const dispatch = useAppDispatch();
  const [visualMode, setVisualMode] = useState<VisualMode>(VisualMode.VOLUME);
  const [order, setOrder] = useState<VisualMode>(VisualMode.VOLUME);
  const currencies = useSelector(({ zeltoTrade }: RootState) => zeltoTrade.currenciesInfoZeltoTrade);
  const favorites = useSelector(({ zeltoTrade }: RootState) => zeltoTrade.favoritePairs) ?? [];
  const queryKey = useCustomerQueryKey('tradePairs');
  const { data, isPending, isFetching, isError, refetch } = useQuery({
    // With `subscribed`, the cache would discard the prices of a screen that is covered for five minutes.
    enabled: useIsFocused(),
    queryKey,
    queryFn: fetchPairsSummary,
    meta: CHANGES_ANYTIME,
  });

  useEffect(() => {
    // `isBackground` prevents error messages. The home screen stays mounted below other screens, and a message
    // would appear over them, for example over the result of a payment.
    dispatch(loadTradeCurrencies({ isBackground: true }));
    dispatch(loadFavoritePairs({ isBackground: true }));
  }, [dispatch]);

  const getListingOrder = (currency: string) => currencies?.[currency]?.order ?? 0;
  return {
    visualMode,
    setVisualMode: (mode: VisualMode) => {
      setVisualMode(mode);
      if (mode !== VisualMode.FAVORITE) setOrder(mode);
    },
    isLoading: isPending || (isError && isFetching),
    isError,
    pairs:
      data &&
      filteredPairs(data, {
        order,
        favorites: visualMode === VisualMode.FAVORITE ? favorites : undefined,
        getListingOrder,
      }),
    retry: () => refetch(),
    /** Makes this the current pair of the trading screens. */
    setCurrentPair: (pair: PairSummaryResponse) => {
      const currentPair = addCurrencyData(pair, currencies ?? {});
      if (currentPair) dispatch({ type: zeltoTradeConstants.SET_CURRENT_PAIR, payload: { currentPair } });
    },
  };
}

/**
 * Returns the last price of a pair, with live updates while the screen is in front. Only the component that
 * calls this re-renders.
 */
export function useLastPrice(pair: PairSummaryResponse): number {
  const [livePrice, setLivePrice] = useState<{ pair: PairSummaryResponse; price: number }>();
  const topic = getPairTopic(WEBSOCKET_TOPICS.TICKER, pair);
  useLiveTopics({
    topics: [topic],
    onMessage: ({ body }) => {
      const price = Number(body?.last);
      if (price > 0) setLivePrice({ pair, price });
    },
  });
  // If the pair has been loaded again since, its own price is newer.
  return livePrice?.pair === pair ? livePrice.price : pair.last_transaction_unit_price;
}
