/** The default time-out of a request in milliseconds. Some platforms have none of their own. */
export const TIME_LIMIT = 60_000;

/**
 * In milliseconds. When a phone wakes up, timers that ran out during its sleep fire before the responses that
 * arrived. This last part of the time-out begins only then, so that the responses are still read.
 */
const WAKING = 1_000;

interface Limits {
  /** Milliseconds. */
  limit?: number;
  /** Cancels the request before the time-out. */
  signal?: AbortSignal | null;
  method?: string;
}

let sent = 0;
/** Whether a request that may change the customer's account has no response yet. */
export const isAnythingSent = (): boolean => sent > 0;

let usual = 0;
/**
 * Returns how many milliseconds a response takes at the moment, based on the slower ones. Tells a slow
 * connection from a dead one.
 */
export const answerTime = (): number => usual;

const outOfTime = new WeakSet<AbortSignal>();

/** Whether the caller has cancelled a request. After a time-out it hasn't: it still waits for the result. */
export const isGivenUp = (signal?: AbortSignal | null): boolean =>
  Boolean(signal?.aborted && !outOfTime.has(signal));

/** Runs a request with a signal that aborts it after the time-out, which includes reading the body. */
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
