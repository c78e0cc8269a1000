import { useEffect, useLayoutEffect, useRef, useState } from 'react';
import { type Asking, createQuoting, type QuoteState } from './quoting';

/**
 * Requests a quote and renews it when it has expired. After a failure it is requested again at growing
 * intervals, and the customer sees one message. A quote is only valid for the inputs that it was requested
 * for: call `clear` when they change.
 *
 * ```ts
 * const { quote, deadline, isAsking, error, ask, clear, take } = useQuote<SwapQuestion, SwapQuote>({
 *   key: 'SWAP_PROMISE_REQUEST',
 *   ask: (api, question) => api.post(endpoints.promiseSwap, question),
 *   getValidityMs: ({ expires_at }, now) => getTimeToExpiry(expires_at, now),
 * });
 * ```
 */
export function useQuote<Question, Quote>(options: Asking<Question, Quote>) {
  const [state, setState] = useState<QuoteState<Quote>>({ isAsking: false });
  const latestOptions = useRef(options);
  useEffect(() => {
    latestOptions.current = options;
  });
  const [quoting] = useState(() => createQuoting<Question, Quote>(() => latestOptions.current, setState));
  useLayoutEffect(() => {
    quoting.open();
    return quoting.close;
  }, [quoting]);
  return { ...state, ...quoting };
}
