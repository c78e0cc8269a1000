import type { InfiniteData, Query, QueryClient, QueryFilters, QueryKey } from '@tanstack/react-query';

/** Only lists with at most this many pages are refreshed automatically, because each page costs a request. */
const FEW = 3;

const isPaged = (data: unknown): data is InfiniteData<unknown> =>
  typeof data === 'object' && data !== null && 'pages' in data;

/** Whether a list may be refreshed automatically. Longer lists wait until the customer pulls to refresh. */
export const hasFewPages = ({ state: { data } }: Query): boolean =>
  !isPaged(data) || data.pages.length <= FEW;

/**
 * Whether data is stale by the clock. The cache marks stale data with a timer, and a phone's timers stop
 * while it is asleep.
 */
const hasAged = (query: Query): boolean =>
  query.observers.some(({ options: { staleTime } }) =>
    query.isStaleByTime(typeof staleTime === 'function' ? staleTime(query) : staleTime),
  );

/** Drops all pages of the lists but the first, because a customer who comes back starts at the top. */
export function keepFirstPage(cache: QueryClient, which: QueryFilters): void {
  cache.setQueriesData(which, (data: unknown) =>
    isPaged(data) ? { pages: data.pages.slice(0, 1), pageParams: data.pageParams.slice(0, 1) } : data,
  );
}

/** Reloads lists from their first page. The other pages load as the customer scrolls. */
export function refetchFromFirstPage(cache: QueryClient, queryKey: QueryKey): Promise<void> {
  keepFirstPage(cache, { queryKey });
  return cache.refetchQueries({ queryKey, type: 'active' });
}

/** Reloads stale data that is on the screen, except long lists. Running requests aren't repeated. */
export function refetchStale(
  cache: QueryClient,
  { queryKey, predicate = () => true }: QueryFilters = {},
): Promise<void> {
  const isDue = (query: Query) => hasFewPages(query) && hasAged(query) && predicate(query);
  return cache.refetchQueries({ queryKey, type: 'active', predicate: isDue }, { cancelRefetch: false });
}
