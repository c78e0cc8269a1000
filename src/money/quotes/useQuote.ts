import { useEffect, useLayoutEffect, useRef, useState } from 'react';
import { type Asking, createQuoting, type QuoteState } from './quoting';

/**
 * A quote that belongs to what it was asked for: an edit makes it void, and so does its time. It is renewed when it has run
 * out; after failures with growing pauses, of which the user hears once.
 *
 * ```ts
 * const { quote, deadline, isAsking, error, ask, clear, take } = useQuote<SwapQuestion, SwapPromise>({
 *   key: 'SWAP_PROMISE_REQUEST',
 *   ask: (api, question) => api.post(endpoints.promiseSwap, question),
 *   lifeOf: ({ expires_at }, now) => Date.parse(expires_at) - now,
 * });
 * ```
 */
export function useQuote<Question, Quote>(asking: Asking<Question, Quote>) {
  const [state, setState] = useState<QuoteState<Quote>>({ isAsking: false });
  const current = useRef(asking);
  useEffect(() => {
    current.current = asking;
  });
  const [quoting] = useState(() => createQuoting<Question, Quote>(() => current.current, setState));
  useLayoutEffect(() => {
    quoting.open();
    return quoting.close;
  }, [quoting]);
  return { ...state, ...quoting };
}
