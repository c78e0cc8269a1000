import { useIsFocused } from '@react-navigation/native';
import { useEffect, useEffectEvent, useState } from 'react';
import { useDispatch } from 'react-redux';
import { getMinimumValues, getPairsInfo, type OrderBook } from '@/money/market/market';
import { setCurrentFirstBuyAndSellPriceOrders } from '@/money/market/tradeActions';
import { useLiveTopics } from '@/money/market/useLiveTopics';
import { pairTopic, WEBSOCKET_TOPICS } from '@/money/market/WebSocketConnect';
import type { AppDispatch } from '@/store/store';
import { useCurrentPair } from '../useCurrentPair';
import { mergeBook, type PartialOrderBook, unknownOrderBook } from './bookModel';

/**
 * Loads the order book of the current pair, with live updates while the screen is focused. `book` is
 * undefined until both sides are known.
 */
export function useOrderBookModule(setLoading: (isLoading: boolean) => void) {
  const dispatch = useDispatch<AppDispatch>();
  const isFocused = useIsFocused();
  const currentPair = useCurrentPair();
  const pairCode = currentPair?.pair.code;
  const [held, setHeld] = useState<{ pairCode: string; book: PartialOrderBook }>();
  const applyUpdate = (code: string, update: Partial<OrderBook>, at: number) =>
    setHeld((known) => ({
      pairCode: code,
      book: mergeBook(known?.pairCode === code ? known.book : unknownOrderBook, update, at),
    }));
  // The order book of another pair is never shown, nor is one with only one side.
  const { bids, asks } = held && held.pairCode === pairCode ? held.book : unknownOrderBook;
  const book = bids && asks && { bids, asks };
  const [isError, setFailed] = useState(false);

  const finishLoading = useEffectEvent((code: string, isSuccess: boolean) => {
    // The customer has switched to another pair, which waits for its own response.
    if (code !== pairCode) return;
    setFailed(!isSuccess);
    setLoading(false);
  });
  const load = useEffectEvent(async (code: string) => {
    const requestedAt = performance.now();
    if (!book) setLoading(true);
    setFailed(false);
    dispatch(getMinimumValues({ code }));
    finishLoading(
      code,
      await dispatch(getPairsInfo(code, (snapshot) => applyUpdate(code, snapshot, requestedAt))),
    );
  });
  useEffect(() => {
    if (isFocused && pairCode) load(pairCode);
  }, [isFocused, pairCode]);

  useLiveTopics({
    topics: currentPair ? [pairTopic(WEBSOCKET_TOPICS.ORDERBOOK, currentPair)] : [],
    onMessage: ({ body }) => {
      if (!body || !pairCode) return;
      // The live feed may deliver the order book before the request does.
      if (!book) setLoading(false);
      applyUpdate(pairCode, body, performance.now());
    },
    onReconnect: () => {
      if (pairCode) load(pairCode);
    },
  });

  const firstBuyPrice = Number(book?.bids[0]?.price ?? (book ? Number.NaN : 0));
  const firstSellPrice = Number(book?.asks[0]?.price ?? (book ? Number.NaN : 0));
  useEffect(() => {
    dispatch(setCurrentFirstBuyAndSellPriceOrders({ firstBuyPrice, firstSellPrice }));
  }, [dispatch, firstBuyPrice, firstSellPrice]);

  return {
    book,
    isError: isError && !book,
    retry: () => {
      if (pairCode) load(pairCode);
    },
  };
}
