/**
 * The time-out in milliseconds of a request without its own `limit`. Some platforms have no time-out by
 * themselves.
 */
export const DEFAULT_TIMEOUT_MS = 60_000;

/**
 * The last part of the time-out, which has a timer of its own. When a phone wakes up, a timer that ran out
 * during its sleep fires before the responses that have arrived are read. This part leaves time to read them.
 */
const WAKE_UP_MS = 1_000;

interface Limits {
  /** Milliseconds. */
  limit?: number;
  /** Cancels the request before the time-out. */
  signal?: AbortSignal | null;
  method?: string;
  /** Whether the request may change the customer's account. By default, every method but GET may. */
  isChange?: boolean;
}

let pendingChanges = 0;
/** Whether a request that may change the customer's account has no response yet. */
export const hasPendingChange = (): boolean => pendingChanges > 0;

let recentMaxMs = 0;
/**
 * Returns how many milliseconds a response takes at the moment, based on the slower ones. Tells a slow
 * connection from a dead one.
 */
export const getRecentResponseMs = (): number => recentMaxMs;

/** Runs a request with a signal that aborts it after the time-out, which includes reading the body. */
export async function withTimeLimit<Result>(
  request: (signal: AbortSignal) => Promise<Result>,
  { limit = DEFAULT_TIMEOUT_MS, signal, method = 'GET', isChange = method !== 'GET' }: Limits = {},
): Promise<Result> {
  const controller = new AbortController();
  const abort = () => controller.abort();
  let timer = setTimeout(() => {
    timer = setTimeout(abort, WAKE_UP_MS);
  }, limit - WAKE_UP_MS);
  signal?.addEventListener('abort', abort);
  if (signal?.aborted) abort();

  if (isChange) pendingChanges += 1;
  const requestedAt = performance.now();
  try {
    const response = await request(controller.signal);
    recentMaxMs = Math.max(performance.now() - requestedAt, 0.8 * recentMaxMs);
    return response;
  } finally {
    if (isChange) pendingChanges -= 1;
    clearTimeout(timer);
    signal?.removeEventListener('abort', abort);
  }
}
