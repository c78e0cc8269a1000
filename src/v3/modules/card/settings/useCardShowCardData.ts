import { useSelector } from 'react-redux';
import { cardDashboardSelector } from '@/money/card/cardData';
import type { RootState } from '@/store/rootReducer';

/** What stands on the card, the number in groups of four. */
export function useCardShowCardData() {
  const { data, isLoading } = useSelector(({ card }: RootState) => card.cardDetails);
  const lastDigits = useSelector(cardDashboardSelector).main_card?.last_four_digits ?? '';
  return {
    cardDataNumbers: data.pan?.match(/.{1,4}/g)?.join(' '),
    cardDataExpiration: data.expiration_date,
    cardDataCvv: data.cvv,
    cardDetailsFetching: isLoading,
    /** After a failure the last answer stays, and it may be about a card that was there before. */
    isOfThisCard: data.pan?.endsWith(lastDigits) ?? false,
  };
}
