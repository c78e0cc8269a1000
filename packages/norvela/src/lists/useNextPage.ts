import { useEffect, useState } from 'react';

export interface PagedQuery {
  hasNextPage: boolean;
  isFetching: boolean;
  isFetchingNextPage: boolean;
  isFetchNextPageError: boolean;
  fetchNextPage(options: { cancelRefetch: boolean }): unknown;
}

/** How a list goes on behind its last entry. */
export interface NextPage {
  /** There is one. A list without an entry isn't empty before its last page. */
  hasMore: boolean;
  isLoading: boolean;
  /** The next page couldn't be loaded. */
  hasFailed: boolean;
  load(): void;
}

/**
 * Asks for the page after the last one. A list tells only once that its end was reached: when something else is being
 * read at that moment, the page follows after it. `isEmpty`: nothing is shown of what was read. Such a list has no end to reach,
 * and reads on by itself.
 */
export function useNextPage(
  { hasNextPage, isFetching, isFetchingNextPage, isFetchNextPageError, fetchNextPage }: PagedQuery,
  isEmpty = false,
): NextPage {
  const [isWanted, setIsWanted] = useState(false);
  const isSeeking = isEmpty && hasNextPage && !isFetchNextPageError;
  useEffect(() => {
    // The wish outlives the end of the list, which may go on once it is read anew. A short list tells of its end each time
    // it is drawn: taking the wish back would draw it for ever.
    if (!(isWanted || isSeeking) || isFetching || !hasNextPage) return;
    setIsWanted(false);
    // Several screens can show one list.
    fetchNextPage({ cancelRefetch: false });
  }, [isWanted, isSeeking, isFetching, hasNextPage, fetchNextPage]);
  return {
    hasMore: hasNextPage,
    isLoading: isFetchingNextPage || isSeeking,
    hasFailed: isFetchNextPageError,
    load: () => {
      // What is on its way is what the end of the list has asked for.
      if (!isFetchingNextPage) setIsWanted(true);
    },
  };
}
