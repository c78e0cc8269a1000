import { type Query, QueryCache, type QueryClient, type QueryFilters } from '@tanstack/react-query';
import { type Backoff, createBackoff } from '@zelto/core-library';

/** Exponential backoff of the queries whose last request has failed. `pause` is in milliseconds. */
const backoffs = new WeakMap<Query, { backoff: Backoff; pause: number }>();
/** Queries whose data the customer has changed since it was loaded. */
const changedQueries = new WeakSet<Query>();

/**
 * Creates a cache whose queries back off after failures. Data that the customer has changed is removed if it
 * can't be reloaded. `onFailure` gets each failure.
 */
export const createQueryCache = (onFailure?: (failure: unknown, query: Query) => void): QueryCache =>
  new QueryCache({
    onSuccess(_data, query) {
      backoffs.delete(query as Query);
      changedQueries.delete(query as Query);
    },
    onError(failure, query) {
      onFailure?.(failure, query as Query);
      const backoff = backoffs.get(query as Query)?.backoff ?? createBackoff();
      backoffs.set(query as Query, { backoff, pause: backoff.begin() });
      if (changedQueries.has(query as Query)) query.setState({ data: undefined });
    },
  });

/**
 * Whether a query is pausing after a failure. A query without data never pauses: it is sent whenever a screen
 * needs it.
 */
export const isBackingOff = (query: Query): boolean =>
  query.state.data !== undefined && Boolean(backoffs.get(query)?.backoff.isPaused());

/** Ends all pauses. For when the customer or the network is back and earlier failures no longer matter. */
export function resetQueryBackoff(queryClient: QueryClient): void {
  for (const query of queryClient.getQueryCache().getAll()) backoffs.delete(query);
}

/**
 * Reloads data that the customer has changed. The old data stays until the response arrives, and is removed
 * if the request fails.
 */
export function refetchChanged(queryClient: QueryClient, filters: QueryFilters): Promise<void> {
  for (const query of queryClient.getQueryCache().findAll(filters)) {
    changedQueries.add(query);
    if (query.state.fetchStatus === 'idle') continue;
    // The response to a request that was sent before the change is stale. `invalidateQueries` reloads only
    // active queries, so the others go back to their state before the request.
    query.cancel(query.isActive() ? { silent: true } : { revert: true });
  }
  return queryClient.invalidateQueries(filters);
}

/**
 * For the `refetchInterval` of data that changes by itself: reloads the data after this many milliseconds,
 * and less and less often while requests fail. The interval is computed before a failure has set its own
 * pause, so the pause of the previous failure is used.
 */
export const pollEvery =
  (milliseconds: number) =>
  (query: object & { state: Pick<Query['state'], 'status'> }): number => {
    if (query.state.status !== 'error') return milliseconds;
    const previousPause = backoffs.get(query as Query)?.pause ?? 0;
    return Math.max(milliseconds, previousPause);
  };
