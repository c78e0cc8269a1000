import { useQuery } from '@tanstack/react-query';
import { useSelector } from 'react-redux';
import { ApiFacade } from '@/api/services/ApiFacade';
import { appQueryClient } from '@/app/shared/queryClient';
import { cardConstants } from '@/store/constants/cardConstants';
import { accountCountrySelector, isAccountKnownSelector } from '@/store/selectors';

/** What the card service knows of the customer. */
interface CardUserInfo {
  has_zelto_card?: boolean;
  has_zelto_card_user?: boolean;
}

/** Whether the customer has joined the card service, and holds a card. */
export function useCardActive() {
  const country = useSelector(accountCountrySelector);
  // Before the country is known the request would go to Argentina's service, which refuses other customers.
  const isAccountKnown = useSelector(isAccountKnownSelector);
  return useQuery({
    queryKey: [cardConstants.GET_ACTIVE_CARD, country],
    queryFn: async () => {
      const path = '/dashboard/zelto-card-user-info/';
      return (await ApiFacade.getApiZeltoCardClient<CardUserInfo>(path, country)).data;
    },
    enabled: isAccountKnown,
  });
}

/** After joining, and after a card has come: nobody should wait a day for it to show. */
export const readCardUserAgain = (): Promise<void> =>
  appQueryClient.invalidateQueries({ queryKey: [cardConstants.GET_ACTIVE_CARD] });
