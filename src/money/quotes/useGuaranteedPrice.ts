import { useEffect, useEffectEvent } from 'react';
import { endpoints } from '@/api/endpoints';
import type { PricePromise } from '@/store/slices/promise';
import { useQuote } from './useQuote';

export interface Pairs {
  currency_pair: string;
  /** The pair of the coin that can pay the fee; null if there is none. */
  alt_currency_pair: string | null;
}

interface Trade extends Pairs {
  /** False while the pairs aren't known. */
  isLoaded: boolean;
}

/** Requests a guaranteed price for a purchase, and renews it until the screen unmounts. */
export function useGuaranteedPrice({ isLoaded, currency_pair, alt_currency_pair }: Trade) {
  const price = useQuote<Pairs, PricePromise>({
    key: 'BUY_PROMISE_REQUEST',
    send: (api, pairs) => api.post(endpoints.promiseUrl, pairs),
    getValidityMs: ({ expires_in }) => expires_in * 1000,
  });
  const requestPrice = () => {
    if (isLoaded) price.fetchQuote({ currency_pair, alt_currency_pair });
  };
  const requestFirstPrice = useEffectEvent(requestPrice);
  // biome-ignore lint/correctness/useExhaustiveDependencies: other pairs need a new price
  useEffect(() => requestFirstPrice(), [currency_pair, alt_currency_pair, isLoaded]);
  return { ...price, requestPrice };
}
