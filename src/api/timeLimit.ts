/** The longest that anybody waits for a back end: some platforms set no limit of their own. */
export const TIME_LIMIT = 60_000;

/** Runs a request with a signal that aborts it after the time limit, body included. */
export async function withTimeLimit<Result>(
  request: (signal: AbortSignal) => Promise<Result>,
): Promise<Result> {
  const controller = new AbortController();
  const timer = setTimeout(() => controller.abort(), TIME_LIMIT);
  try {
    return await request(controller.signal);
  } finally {
    clearTimeout(timer);
  }
}
