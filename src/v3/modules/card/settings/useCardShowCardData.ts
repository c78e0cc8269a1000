import { useSelector } from 'react-redux';
import { cardDashboardSelector } from '@/money/card/cardData';
import type { RootState } from '@/store/rootReducer';

/** Returns the payment card's number in groups of four digits, its expiry date and its CVV. */
export function useCardShowCardData() {
  const { data, isLoading } = useSelector(({ card }: RootState) => card.cardDetails);
  const lastDigits = useSelector(cardDashboardSelector).main_card?.last_four_digits ?? '';
  return {
    cardDataNumbers: data.pan?.match(/.{1,4}/g)?.join(' '),
    cardDataExpiration: data.expiration_date,
    cardDataCvv: data.cvv,
    cardDetailsFetching: isLoading,
    /**
     * Whether the details belong to the current card. After a failed request the last response stays in the
     * store, and that response may be about a previous card.
     */
    hasCurrentCardDetails: data.pan?.endsWith(lastDigits) ?? false,
  };
}
