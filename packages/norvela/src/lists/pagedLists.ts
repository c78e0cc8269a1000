import type { InfiniteData, Query, QueryClient, QueryFilters, QueryKey } from '@tanstack/react-query';

/** Longer lists are left out of most automatic refreshes, because each page costs a request. */
const MAX_REFRESHED_PAGES = 3;

const isPaged = (data: unknown): data is InfiniteData<unknown> =>
  typeof data === 'object' && data !== null && 'pages' in data;

/** Whether a list is short enough to be refreshed automatically. */
export const hasFewPages = ({ state: { data } }: Query): boolean =>
  !isPaged(data) || data.pages.length <= MAX_REFRESHED_PAGES;

/**
 * Whether data is stale by the clock. The cache marks stale data with a timer, and a phone's timers stop
 * while the phone is asleep.
 */
const isStaleByClock = (query: Query): boolean =>
  query.observers.some(({ options: { staleTime } }) =>
    query.isStaleByTime(typeof staleTime === 'function' ? staleTime(query) : staleTime),
  );

/** Drops all pages of the lists but the first, so that reloading a list costs only one request. */
export function keepFirstPage(queryClient: QueryClient, filters: QueryFilters): void {
  queryClient.setQueriesData(filters, (data: unknown) =>
    isPaged(data) ? { pages: data.pages.slice(0, 1), pageParams: data.pageParams.slice(0, 1) } : data,
  );
}

/** Reloads lists from their first page. The other pages load as the customer scrolls. */
export function refetchFromFirstPage(queryClient: QueryClient, queryKey: QueryKey): Promise<void> {
  keepFirstPage(queryClient, { queryKey });
  return queryClient.refetchQueries({ queryKey, type: 'active' });
}

/** Reloads stale data that is on the screen, except long lists. Running requests aren't repeated. */
export function refetchStale(
  queryClient: QueryClient,
  { queryKey, predicate = () => true }: QueryFilters = {},
): Promise<void> {
  const shouldRefetch = (query: Query) => hasFewPages(query) && isStaleByClock(query) && predicate(query);
  return queryClient.refetchQueries(
    { queryKey, type: 'active', predicate: shouldRefetch },
    { cancelRefetch: false },
  );
}
