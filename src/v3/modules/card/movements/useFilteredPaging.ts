import { useNextPage } from '@zelto/norvela';
import { useEffect, useEffectEvent, useRef } from 'react';
import { useTranslation } from 'react-i18next';
import type { CardMovement } from './movement';
import { getMovementRow } from './movementRow';
import type { useCardTransactions } from './useCardTransactions';

/**
 * Infinite scroll for a list that shows only some of the loaded entries. Each scroll loads at most one page:
 * a filtered list can be so short that its end is always visible, which would load all pages at once. While
 * no row is shown, further pages are loaded without a scroll.
 */
export function useFilteredPaging(
  { hasNextPage, isFetching, keepFirstPage, ...query }: ReturnType<typeof useCardTransactions>,
  movements: readonly CardMovement[],
) {
  const { t } = useTranslation();
  // Pending payments, for example, are in the list, but have no row.
  const rowCount = movements.filter((movement) => getMovementRow(movement, t)).length;
  const page = useNextPage({ hasNextPage, isFetching, ...query });

  const isLoadingUntilFirstRow = hasNextPage && !page.isError && rowCount === 0;
  const loadMore = useEffectEvent(page.load);
  const shouldLoadPage = isLoadingUntilFirstRow && !isFetching;
  useEffect(() => {
    if (shouldLoadPage) loadMore();
  }, [shouldLoadPage]);

  const dropLaterPages = useEffectEvent(keepFirstPage);
  useEffect(() => () => dropLaterPages(), []);

  /** Whether the current scroll has already loaded a page. */
  const hasLoadedPage = useRef(false);
  /**
   * Number of rows when the list last called `onEndReached`. The list doesn't call it again while its end
   * stays visible, even if the loaded page has added no row. So each new scroll with the same number of rows
   * loads the next page by itself.
   */
  const rowCountAtEnd = useRef<number>(undefined);
  const loadOncePerScroll = () => {
    if (hasLoadedPage.current || !hasNextPage) return;
    hasLoadedPage.current = true;
    page.load();
  };
  const handleScrollBegin = () => {
    hasLoadedPage.current = false;
    if (rowCountAtEnd.current === rowCount) loadOncePerScroll();
  };

  return {
    page: { ...page, isLoading: page.isLoading || isLoadingUntilFirstRow },
    scrolling: {
      onEndReached: () => {
        rowCountAtEnd.current = rowCount;
        loadOncePerScroll();
      },
      onScroll: () => {
        hasLoadedPage.current = false;
      },
      onScrollBeginDrag: handleScrollBegin,
      // A list that is too short to scroll reports no drag on Android, only touches.
      onTouchEnd: handleScrollBegin,
      onWheel: handleScrollBegin,
    },
  };
}
