import { useNextPage } from '@zelto/norvela';
import { useEffect, useEffectEvent, useRef, useState } from 'react';
import type { useCardTransactions } from './useCardTransactions';

/**
 * A list that shows only some of what is read. Each scroll reads one page further, or a filter would read everything at
 * once; a list without a row reads on by itself.
 */
export function useSiftedList(
  { hasNextPage, isFetching, keepFirstPage, ...query }: ReturnType<typeof useCardTransactions>,
  shown: number,
) {
  const page = useNextPage({ hasNextPage, isFetching, ...query });
  /** So many rows aren't enough: it reads until there are more, or nothing is left to read. */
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
  /** The rows below which the end came into sight. The list tells it once, a short one never scrolls away from it. */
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
