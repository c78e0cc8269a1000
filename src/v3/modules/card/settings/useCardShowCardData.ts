import { useSelector } from 'react-redux';
import type { RootState } from '@/store/rootReducer';

/** What stands on the card, the number in groups of four. */
export function useCardShowCardData() {
  const { data, isLoading } = useSelector(({ card }: RootState) => card.cardDetails);
  return {
    cardDataNumbers: data.pan?.match(/.{1,4}/g)?.join(' '),
    cardDataExpiration: data.expiration_date,
    cardDataCvv: data.cvv,
    cardDetailsFetching: isLoading,
  };
}
