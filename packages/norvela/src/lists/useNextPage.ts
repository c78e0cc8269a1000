import { useEffect, useState } from 'react';

export interface PagedQuery {
  hasNextPage: boolean;
  isFetching: boolean;
  isFetchingNextPage: boolean;
  isFetchNextPageError: boolean;
  fetchNextPage(options: { cancelRefetch: boolean }): unknown;
}

/** State of the page that follows a list's last entry. */
export interface NextPage {
  /** Whether there is a next page. If so, a list without entries isn't shown as empty yet. */
  hasMore: boolean;
  isLoading: boolean;
  /** Whether the next page couldn't be loaded. */
  isError: boolean;
  load(): void;
}

/**
 * Loads the next page of a list. A list reports only once that its end was reached, so if another request is
 * running at that moment, the next page is loaded after it. `isEmpty` means that none of the loaded entries
 * is shown. Such a list has no end that the customer could reach, so it loads further pages by itself.
 */
export function useNextPage(
  { hasNextPage, isFetching, isFetchingNextPage, isFetchNextPageError, fetchNextPage }: PagedQuery,
  isEmpty = false,
): NextPage {
  const [isRequested, setRequested] = useState(false);
  const isSearching = isEmpty && hasNextPage && !isFetchNextPageError;

  useEffect(() => {
    const isNextPageNeeded = isRequested || isSearching;
    // Without a next page `isRequested` stays true, because a refresh can bring one. Resetting it here would
    // also render for ever: a short list reports its end on every render, which sets `isRequested` again.
    if (!isNextPageNeeded || isFetching || !hasNextPage) return;
    setRequested(false);
    // Several screens can show the same list, so a running request isn't cancelled.
    fetchNextPage({ cancelRefetch: false });
  }, [isRequested, isSearching, isFetching, hasNextPage, fetchNextPage]);

  return {
    hasMore: hasNextPage,
    isLoading: isFetchingNextPage || isSearching,
    isError: isFetchNextPageError,
    load: () => {
      // If the next page is already loading, no further page is needed.
      if (!isFetchingNextPage) setRequested(true);
    },
  };
}
