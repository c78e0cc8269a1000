import { useEffect, useEffectEvent, useRef } from 'react';
import type { useCardTransactions } from './useCardTransactions';

type Query = ReturnType<typeof useCardTransactions>;

/**
 * For the end of a list: one page for each time that the customer scrolls. What a filter hides makes the list no longer,
 * so without that rule it would load everything at once.
 */
export function useNextPage({ hasNextPage, isFetching, fetchNextPage }: Query) {
  const isAsked = useRef(false);
  /** The end was in sight while the list was read anew: the list says so only once. */
  const isWanted = useRef(false);
  const ask = () => {
    if (isAsked.current || !hasNextPage) return;
    isAsked.current = true;
    fetchNextPage();
  };
  const goOn = useEffectEvent(() => {
    if (isWanted.current) ask();
    isWanted.current = false;
  });
  useEffect(() => {
    if (!isFetching) goOn();
  }, [isFetching]);
  const allowAnother = () => {
    isAsked.current = false;
  };
  return {
    onEndReached: () => {
      // It would take the place of a new reading of the whole list.
      if (isFetching) isWanted.current = true;
      else ask();
    },
    onScroll: allowAnother,
    // A list that is shorter than the screen doesn't scroll, but can be pulled at.
    onScrollBeginDrag: allowAnother,
    onWheel: allowAnother,
  };
}
