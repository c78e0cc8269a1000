import { useEffect, useState } from 'react';

interface PagedQuery {
  hasNextPage: boolean;
  isFetching: boolean;
  fetchNextPage(): unknown;
}

/**
 * Asks for the page after the last one. A list tells only once that its end was reached: when something else is being
 * read at that moment, the page follows after it.
 */
export function useNextPage({ hasNextPage, isFetching, fetchNextPage }: PagedQuery): () => void {
  const [isWanted, setIsWanted] = useState(false);
  useEffect(() => {
    if (!isWanted || isFetching) return;
    setIsWanted(false);
    if (hasNextPage) fetchNextPage();
  }, [isWanted, isFetching, hasNextPage, fetchNextPage]);
  return () => setIsWanted(true);
}
