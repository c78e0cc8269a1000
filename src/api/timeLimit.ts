/** The default time-out of a request in milliseconds. Some platforms have none of their own. */
export const TIME_LIMIT = 60_000;

/**
 * In milliseconds. The last part of the time-out, which has a timer of its own. When a phone wakes up, a
 * timer that ran out during its sleep fires before the responses that have arrived are read. This part leaves
 * time to read them.
 */
const WAKING = 1_000;

interface Limits {
  /** Milliseconds. */
  limit?: number;
  /** Cancels the request before the time-out. */
  signal?: AbortSignal | null;
  method?: string;
}

let pendingChanges = 0;
/** Whether a request that may change the customer's account has no response yet. */
export const hasPendingChange = (): boolean => pendingChanges > 0;

let recentMs = 0;
/**
 * Returns how many milliseconds a response takes at the moment, based on the slower ones. Tells a slow
 * connection from a dead one.
 */
export const recentResponseMs = (): number => recentMs;

const outOfTime = new WeakSet<AbortSignal>();

/** Whether the caller has cancelled a request. After a time-out it hasn't: it still waits for the result. */
export const isCancelled = (signal?: AbortSignal | null): boolean =>
  Boolean(signal?.aborted && !outOfTime.has(signal));

/** Runs a request with a signal that aborts it after the time-out, which includes reading the body. */
export async function withTimeLimit<Result>(
  request: (signal: AbortSignal) => Promise<Result>,
  { limit = TIME_LIMIT, signal, method = 'GET' }: Limits = {},
): Promise<Result> {
  const controller = new AbortController();
  const isChange = method !== 'GET';
  const abort = () => controller.abort();
  let timer = setTimeout(() => {
    timer = setTimeout(() => {
      outOfTime.add(controller.signal);
      abort();
    }, WAKING);
  }, limit - WAKING);
  signal?.addEventListener('abort', abort);
  if (signal?.aborted) abort();
  if (isChange) pendingChanges += 1;
  const sentAt = performance.now();
  try {
    const response = await request(controller.signal);
    recentMs = Math.max(performance.now() - sentAt, 0.8 * recentMs);
    return response;
  } finally {
    if (isChange) pendingChanges -= 1;
    clearTimeout(timer);
    signal?.removeEventListener('abort', abort);
  }
}
