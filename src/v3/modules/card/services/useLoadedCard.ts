import { cardReadings } from '@/money/card/cardReadings';
import { useReadings } from '@/money/readings/useReadings';

/** For screens that a link can open before the dashboard has read the card. */
export function useLoadedCard() {
  const { state, retry } = useReadings(cardReadings.card);
  return {
    isLoading: state === 'loading',
    /** Asks again, when nobody can say whether there is a card. */
    retry: state === 'failed' ? retry : undefined,
  };
}
