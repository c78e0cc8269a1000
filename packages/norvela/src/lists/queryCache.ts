import { type Query, QueryCache, type QueryClient, type QueryFilters } from '@tanstack/react-query';
import { type Backoff, createBackoff } from '@zelto/core-library';

/** Pauses of the queries whose last request has failed. */
const pauses = new WeakMap<Query, { own: Backoff; length: number }>();
/** Queries whose data the customer has changed since it was loaded. */
const changed = new WeakSet<Query>();

/**
 * Creates a cache whose queries pause after failures. Data that the customer has changed is removed if it
 * can't be reloaded.
 */
export const createQueryCache = (): QueryCache =>
  new QueryCache({
    onSuccess(_data, query) {
      pauses.delete(query as Query);
      changed.delete(query as Query);
    },
    onError(_failure, query) {
      const own = pauses.get(query as Query)?.own ?? createBackoff();
      pauses.set(query as Query, { own, length: own.begin() });
      if (changed.has(query as Query)) query.setState({ data: undefined });
    },
  });

/**
 * Whether a query is pausing after a failure. A query without data never pauses: it is sent whenever a screen
 * needs it.
 */
export const isBackingOff = (query: Query): boolean =>
  query.state.data !== undefined && Boolean(pauses.get(query)?.own.isPaused());

/** Ends all pauses. For when the customer or the network is back and earlier failures no longer matter. */
export function resetQueryBackoff(cache: QueryClient): void {
  for (const query of cache.getQueryCache().getAll()) pauses.delete(query);
}

/**
 * Reloads data that the customer has changed. The old data stays until the response arrives, and is removed
 * if the request fails.
 */
export function refetchChanged(cache: QueryClient, which: QueryFilters): Promise<void> {
  for (const query of cache.getQueryCache().findAll(which)) {
    changed.add(query);
    // A request that was sent before the change returns the old data.
    if (query.state.fetchStatus !== 'idle')
      query.cancel(query.isActive() ? { silent: true } : { revert: true });
  }
  return cache.invalidateQueries(which);
}

/**
 * For the `refetchInterval` of data that changes by itself: reloads the data after this many milliseconds,
 * and less and less often while requests fail. The interval is computed before a failure has set its own
 * pause, so the pause of the previous failure is used.
 */
export const pollEvery =
  (milliseconds: number) =>
  (query: object & { state: Pick<Query['state'], 'status'> }): number =>
    query.state.status === 'error'
      ? Math.max(milliseconds, pauses.get(query as Query)?.length ?? 0)
      : milliseconds;
