import { useInfiniteQuery, useQueryClient } from '@tanstack/react-query';
import { useNextPage } from '@zelto/norvela';
import { MissingProfilesError } from './ask';
import type { PageRequest, Publication, PublicationsPage } from './records';

/**
 * Loads publications page by page, without duplicates. A page that failed is requested again when the
 * customer next reaches the end of the list, and nothing is requested after the last page. Each visit starts
 * again with the first page.
 */
export function usePublications(key: string[], loadPage: (page: PageRequest) => Promise<PublicationsPage>) {
  const cache = useQueryClient();
  const queryKey = ['social', ...key];
  const query = useInfiniteQuery({
    queryKey,
    // With `signal`, leaving the screen cancels the request. Otherwise the next visit would wait for the same
    // request, which may hang.
    queryFn: ({ pageParam: cursor, signal }) => loadPage({ cursor, signal }),
    initialPageParam: undefined as string | undefined,
    getNextPageParam: (page) => page.next,
    staleTime: 0,
    gcTime: 0,
    retry: false,
  });
  const publications = getUniquePublications(query.data?.pages ?? []);
  const nextPage = useNextPage(query, publications.length === 0);
  return {
    publications,
    isLoading: query.isPending,
    /** Nothing could be loaded at all. */
    isError: query.isError && !query.data,
    nextPage,
    /** Loads the list again from the first page. Without the exchange's profiles, the list stays as it was. */
    reload: () =>
      cache.resetQueries({ queryKey }, { throwOnError: true }).catch((error) => {
        if (error instanceof MissingProfilesError) cache.setQueryData(queryKey, query.data);
      }),
  };
}

/**
 * Returns the publications of all pages without duplicates. While the customer reads, new publications push
 * old ones to the next page, which then returns them again.
 */
function getUniquePublications(pages: PublicationsPage[]): Publication[] {
  const publicationsById = new Map<string, Publication>();
  for (const publication of pages.flatMap(({ items }) => items)) {
    if (!publicationsById.has(publication.id)) publicationsById.set(publication.id, publication);
  }
  return [...publicationsById.values()];
}
