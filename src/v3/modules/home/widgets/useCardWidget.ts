import { useCardActive } from '@/money/card/cardQueries';
import { cardResources } from '@/money/card/cardResources';
import { useResources } from '@/money/resources/useResources';
import type { ModuleItemError } from '../frame/ModuleItem';
import { ModuleErrorTypes, ModuleName } from '../layout/moduleNames';
import type { WidgetPlace } from '../services/homeEvents';

/** Loads the customer's payment card for the home screen. Without a card, no card details are requested. */
export function useCardWidget(place: WidgetPlace) {
  const membership = useCardActive();
  const hasCard = Boolean(membership.data?.has_zelto_card);
  const card = useResources(...(hasCard ? [cardResources.card] : []));
  useResources(...(hasCard ? [cardResources.balances, cardResources.cashbackPolicy] : []));

  const states = [membership.state, card.state];
  const error: ModuleItemError = {
    // Without the error, a customer whose card couldn't be loaded would be offered a new one.
    showError: states.includes('error'),
    onPressRetrieve: membership.state === 'error' ? membership.retry : card.retry,
    eventParams: { ...place, moduleName: ModuleName.Card, errorType: ModuleErrorTypes.Backend },
  };
  return { isLoading: states.includes('loading'), hasCard, error };
}
