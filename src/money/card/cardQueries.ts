import { useQuery } from '@tanstack/react-query';
import { useSelector } from 'react-redux';
import { ApiFacade } from '@/api/services/ApiFacade';
import { appQueryClient, CHANGES_ANYTIME, refetchQuery } from '@/app/shared/queryClient';
import { cardConstants } from '@/store/constants/cardConstants';
import { accountCountrySelector } from '@/store/selectors';
import type { ResourceState } from '../resources/resourceState';
import { LONG_STALE_TIME, resources } from '../resources/resources';
import { useResources } from '../resources/useResources';

interface CardUserInfo {
  has_zelto_card?: boolean;
  has_zelto_card_user?: boolean;
}

/** Loads whether the customer has joined the card service and has a card. Until then, no card is offered. */
export function useCardActive() {
  const country = useSelector(accountCountrySelector);
  // Before the country is known the request would go to Argentina's service, which refuses other customers.
  const account = useResources(resources.account);
  const isAccountLoaded = account.state === 'success';
  const { data, isFetching, isError, refetch } = useQuery({
    queryKey: [cardConstants.GET_ACTIVE_CARD, country],
    queryFn: async () => {
      const path = '/dashboard/zelto-card-user-info/';
      return (await ApiFacade.getApiZeltoCardClient<CardUserInfo>(path, country)).data;
    },
    enabled: isAccountLoaded,
    staleTime: LONG_STALE_TIME,
    meta: CHANGES_ANYTIME,
  });
  const getState = (): ResourceState => {
    if (!isAccountLoaded) return account.state;
    if (data) return 'success';
    return isError && !isFetching ? 'error' : 'loading';
  };
  return {
    data,
    state: getState(),
    /** Loads the data again. A request that is already running isn't repeated. */
    retry: () => (isAccountLoaded ? refetch({ cancelRefetch: false }) : account.retry()),
  };
}

/** Stores in the query cache that the customer has joined, in case this can't be loaded again. */
export const storeMembership = (): unknown =>
  appQueryClient.setQueriesData<CardUserInfo>({ queryKey: [cardConstants.GET_ACTIVE_CARD] }, (info) => ({
    ...info,
    has_zelto_card_user: true,
  }));

/**
 * Loads the data of `useCardActive` again after the customer has joined or got a card. Otherwise the old data
 * would still be used for some minutes.
 */
export const refetchCardUser = (): Promise<void> => refetchQuery([cardConstants.GET_ACTIVE_CARD]);
