import { useNextPage } from '@zelto/norvela';
import { useEffect, useEffectEvent, useRef, useState } from 'react';
import type { useCardTransactions } from './useCardTransactions';

/**
 * Paging for a list that shows only some of the loaded entries. Each scroll loads at most one page: a
 * filtered list may always show its end, and would otherwise load all pages at once. While no row is shown,
 * further pages are loaded without a scroll.
 */
export function useSiftedList(
  { hasNextPage, isFetching, keepFirstPage, ...query }: ReturnType<typeof useCardTransactions>,
  shown: number,
) {
  const page = useNextPage({ hasNextPage, isFetching, ...query });
  /** Pages are loaded until the list has more rows than this, or until no page is left. */
  const [tooFew, setTooFew] = useState(0);
  if (tooFew > 0 && shown > tooFew) setTooFew(0);
  const isSeeking = hasNextPage && !page.hasFailed && shown <= tooFew;

  const readOn = useEffectEvent(page.load);
  const isNext = isSeeking && !isFetching;
  useEffect(() => {
    if (isNext) readOn();
  }, [isNext]);

  const leave = useEffectEvent(keepFirstPage);
  useEffect(() => () => leave(), []);

  const hasRead = useRef(false);
  /**
   * Number of rows when the list last reported its end, which it does only once. If a new scroll begins with
   * the same number, the end is still in view.
   */
  const endOf = useRef<number>(undefined);
  const read = () => {
    if (hasRead.current || !hasNextPage) return;
    hasRead.current = true;
    page.load();
  };
  const beginScroll = () => {
    hasRead.current = false;
    if (endOf.current === shown) read();
  };
  return {
    end: {
      page: { ...page, isLoading: page.isLoading || isSeeking },
      onMore: hasNextPage ? () => setTooFew(shown) : undefined,
    },
    scrolling: {
      onEndReached: () => {
        endOf.current = shown;
        read();
      },
      onScroll: () => {
        hasRead.current = false;
        endOf.current = undefined;
      },
      onScrollBeginDrag: beginScroll,
      onWheel: beginScroll,
    },
  };
}
