import { type InfiniteData, useInfiniteQuery, useQueryClient } from '@tanstack/react-query';
import { keepFirstPage, refetchFromFirstPage } from '@zelto/norvela';
import { useSelector } from 'react-redux';
import { requireList } from '@/api/request/answer';
import { ApiFacade } from '@/api/services/ApiFacade';
import { CHANGES_ANYTIME } from '@/app/shared/queryClient';
import { getCustomerCountry } from '@/money/card/getCustomerCountry';
import { cardConstants } from '@/store/constants/cardConstants';
import { accountCountrySelector } from '@/store/selectors';
import { type CardMovement, getCardMovementKey, isCashback } from './movement';

const PAGE_SIZE = 20;

interface CardMovementPages {
  /** The transactions of all loaded pages, in one list. */
  pages: CardMovement[];
  pageParams: number[];
}

type RawPages = InfiniteData<CardMovement[], number>;

/**
 * Merges the pages without duplicates. A new transaction moves an older one to the next page, which is then
 * loaded twice.
 */
const mergePages = ({ pages, pageParams }: RawPages): CardMovementPages => {
  const movementsByKey = new Map(pages.flat().map((movement) => [getCardMovementKey(movement), movement]));
  return { pages: [...movementsByKey.values()], pageParams };
};

/**
 * Creates a `select` function for the transactions that match the predicate. Call this outside of components:
 * React Query runs a `select` function again at each render if it is a new one.
 */
export const createMovementSelector =
  (predicate: (movement: CardMovement) => boolean) =>
  (raw: RawPages): CardMovementPages => {
    const { pages, pageParams } = mergePages(raw);
    return { pages: pages.filter(predicate), pageParams };
  };

export const selectWithoutCashback = createMovementSelector((movement) => !isCashback(movement));

const emptyPages: CardMovementPages = { pages: [], pageParams: [] };

interface CardTransactionsOptions {
  queryKey?: string;
  select?: (raw: RawPages) => CardMovementPages;
  /** False to use only what other components have loaded. */
  enabled?: boolean;
}

/** Loads the card's transactions in pages, newest first. All callers with the same key share the data. */
export function useCardTransactions({
  queryKey = cardConstants.GET_TRANSACTIONS_CARD,
  select = mergePages,
  enabled = true,
}: CardTransactionsOptions = {}) {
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
      return requireList(data);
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
    /** False while earlier data can still be shown. */
    isError: query.isError && !query.data,
    refetch: () => refetchFromFirstPage(cache, key),
    /**
     * Removes all pages but the first from the cache. Called when the customer leaves a list, so that the
     * next visit doesn't load all pages again.
     */
    keepFirstPage: () => keepFirstPage(cache, { queryKey: key }),
  };
}
