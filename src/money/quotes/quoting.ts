import { createBackoff } from '@zelto/core-library';
import { createLatestRequest } from '@/api/latest';
import { attempt } from '@/api/outcome';
import { type ApiResponse, UnusableResponse } from '@/api/request/answer';
import { createApi } from '@/api/request/createApi';
import type { FetchApi } from '@/api/request/FetchApi';
import { BACKGROUND_REQUEST } from '@/api/request/interceptors';
import { i18n } from '@/i18n/i18n';
import { type Deadline, startDeadline, timeLeft } from './deadline';

export interface RenewalOptions {
  /** If false, a quote that has expired or failed isn't requested again automatically. */
  shouldRenew?: boolean;
  /** Whether failures are hidden, because the customer hasn't asked for this quote. */
  isBackground?: boolean;
  /** Called each time the quote is requested again automatically. */
  onRenew?: () => unknown;
}

/** How a screen requests its quote, and how long the quote is valid. */
export interface QuoteOptions<Inputs, Quote> extends RenewalOptions {
  /** The type of the request for `createApi`, which decides how failures are shown. */
  key: string;
  send: (api: FetchApi, inputs: Inputs) => Promise<ApiResponse<Quote> | undefined>;
  /**
   * Returns how long the quote is valid, in milliseconds from its arrival; NaN if the response isn't a quote.
   * `now` is the back end's time if the response has it, because the phone's clock may be wrong.
   */
  getValidityMs: (quote: Quote, now?: number) => number;
}

export interface QuoteState<Quote> {
  /** The last quote. It stays visible after it has expired, but can't be used for a trade any more. */
  quote?: Quote;
  /** When the quote expires; undefined if there is none that can be used. */
  deadline?: Deadline;
  isFetching: boolean;
  /** Why there is no newer quote, as a text for the customer. */
  error?: string;
}

const CLOCK_CHECK_INTERVAL_MS = 500;

/** Requests and renews the quote of one screen. `onChange` is called with every new state. */
export function createQuoteLoader<Inputs, Quote>(
  getOptions: () => QuoteOptions<Inputs, Quote>,
  onChange: (state: QuoteState<Quote>) => void,
) {
  const latestRequest = createLatestRequest();
  const backoff = createBackoff();
  let state: QuoteState<Quote> = { isFetching: false };
  let inputs: Inputs | undefined;
  let timer: ReturnType<typeof setInterval> | undefined;
  let isOpen = true;

  const setState = (newState: QuoteState<Quote>) => {
    state = newState;
    onChange(newState);
  };

  /**
   * Calls the callback at the deadline. The clock is checked at an interval, because a single long timer
   * would be late after the phone was asleep.
   */
  const runAt = (deadline: Deadline, callback: () => void) => {
    clearInterval(timer);
    timer = setInterval(() => {
      if (timeLeft(deadline) > 0) return;
      clearInterval(timer);
      callback();
    }, CLOCK_CHECK_INTERVAL_MS);
  };

  const handleExpiry = () => {
    setState({ ...state, deadline: undefined });
    if (getOptions().shouldRenew !== false) renew();
  };

  const renew = () => {
    getOptions().onRenew?.();
    requestQuote();
  };

  const requestQuote = async () => {
    if (inputs === undefined) return;
    const requestedInputs = inputs;
    clearInterval(timer);
    setState({ ...state, isFetching: true });
    const { key, send, getValidityMs, shouldRenew, isBackground } = getOptions();
    // The customer has already seen a message about the first failure.
    const hidesFailure = isBackground || backoff.hasFailed();
    const result = await latestRequest.send(() =>
      attempt(async () => {
        const api = await createApi(hidesFailure ? BACKGROUND_REQUEST : key, true);
        const response = await send(api, requestedInputs);
        if (!response) return undefined;
        // The `Date` header is cut to whole seconds. With the added second a quote may expire a little early,
        // but never late.
        const now = Date.parse(response.headers?.get('date') ?? '') + 1000;
        const validityMs = getValidityMs(response.data, now || undefined);
        // A quote that has already expired counts as a failure too. Otherwise the next one would be requested at
        // once, again and again.
        if (!(validityMs > 0)) throw new UnusableResponse('a quote');
        return { quote: response.data, deadline: startDeadline(validityMs) };
      }),
    );
    if (!result.isLatest || result.response.status === 'skipped') return;

    const outcome = result.response;
    if (outcome.status === 'done') {
      backoff.end();
      setState({ ...outcome.data, isFetching: false });
      runAt(outcome.data.deadline, handleExpiry);
      return;
    }
    const error = outcome.status === 'refused' ? i18n.t(outcome.reason) : i18n.t('error_handler_title');
    setState({ ...state, isFetching: false, error });
    if (shouldRenew !== false) runAt(startDeadline(backoff.begin()), renew);
  };

  const clear = () => {
    latestRequest.forget();
    clearInterval(timer);
    inputs = undefined;
    backoff.end();
    setState({ isFetching: false });
  };

  return {
    open() {
      isOpen = true;
    },
    /**
     * Called when the screen unmounts. No quotes are requested afterwards. Otherwise a trade that is refused
     * after the customer has left the screen would request new quotes for ever.
     */
    close() {
      isOpen = false;
      clear();
    },
    /** Discards the quote and the response to a running request. Call it when the inputs change. */
    clear,
    /** Requests a quote. If the inputs have changed, the previous quote is discarded at once. */
    fetchQuote(newInputs: Inputs) {
      if (!isOpen) return;
      const haveInputsChanged = JSON.stringify(newInputs) !== JSON.stringify(inputs);
      if (haveInputsChanged) clear();
      else if (state.isFetching) return;
      inputs = newInputs;
      backoff.end();
      requestQuote();
    },
    /**
     * Returns the quote for a trade; undefined if the quote has expired or a new one is being requested. Each
     * quote can be used only once: after a refused trade, request a new one.
     */
    consumeQuote(): Quote | undefined {
      if (state.isFetching || !state.deadline || timeLeft(state.deadline) === 0) return undefined;
      clearInterval(timer);
      setState({ ...state, deadline: undefined });
      return state.quote;
    },
  };
}
