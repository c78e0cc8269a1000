import { createBackoff } from '@zelto/core-library';
import { createLatestRequest } from '@/api/latest';
import { attempt } from '@/api/outcome';
import { ApiFailure, type ApiResponse } from '@/api/request/answer';
import { createApi } from '@/api/request/createApi';
import type { FetchApi } from '@/api/request/FetchApi';
import { BACKGROUND_REQUEST } from '@/api/request/interceptors';
import { i18n } from '@/i18n/i18n';
import { type Deadline, startDeadline, timeLeft } from './deadline';

/** How a screen requests its quote, and how long the quote is valid. */
export interface Asking<Question, Quote> {
  /** The type of the request for `createApi`, which decides how failures are shown. */
  key: string;
  ask: (api: FetchApi, question: Question) => Promise<ApiResponse<Quote> | undefined>;
  /**
   * Returns how long the quote is valid, in milliseconds from its arrival; NaN if the response isn't a quote.
   * `now` is the back end's time if the response has it, because the phone's clock may be wrong.
   */
  getValidityMs: (quote: Quote, now?: number) => number;
  /** If false, a quote that has expired or failed isn't requested again automatically. */
  renews?: boolean;
  /** The customer hasn't asked for this quote, so no message is shown if the request fails. */
  isBackground?: boolean;
  /** Called each time the quote is requested again automatically. */
  onRenew?: () => unknown;
}

export interface QuoteState<Quote> {
  /** The last quote. It stays visible after it has expired, but can't be used for a trade any more. */
  quote?: Quote;
  /** When the quote expires; undefined if there is none that can be used. */
  deadline?: Deadline;
  isAsking: boolean;
  /** Why there is no newer quote, as a text for the customer. */
  error?: string;
}

const TICK = 500;

/** Requests and renews the quote of one screen. `onChange` is called with every new state. */
export function createQuoting<Question, Quote>(
  getOptions: () => Asking<Question, Quote>,
  onChange: (state: QuoteState<Quote>) => void,
) {
  const latest = createLatestRequest();
  let state: QuoteState<Quote> = { isAsking: false };
  let question: Question | undefined;
  const backoff = createBackoff();
  let timer: ReturnType<typeof setInterval> | undefined;
  let isOpen = true;

  const change = (next: QuoteState<Quote>) => {
    state = next;
    onChange(next);
  };

  /**
   * Calls `then` at the deadline. It checks the clock at an interval, because a single long timer would be
   * late after the phone was asleep.
   */
  const when = (deadline: Deadline, then: () => void) => {
    clearInterval(timer);
    timer = setInterval(() => {
      if (timeLeft(deadline) > 0) return;
      clearInterval(timer);
      then();
    }, TICK);
  };

  const runOut = () => {
    change({ ...state, deadline: undefined });
    if (getOptions().renews !== false) renew();
  };

  const renew = () => {
    getOptions().onRenew?.();
    send();
  };

  const send = async () => {
    if (question === undefined) return;
    const asked = question;
    clearInterval(timer);
    change({ ...state, isAsking: true });
    const { key, ask, getValidityMs, renews, ...options } = getOptions();
    // The customer has already seen a message about the first failure.
    const isBackground = options.isBackground || backoff.hasFailed();
    const outcome = await latest.ask(() =>
      attempt(async () => {
        const api = await createApi(isBackground ? BACKGROUND_REQUEST : key, true);
        const response = await ask(api, asked);
        if (!response) return undefined;
        // The `Date` header is cut to whole seconds. With the added second a quote may expire a little early,
        // but never late.
        const now = Date.parse(response.headers?.get('date') ?? '') + 1000;
        const life = getValidityMs(response.data, now || undefined);
        // The response isn't a quote.
        if (Number.isNaN(life)) throw new ApiFailure();
        return { quote: response.data, deadline: startDeadline(life) };
      }),
    );
    if (!outcome.isLatest || outcome.response.status === 'skipped') return;
    if (outcome.response.status === 'done') {
      backoff.end();
      change({ ...outcome.response.data, isAsking: false });
      when(outcome.response.data.deadline, runOut);
      return;
    }
    const error =
      outcome.response.status === 'refused' ? i18n.t(outcome.response.reason) : i18n.t('error_handler_title');
    change({ ...state, isAsking: false, error });
    if (renews !== false) when(startDeadline(backoff.begin()), renew);
  };

  const clear = () => {
    latest.forget();
    clearInterval(timer);
    question = undefined;
    backoff.end();
    change({ isAsking: false });
  };

  return {
    open() {
      isOpen = true;
    },
    /**
     * Called when the screen unmounts. Later calls of `ask` do nothing. Otherwise a trade that is refused
     * after the customer has left the screen would request new quotes for ever.
     */
    close() {
      isOpen = false;
      clear();
    },
    /** Discards the quote and the response to a running request. Call it when the inputs change. */
    clear,
    /**
     * Requests a quote. If `next` differs from the previous inputs, the previous quote is discarded at once.
     */
    ask(next: Question) {
      if (!isOpen) return;
      if (JSON.stringify(next) !== JSON.stringify(question)) clear();
      else if (state.isAsking) return;
      question = next;
      backoff.end();
      send();
    },
    /**
     * Returns the quote for a trade; undefined if it has expired or a new one is being requested. Each quote
     * can be taken only once: after a refused trade, `ask` for a new one.
     */
    take(): Quote | undefined {
      if (state.isAsking || !state.deadline || timeLeft(state.deadline) === 0) return undefined;
      clearInterval(timer);
      change({ ...state, deadline: undefined });
      return state.quote;
    },
  };
}
