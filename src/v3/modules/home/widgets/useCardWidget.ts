import { useEffect, useEffectEvent } from 'react';
import { useCardActive } from '@/money/card/cardQueries';
import { cardReadings } from '@/money/card/cardReadings';
import { useCardOffer } from '@/money/card/useCardOffer';
import { useReadings } from '@/money/readings/useReadings';
import type { ModuleItemError } from '../frame/ModuleItem';
import { ModuleErrorTypes, ModuleName, type WidgetProps } from '../layout/moduleNames';

/** Whether there is a card to show on the home, or to offer, and what it can do. Who has none isn't asked about it. */
export function useCardWidget({ refreshData, position, size }: WidgetProps) {
  const membership = useCardActive();
  const hasCard = Boolean(membership.data?.has_zelto_card);
  const offer = useCardOffer();
  const card = useReadings(...(hasCard ? [cardReadings.card] : []));
  useReadings(...(hasCard ? [cardReadings.balances] : []));

  // A pull reads all that is in front; this alone counts for a day.
  const refresh = useEffectEvent(() => {
    membership.retry();
  });
  useEffect(() => {
    if (refreshData) refresh();
  }, [refreshData]);

  const shown = hasCard ? card : offer;
  const states = [membership.state, shown.state];
  const error: ModuleItemError = {
    // Nobody who has a card is offered one because it couldn't be read.
    showError: states.includes('failed'),
    onPressRetrieve: membership.state === 'failed' ? membership.retry : shown.retry,
    eventParams: { position, size, moduleName: ModuleName.Card, errorType: ModuleErrorTypes.Backend },
  };
  const isLoading = states.includes('loading');
  return {
    isLoading,
    hasCard,
    error,
    hasNothing: !isLoading && !error.showError && !hasCard && !offer.isCardOffered,
  };
}
