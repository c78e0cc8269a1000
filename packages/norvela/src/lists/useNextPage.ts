import { useEffect, useState } from 'react';

export interface PagedQuery {
  hasNextPage: boolean;
  isFetching: boolean;
  isFetchingNextPage: boolean;
  isFetchNextPageError: boolean;
  fetchNextPage(): unknown;
}

/** How a list goes on behind its last entry. */
export interface NextPage {
  isLoading: boolean;
  /** The next page couldn't be loaded. */
  hasFailed: boolean;
  load(): void;
}

/**
 * Asks for the page after the last one. A list tells only once that its end was reached: when something else is being
 * read at that moment, the page follows after it.
 */
export function useNextPage({
  hasNextPage,
  isFetching,
  isFetchingNextPage,
  isFetchNextPageError,
  fetchNextPage,
}: PagedQuery): NextPage {
  const [isWanted, setIsWanted] = useState(false);
  useEffect(() => {
    // The wish outlives the end of the list, which may go on once it is read anew. A short list tells of its end each time
    // it is drawn: taking the wish back would draw it for ever.
    if (!isWanted || isFetching || !hasNextPage) return;
    setIsWanted(false);
    fetchNextPage();
  }, [isWanted, isFetching, hasNextPage, fetchNextPage]);
  return {
    isLoading: isFetchingNextPage,
    hasFailed: isFetchNextPageError,
    load: () => {
      // What is on its way is what the end of the list has asked for.
      if (!isFetchingNextPage) setIsWanted(true);
    },
  };
}
