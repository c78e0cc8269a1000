import { type Query, QueryCache, type QueryClient, type QueryFilters } from '@tanstack/react-query';
import { createPauses, type Pauses } from '@zelto/core-library';

/** Of those whose last load has failed. */
const pauses = new WeakMap<Query, { own: Pauses; length: number }>();
/** What the customer has changed since it was read. */
const changed = new WeakSet<Query>();

/** For a client whose queries rest while nobody answers, and show nothing that the customer has changed since. */
export const createQueryCache = (): QueryCache =>
  new QueryCache({
    onSuccess(_data, query) {
      pauses.delete(query as Query);
      changed.delete(query as Query);
    },
    onError(_failure, query) {
      const own = pauses.get(query as Query)?.own ?? createPauses();
      pauses.set(query as Query, { own, length: own.begin() });
      if (changed.has(query as Query)) query.setState({ data: undefined });
    },
  });

/** What is missing is asked for by whoever comes to it. */
export const isResting = (query: Query): boolean =>
  query.state.data !== undefined && Boolean(pauses.get(query)?.own.isResting());

/** The customer is back, or the network: what has failed before says nothing of now. */
export function endPauses(cache: QueryClient): void {
  for (const query of cache.getQueryCache().getAll()) pauses.delete(query);
}

/** What is known counts until there is a new answer, and is missing when there can be none. */
export function renew(cache: QueryClient, which: QueryFilters): Promise<void> {
  for (const query of cache.getQueryCache().findAll(which)) {
    changed.add(query);
    // What was asked before the change knows nothing of it.
    if (query.state.fetchStatus !== 'idle')
      query.cancel(query.isActive() ? { silent: true } : { revert: true });
  }
  return cache.invalidateQueries(which);
}

/**
 * For `refetchInterval`: in so many milliseconds what changes by itself is asked for again, and more and more seldom while nobody
 * answers. The interval is set before a failure has begun its pause, so the one before that counts.
 */
export const askEvery =
  (milliseconds: number) =>
  (query: object & { state: Pick<Query['state'], 'status'> }): number =>
    query.state.status === 'error'
      ? Math.max(milliseconds, pauses.get(query as Query)?.length ?? 0)
      : milliseconds;
