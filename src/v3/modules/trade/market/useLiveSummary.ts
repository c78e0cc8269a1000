import { useState } from 'react';
import { useLiveTopics } from '@/money/market/useLiveTopics';
import { getPairTopic, WEBSOCKET_TOPICS } from '@/money/market/WebSocketConnect';
import type { PairSummary } from '@/store/slices/zeltoTrade';

/** Returns the pair with live prices. Its volume isn't updated. */
export function useLiveSummary(pair: PairSummary): PairSummary {
  const topic = getPairTopic(WEBSOCKET_TOPICS.TICKER, pair);
  const [tick, setTick] = useState<{ topic: string; body: Record<string, unknown> }>();
  useLiveTopics({
    topics: [topic],
    onMessage: ({ body }) => {
      if (body) setTick({ topic, body });
    },
  });
  if (tick?.topic !== topic) return pair;
  const { last, high, low, first } = tick.body;
  return {
    ...pair,
    last_transaction_unit_price: Number(last) || pair.last_transaction_unit_price,
    max_price: Number(high) || pair.max_price,
    min_price: Number(low) || pair.min_price,
    unit_price_24h: Number(first) || pair.unit_price_24h,
  };
}
