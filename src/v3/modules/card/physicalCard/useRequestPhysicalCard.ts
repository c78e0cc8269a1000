import { useSelector } from 'react-redux';
import { cardDashboardSelector } from '@/money/card/cardData';
import { CARD_DISABLED, CARD_TYPES } from '@/money/card/cardStates';

/** Whoever pays with a virtual card may have a plastic one, once. */
export function useRequestPhysicalCard() {
  const { is_physical_card_allowed, main_card, cards } = useSelector(cardDashboardSelector);
  const isOrdered = cards.some(
    ({ type, status }) => type === CARD_TYPES.physical && status === CARD_DISABLED,
  );
  return {
    canRequestPhysicalCard:
      is_physical_card_allowed === true && main_card?.type === CARD_TYPES.virtual && !isOrdered,
    /** In the hand, or on its way. */
    hasPhysicalCard: isOrdered || main_card?.type === CARD_TYPES.physical,
  };
}
