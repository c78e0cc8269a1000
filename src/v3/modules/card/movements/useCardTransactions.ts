import { type InfiniteData, useInfiniteQuery, useQueryClient } from '@tanstack/react-query';
import { keepFirstPage, refetchFromFirstPage } from '@zelto/norvela';
import { useSelector } from 'react-redux';
import { ApiFacade } from '@/api/services/ApiFacade';
import { CHANGES_ANYTIME } from '@/app/shared/queryClient';
import { getCustomerCountry } from '@/money/card/getCustomerCountry';
import { cardConstants } from '@/store/constants/cardConstants';
import { accountCountrySelector } from '@/store/selectors';
import { type CardMovement, cardMovementKey, isCashback } from './movement';

const PAGE_SIZE = 20;

interface CardMovementPages {
  /** The transactions of all loaded pages, in one list. */
  pages: CardMovement[];
  pageParams: number[];
}

type Raw = InfiniteData<CardMovement[], number>;

const allMovements = ({ pages, pageParams }: Raw): CardMovementPages => ({
  pages: [...new Map(pages.flat().map((movement) => [cardMovementKey(movement), movement])).values()],
  pageParams,
});

/**
 * Creates a `select` function that keeps some of the transactions. Call this outside of components, because a
 * new `select` function runs again at each render.
 */
export const movementsWhere =
  (isWanted: (movement: CardMovement) => boolean) =>
  (raw: Raw): CardMovementPages => {
    const { pages, pageParams } = allMovements(raw);
    return { pages: pages.filter(isWanted), pageParams };
  };

export const withoutCashback = movementsWhere((movement) => !isCashback(movement));

const emptyPages: CardMovementPages = { pages: [], pageParams: [] };

/** Loads the card's transactions in pages, newest first. All callers with the same key share the data. */
export function useCardTransactions({
  queryKey = cardConstants.GET_TRANSACTIONS_CARD,
  select = allMovements,
  enabled = true,
}: {
  queryKey?: string;
  select?: (raw: Raw) => CardMovementPages;
  /** False to use only what other components have loaded. */
  enabled?: boolean;
} = {}) {
  const country = useSelector(accountCountrySelector);
  const cache = useQueryClient();
  const key = [queryKey, country];
  const query = useInfiniteQuery({
    queryKey: key,
    queryFn: async ({ pageParam }) => {
      const params = { limit: PAGE_SIZE, offset: pageParam };
      const service = await getCustomerCountry();
      const { data } = await ApiFacade.getApiZeltoCardClient<CardMovement[]>('/transactions/', service, {
        params,
      });
      if (!Array.isArray(data)) throw new Error('The card service has sent no list');
      return data;
    },
    initialPageParam: 0,
    // Only a full page can be followed by another one.
    getNextPageParam: (lastPage, pages) => (lastPage.length === PAGE_SIZE ? pages.flat().length : undefined),
    select,
    enabled,
    // The customer may have paid a moment before opening the list.
    refetchOnMount: 'always',
    meta: CHANGES_ANYTIME,
  });
  return {
    ...query,
    data: query.data ?? emptyPages,
    isError: query.isError && !query.data,
    refetch: () => refetchFromFirstPage(cache, key),
    /**
     * Forgets all pages but the first. Called when the customer leaves a list, so that the next visit doesn't
     * load all pages again.
     */
    keepFirstPage: () => keepFirstPage(cache, { queryKey: key }),
  };
}
