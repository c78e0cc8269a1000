/** The longest that anybody waits for a back end: some platforms set no limit of their own. */
export const TIME_LIMIT = 60_000;

/** Milliseconds. A phone that wakes hears first that the time is over, and then what was answered while it slept. */
const WAKING = 1_000;

interface Limits {
  /** Milliseconds. */
  limit?: number;
  /** Ends the request earlier. */
  signal?: AbortSignal | null;
  /** Of the request. */
  method?: string;
}

let sent = 0;
/** Whether something that may change the customer's account has no answer yet. */
export const isAnythingSent = (): boolean => sent > 0;

let usual = 0;
/** Milliseconds that an answer takes these days, by the slower ones. A line may be slow without being dead. */
export const answerTime = (): number => usual;

const outOfTime = new WeakSet<AbortSignal>();

/** Whether a request was ended by whoever had begun it. One that has run out of time is still waited for. */
export const isGivenUp = (signal?: AbortSignal | null): boolean =>
  Boolean(signal?.aborted && !outOfTime.has(signal));

/** Runs a request with a signal that aborts it after the time limit, body included. */
export async function withTimeLimit<Result>(
  request: (signal: AbortSignal) => Promise<Result>,
  { limit = TIME_LIMIT, signal, method = 'GET' }: Limits = {},
): Promise<Result> {
  const controller = new AbortController();
  const changes = method !== 'GET';
  const abort = () => controller.abort();
  let timer = setTimeout(() => {
    timer = setTimeout(() => {
      outOfTime.add(controller.signal);
      abort();
    }, WAKING);
  }, limit - WAKING);
  signal?.addEventListener('abort', abort);
  if (signal?.aborted) abort();
  if (changes) sent += 1;
  const sentAt = performance.now();
  try {
    const answer = await request(controller.signal);
    usual = Math.max(performance.now() - sentAt, 0.8 * usual);
    return answer;
  } finally {
    if (changes) sent -= 1;
    clearTimeout(timer);
    signal?.removeEventListener('abort', abort);
  }
}
