export type LatestResponse<Answer> = { isLatest: true; response: Answer } | { isLatest: false };

export interface Latest {
  /**
   * Sends a request and forgets the previous one, whose response no longer fits the current inputs. `signal`
   * aborts a forgotten request. Rejects only if the current request fails.
   */
  send<Answer>(request: (signal: AbortSignal) => Promise<Answer>): Promise<LatestResponse<Answer>>;
  /**
   * Forgets the current request, because the inputs have changed and need no new one, or because the screen
   * was left.
   */
  forget(): void;
}

/**
 * Keeps only the response to the last request. For data that depends on what the customer has entered or
 * chosen: a quote, a price, an address, a search. Create one for each place that shows such data.
 *
 * ```ts
 * const quotes = createLatestRequest();
 * const result = await quotes.send((signal) => fetchQuote(pair, amount, signal));
 * if (result.isLatest) show(result.response);
 * ```
 */
export function createLatestRequest(): Latest {
  let current: AbortController | undefined;
  const forget = () => {
    current?.abort();
    current = undefined;
  };
  return {
    forget,
    async send(request) {
      forget();
      const controller = new AbortController();
      current = controller;
      try {
        const response = await request(controller.signal);
        return current === controller ? { isLatest: true, response } : { isLatest: false };
      } catch (failure) {
        if (current === controller) throw failure;
        return { isLatest: false };
      }
    },
  };
}
