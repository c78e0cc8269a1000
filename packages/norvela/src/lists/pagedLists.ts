import type { InfiniteData, Query, QueryClient, QueryFilters, QueryKey } from '@tanstack/react-query';

/** Only lists with up to so many pages are renewed by themselves: each page costs a request. */
const FEW = 3;

const isPaged = (data: unknown): data is InfiniteData<unknown> =>
  typeof data === 'object' && data !== null && 'pages' in data;

/** Whether a list may be read again without being asked for. Longer ones wait until they are pulled. */
export const isShort = ({ state: { data } }: Query): boolean => !isPaged(data) || data.pages.length <= FEW;

/** By the clock: the cache notes it with a timer, and a phone's timers sleep with it. */
const hasAged = (query: Query): boolean =>
  query.observers.some(({ options: { staleTime } }) =>
    query.isStaleByTime(typeof staleTime === 'function' ? staleTime(query) : staleTime),
  );

/** Forgets all of the lists but their first page: whoever comes back begins at the top. */
export function keepFirstPage(cache: QueryClient, which: QueryFilters): void {
  cache.setQueriesData(which, (data: unknown) =>
    isPaged(data) ? { pages: data.pages.slice(0, 1), pageParams: data.pageParams.slice(0, 1) } : data,
  );
}

/** Reads lists again from their first page. The others follow as the customer scrolls. */
export function readFromStart(cache: QueryClient, queryKey: QueryKey): Promise<void> {
  keepFirstPage(cache, { queryKey });
  return cache.refetchQueries({ queryKey, type: 'active' });
}

/** Reads again what is shown and has aged. What is on its way already isn't asked for twice. */
export function refreshAged(
  cache: QueryClient,
  { queryKey, predicate = () => true }: QueryFilters = {},
): Promise<void> {
  const isDue = (query: Query) => isShort(query) && hasAged(query) && predicate(query);
  return cache.refetchQueries({ queryKey, type: 'active', predicate: isDue }, { cancelRefetch: false });
}
