import { useInfiniteQuery, useQueryClient } from '@tanstack/react-query';
import { useNextPage } from '@zelto/norvela';
import type { PageRequest, Publication, PublicationsPage } from './records';

/**
 * Publications page by page, each of them once. A page that failed is asked for again at the next end of the list, and
 * nothing is asked after the last one. Every visit begins anew.
 */
export function usePublications(key: string[], ask: (page: PageRequest) => Promise<PublicationsPage>) {
  const client = useQueryClient();
  const queryKey = ['social', ...key];
  const query = useInfiniteQuery({
    queryKey,
    // Whoever leaves ends what is still asked, or the next visit would join a request that hangs.
    queryFn: ({ pageParam: cursor, signal }) => ask({ cursor, signal }),
    initialPageParam: undefined as string | undefined,
    getNextPageParam: (page) => page.next,
    staleTime: 0,
    gcTime: 0,
    retry: false,
  });
  const publications = distinct(query.data?.pages ?? []);
  const nextPage = useNextPage(query, publications.length === 0);
  return {
    publications,
    isLoading: query.isPending,
    /** Nothing could be loaded at all. */
    hasFailed: query.isError && !query.data,
    nextPage,
    /** From the first page on. */
    reload: () => client.resetQueries({ queryKey }),
  };
}

/** While somebody reads, new publications push old ones into the next page: they come twice. */
function distinct(pages: PublicationsPage[]): Publication[] {
  const byId = new Map<string, Publication>();
  for (const publication of pages.flatMap(({ items }) => items)) {
    if (!byId.has(publication.id)) byId.set(publication.id, publication);
  }
  return [...byId.values()];
}
