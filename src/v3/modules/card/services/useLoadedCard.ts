import { useIsFocused } from '@react-navigation/native';
import { useEffect } from 'react';
import { useSelector } from 'react-redux';
import { cardDashboardSelector } from '@/money/card/cardData';
import { cardReadings } from '@/money/card/cardReadings';
import { useReadings } from '@/money/readings/useReadings';
import { openCard } from './openCard';

/** For screens that a link can open before the dashboard has read the card. */
export function useLoadedCard() {
  const { state, retry } = useReadings(cardReadings.card);
  return {
    isLoading: state === 'loading',
    /** Asks again, when nobody can say whether there is a card. */
    retry: state === 'failed' ? retry : undefined,
  };
}

/** The same for what only somebody with a card can do: all others are led to the offer of one. */
export function useOwnCard() {
  const { isLoading, retry } = useLoadedCard();
  const hasNone = useSelector(cardDashboardSelector).main_card === null && !isLoading && !retry;
  const isFocused = useIsFocused();
  useEffect(() => {
    if (hasNone && isFocused) openCard();
  }, [hasNone, isFocused]);
  return { isLoading: isLoading || hasNone, retry };
}
