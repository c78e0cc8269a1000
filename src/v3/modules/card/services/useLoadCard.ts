import { cardResources } from '@/money/card/cardResources';
import { useResources } from '@/money/resources/useResources';

/** Loads the card, for screens that a link can open before the dashboard has loaded it. */
export function useLoadCard() {
  const { state, retry } = useResources(cardResources.card);
  return {
    isLoading: state === 'loading',
    /** Tries to load the card again. Defined only if loading has failed. */
    retry: state === 'error' ? retry : undefined,
  };
}
