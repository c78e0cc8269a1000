import { useSelector } from 'react-redux';
import { cardDashboardSelector } from '@/money/card/cardData';
import { CARD_TYPES, hasPhysicalCardSelector } from '@/money/card/cardStates';

/** Returns whether the customer can order a plastic card: only with a virtual card, and only once. */
export function useRequestPhysicalCard() {
  const { is_physical_card_allowed, main_card } = useSelector(cardDashboardSelector);
  const hasPhysicalCard = useSelector(hasPhysicalCardSelector);
  return {
    canRequestPhysicalCard:
      is_physical_card_allowed === true && main_card?.type === CARD_TYPES.virtual && !hasPhysicalCard,
  };
}
