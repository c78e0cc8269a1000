import { useIsFocused } from '@react-navigation/native';
import { useEffect } from 'react';
import { useSelector } from 'react-redux';
import { cardDashboardSelector } from '@/money/card/cardData';
import { cardResources } from '@/money/card/cardResources';
import { useResources } from '@/money/resources/useResources';
import { openCard } from './openCard';

/** Loads the card, for screens that a link can open before the dashboard has loaded it. */
export function useLoadCard() {
  const { state, retry } = useResources(cardResources.card);
  return {
    isLoading: state === 'loading',
    /** Tries to load the card again. Defined only if loading has failed. */
    retry: state === 'error' ? retry : undefined,
  };
}

/**
 * Like `useLoadCard`, for screens that need a card. Customers without a card are sent to the card's tab,
 * which offers one.
 */
export function useRequiredCard() {
  const { isLoading, retry } = useLoadCard();
  const isLoaded = !isLoading && !retry;
  const hasNoCard = useSelector(cardDashboardSelector).main_card === null && isLoaded;

  const isFocused = useIsFocused();
  useEffect(() => {
    if (hasNoCard && isFocused) openCard();
  }, [hasNoCard, isFocused]);

  return { isLoading: isLoading || hasNoCard, retry };
}
