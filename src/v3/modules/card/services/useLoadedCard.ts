import { useIsFocused } from '@react-navigation/native';
import { useEffect } from 'react';
import { useSelector } from 'react-redux';
import { cardDashboardSelector } from '@/money/card/cardData';
import { cardReadings } from '@/money/card/cardReadings';
import { useReadings } from '@/money/readings/useReadings';
import { openCard } from './openCard';

/** Loads the card, for screens that a link can open before the dashboard has loaded it. */
export function useLoadedCard() {
  const { state, retry } = useReadings(cardReadings.card);
  return {
    isLoading: state === 'loading',
    /** Tries to load the card again. Defined only if loading has failed. */
    retry: state === 'failed' ? retry : undefined,
  };
}

/** Like `useLoadedCard`, for screens that need a card. Customers without one are led to the offer. */
export function useOwnCard() {
  const { isLoading, retry } = useLoadedCard();
  const hasNone = useSelector(cardDashboardSelector).main_card === null && !isLoading && !retry;
  const isFocused = useIsFocused();
  useEffect(() => {
    if (hasNone && isFocused) openCard();
  }, [hasNone, isFocused]);
  return { isLoading: isLoading || hasNone, retry };
}
