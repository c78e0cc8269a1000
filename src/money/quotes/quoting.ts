import { createPauses } from '@zelto/core-library';
import { createLatest } from '@/api/latest';
import { attempt } from '@/api/outcome';
import { type ApiAnswer, ApiFailure } from '@/api/request/answer';
import { createApi } from '@/api/request/createApi';
import type { FetchApi } from '@/api/request/FetchApi';
import { QUIET_REQUEST } from '@/api/request/interceptors';
import { i18n } from '@/i18n/i18n';
import { type Deadline, startDeadline, timeLeft } from './deadline';

/** What a screen asks, and for how long the answer holds. */
export interface Asking<Question, Quote> {
  /** The key of the request. */
  key: string;
  ask: (api: FetchApi, question: Question) => Promise<ApiAnswer<Quote> | undefined>;
  /** Milliseconds from its arrival. `now` is the back end's time, if it tells it: the phone's clock may be wrong. */
  lifeOf: (quote: Quote, now?: number) => number;
  /** False: a quote that runs out isn't asked for again by itself. */
  renews?: boolean;
  /** Asked for without the customer's doing: a failure is seen where the quote would stand, and told nowhere else. */
  isQuiet?: boolean;
  /** Called each time the quote is renewed. */
  onRenew?: () => unknown;
}

export interface QuoteState<Quote> {
  /** The answer to the last question. It stays in sight when it has run out, but buys nothing any more. */
  quote?: Quote;
  /** While the quote counts. */
  deadline?: Deadline;
  isAsking: boolean;
  /** Why there is no newer quote, for the user. */
  error?: string;
}

const TICK = 500;

/** Holds the quote of one place; `onChange` hears of every change. */
export function createQuoting<Question, Quote>(
  asking: () => Asking<Question, Quote>,
  onChange: (state: QuoteState<Quote>) => void,
) {
  const latest = createLatest();
  let state: QuoteState<Quote> = { isAsking: false };
  let question: Question | undefined;
  const pauses = createPauses();
  let timer: ReturnType<typeof setInterval> | undefined;
  let isOpen = true;

  const change = (next: QuoteState<Quote>) => {
    state = next;
    onChange(next);
  };

  /** An interval that compares with the clock: a single long timer would be late after the phone has slept. */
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
    if (asking().renews !== false) renew();
  };

  const renew = () => {
    asking().onRenew?.();
    send();
  };

  const send = async () => {
    if (question === undefined) return;
    const asked = question;
    clearInterval(timer);
    change({ ...state, isAsking: true });
    const { key, ask, lifeOf, renews, ...options } = asking();
    // The user has been told of the first failure.
    const isQuiet = options.isQuiet || pauses.hasFailed();
    const outcome = await latest.ask(() =>
      attempt(async () => {
        const api = await createApi(isQuiet ? QUIET_REQUEST : key, true);
        const answer = await ask(api, asked);
        if (!answer) return undefined;
        // The header has whole seconds, so the true time is up to a second later.
        const now = Date.parse(answer.headers?.get('date') ?? '') + 1000;
        const life = lifeOf(answer.data, now || undefined);
        // The answer isn't a quote.
        if (Number.isNaN(life)) throw new ApiFailure();
        return { quote: answer.data, deadline: startDeadline(life) };
      }),
    );
    if (!outcome.isCurrent || outcome.answer.ended === 'skipped') return;
    if (outcome.answer.ended === 'done') {
      pauses.end();
      change({ ...outcome.answer.data, isAsking: false });
      when(outcome.answer.data.deadline, runOut);
      return;
    }
    const error =
      outcome.answer.ended === 'refused' ? i18n.t(outcome.answer.reason) : i18n.t('error_handler_title');
    change({ ...state, isAsking: false, error });
    if (renews !== false) when(startDeadline(pauses.begin()), renew);
  };

  const clear = () => {
    latest.forget();
    clearInterval(timer);
    question = undefined;
    pauses.end();
    change({ isAsking: false });
  };

  return {
    open() {
      isOpen = true;
    },
    /** The place has gone. Whoever still asks, because a trade was refused late, would ask for nobody, and for ever. */
    close() {
      isOpen = false;
      clear();
    },
    /** The inputs have changed: the quote is void, and so is the one on its way. */
    clear,
    /** Asks for a quote. The one to another question is void at once. */
    ask(next: Question) {
      if (!isOpen) return;
      if (JSON.stringify(next) !== JSON.stringify(question)) clear();
      else if (state.isAsking) return;
      question = next;
      pauses.end();
      send();
    },
    /**
     * The quote to trade with, if it still counts at this moment. It counts once: after a refusal `ask` for a new one.
     */
    take(): Quote | undefined {
      if (state.isAsking || !state.deadline || timeLeft(state.deadline) === 0) return undefined;
      clearInterval(timer);
      change({ ...state, deadline: undefined });
      return state.quote;
    },
  };
}
