import { useIsFocused } from '@react-navigation/native';
import { useEffect, useState } from 'react';
import { useLiveTopics } from '@/money/market/useLiveTopics';
import { getPairTopic, WEBSOCKET_TOPICS } from '@/money/market/WebSocketConnect';
import type { PairSummary } from '@/store/slices/zeltoTrade';
import { mergePrices } from './pairsModel';

/** In milliseconds. With more frequent updates the list would be hard to read. */
const APPLY_EVERY = 3_000;

const noPrices: ReadonlyMap<string, number> = new Map();
const getTopic = (pair: PairSummary) => getPairTopic(WEBSOCKET_TOPICS.TICKER, pair);

/**
 * Returns a function that gives the last price of a pair, updated live while the screen is focused. `loadedAt` is
 * the time when the pairs were loaded.
 */
export function useLivePrices(pairs: readonly PairSummary[] = [], loadedAt: number) {
  const isFocused = useIsFocused();
  const [ticks] = useState(() => new Map<string, number>());
  const [prices, setPrices] = useState(noPrices);
  useLiveTopics({
    topics: pairs.map(getTopic),
    onMessage: ({ topic = '', body }) => {
      const lastPrice = Number(body?.last);
      if (lastPrice > 0) ticks.set(topic, lastPrice);
    },
  });
  // A list that was just loaded is newer than the live prices received before, so these are discarded. The pairs
  // themselves also change when the icons and categories of their currencies arrive.
  // biome-ignore lint/correctness/useExhaustiveDependencies: see above
  useEffect(() => {
    ticks.clear();
    setPrices(noPrices);
  }, [loadedAt, ticks]);
  useEffect(() => {
    if (!isFocused) return;
    const timer = setInterval(() => setPrices((current) => mergePrices(current, ticks)), APPLY_EVERY);
    return () => clearInterval(timer);
  }, [isFocused, ticks]);
  return (pair: PairSummary) => prices.get(getTopic(pair)) ?? pair.last_transaction_unit_price;
}
