export type LatestAnswer<Answer> = { isCurrent: true; answer: Answer } | { isCurrent: false };

export interface Latest {
  /**
   * Asks a question and forgets the one before it, whose answer no longer fits. `signal` ends the request of a
   * forgotten question. Only the failure of the current question rejects.
   */
  ask<Answer>(question: (signal: AbortSignal) => Promise<Answer>): Promise<LatestAnswer<Answer>>;
  /** The inputs have changed and there is nothing to ask, or the screen has gone. */
  forget(): void;
}

/**
 * For answers that belong to the inputs they were asked for: a quote, a price, an address, a search. Make one for each
 * place that shows such an answer.
 *
 * ```ts
 * const quotes = createLatest();
 * const outcome = await quotes.ask((signal) => askQuote(pair, amount, signal));
 * if (outcome.isCurrent) show(outcome.answer);
 * ```
 */
export function createLatest(): Latest {
  let current: AbortController | undefined;
  const forget = () => {
    current?.abort();
    current = undefined;
  };
  return {
    forget,
    async ask(question) {
      forget();
      const controller = new AbortController();
      current = controller;
      try {
        const answer = await question(controller.signal);
        return current === controller ? { isCurrent: true, answer } : { isCurrent: false };
      } catch (failure) {
        if (current === controller) throw failure;
        return { isCurrent: false };
      }
    },
  };
}
