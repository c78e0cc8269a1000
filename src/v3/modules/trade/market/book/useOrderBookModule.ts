import { useIsFocused } from '@react-navigation/native';
import { useEffect, useEffectEvent, useState } from 'react';
import { getMinimumValues, getPairsInfo, type OrderBook, type OrderBookLevel } from '@/money/market/market';
import { setCurrentFirstBuyAndSellPriceOrders } from '@/money/market/tradeActions';
import { useLiveTopics } from '@/money/market/useLiveTopics';
import { getPairTopic, WEBSOCKET_TOPICS } from '@/money/market/WebSocketConnect';
import { useAppDispatch } from '@/store/useAppDispatch';
import { useCurrentPair } from '../useCurrentPair';
import { mergeBook, type PartialOrderBook, unknownOrderBook } from './bookModel';

/** Returns the price of the best offer: 0 until the order book is loaded, NaN without offers. */
function getBestPrice(offers: readonly OrderBookLevel[] | undefined): number {
  if (!offers) return 0;
  return Number(offers[0]?.price ?? Number.NaN);
}

/**
 * Loads the order book of the current pair, with live updates while the screen is focused. `book` is
 * undefined until both sides are known.
 */
export function useOrderBookModule(setLoading: (isLoading: boolean) => void) {
  const dispatch = useAppDispatch();
  const isFocused = useIsFocused();
  const currentPair = useCurrentPair();
  const pairCode = currentPair?.pair.code;
  const [pairBook, setPairBook] = useState<{ pairCode: string; book: PartialOrderBook }>();
  const applyUpdate = (code: string, update: Partial<OrderBook>, receivedAt: number) =>
    setPairBook((current) => {
      const currentBook = current?.pairCode === code ? current.book : unknownOrderBook;
      return { pairCode: code, book: mergeBook(currentBook, update, receivedAt) };
    });
  // The order book of another pair is never shown, nor is one with only one side.
  const { bids, asks } = pairBook && pairBook.pairCode === pairCode ? pairBook.book : unknownOrderBook;
  const book = bids && asks && { bids, asks };
  const [isError, setError] = useState(false);

  const finishLoading = useEffectEvent((code: string, isSuccess: boolean) => {
    // The customer has switched to another pair, which waits for its own response.
    if (code !== pairCode) return;
    setError(!isSuccess);
    setLoading(false);
  });
  const load = useEffectEvent(async (code: string) => {
    const requestedAt = performance.now();
    if (!book) setLoading(true);
    setError(false);
    dispatch(getMinimumValues({ code }));
    const isSuccess = await dispatch(
      getPairsInfo(code, (snapshot) => applyUpdate(code, snapshot, requestedAt)),
    );
    finishLoading(code, isSuccess);
  });
  useEffect(() => {
    if (isFocused && pairCode) load(pairCode);
  }, [isFocused, pairCode]);

  useLiveTopics({
    topics: currentPair ? [getPairTopic(WEBSOCKET_TOPICS.ORDERBOOK, currentPair)] : [],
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

  const firstBuyPrice = getBestPrice(book?.bids);
  const firstSellPrice = getBestPrice(book?.asks);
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
