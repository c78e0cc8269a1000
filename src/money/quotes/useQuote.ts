import { useEffect, useLayoutEffect, useRef, useState } from 'react';
import { createQuoteLoader, type QuoteOptions, type QuoteState } from './quoting';

/**
 * Requests a quote and renews it when it has expired. After a failure, the request is repeated with an
 * exponential backoff, and the customer sees one message. A quote is only valid for the inputs that it was
 * requested for: call `clear` when they change.
 *
 * ```ts
 * const { quote, deadline, error, fetchQuote, clear, consumeQuote } = useQuote<SwapInputs, SwapQuote>({
 *   key: 'SWAP_PROMISE_REQUEST',
 *   send: (api, inputs) => api.post(endpoints.promiseSwap, inputs),
 *   getValidityMs: ({ expires_at }, now) => getTimeToExpiry(expires_at, now),
 * });
 * ```
 */
export function useQuote<Inputs, Quote>(options: QuoteOptions<Inputs, Quote>) {
  const [state, setState] = useState<QuoteState<Quote>>({ isFetching: false });
  const latestOptions = useRef(options);
  useEffect(() => {
    latestOptions.current = options;
  });
  const [quoting] = useState(() => createQuoteLoader<Inputs, Quote>(() => latestOptions.current, setState));
  useLayoutEffect(() => {
    quoting.open();
    return quoting.close;
  }, [quoting]);
  return { ...state, ...quoting };
}
