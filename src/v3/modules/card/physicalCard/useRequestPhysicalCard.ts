import { useSelector } from 'react-redux';
import { cardDashboardSelector } from '@/money/card/cardData';
import { CARD_TYPES, hasPhysicalCardSelector } from '@/money/card/cardStates';

/** Whoever pays with a virtual card may have a plastic one, once. */
export function useRequestPhysicalCard() {
  const { is_physical_card_allowed, main_card } = useSelector(cardDashboardSelector);
  const hasPhysicalCard = useSelector(hasPhysicalCardSelector);
  return {
    canRequestPhysicalCard:
      is_physical_card_allowed === true && main_card?.type === CARD_TYPES.virtual && !hasPhysicalCard,
    hasPhysicalCard,
  };
}
