/** The longest that anybody waits for a back end: some platforms set no limit of their own. */
const TIME_LIMIT = 60_000;

interface Limits {
  /** Milliseconds. */
  limit?: number;
  /** Ends the request earlier. */
  signal?: AbortSignal | null;
}

/** Runs a request with a signal that aborts it after the time limit, body included. */
export async function withTimeLimit<Result>(
  request: (signal: AbortSignal) => Promise<Result>,
  { limit = TIME_LIMIT, signal }: Limits = {},
): Promise<Result> {
  const controller = new AbortController();
  const abort = () => controller.abort();
  const timer = setTimeout(abort, limit);
  signal?.addEventListener('abort', abort);
  if (signal?.aborted) abort();
  try {
    return await request(controller.signal);
  } finally {
    clearTimeout(timer);
    signal?.removeEventListener('abort', abort);
  }
}
