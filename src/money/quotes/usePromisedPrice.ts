import { useEffect, useEffectEvent } from 'react';
import { endpoints } from '@/api/endpoints';
import type { PricePromise } from '@/store/slices/promise';
import { useQuote } from './useQuote';

interface Pairs {
  currency_pair: string;
  /** Of the coin that can pay the fee. */
  alt_currency_pair: string | null;
}

interface Trade extends Pairs {
  /** The key of the request. */
  key: 'BUY_PROMISE_REQUEST' | 'PROMISE_REQUEST';
  /** False while the pairs aren't known. */
  isKnown: boolean;
}

/** The price that the exchange holds for a while, renewed as long as somebody looks at it. */
export function usePromisedPrice({ key, isKnown, currency_pair, alt_currency_pair }: Trade) {
  const price = useQuote<Pairs, PricePromise>({
    key,
    ask: (api, pairs) => api.post(endpoints.promiseUrl, pairs),
    lifeOf: ({ expires_in }) => expires_in * 1000,
  });
  const askPrice = () => {
    if (isKnown) price.ask({ currency_pair, alt_currency_pair });
  };
  const askFirstPrice = useEffectEvent(askPrice);
  // biome-ignore lint/correctness/useExhaustiveDependencies: a price belongs to its pairs
  useEffect(() => askFirstPrice(), [currency_pair, alt_currency_pair, isKnown]);
  return { ...price, askPrice };
}
