import { useInfiniteQuery, useQueryClient } from '@tanstack/react-query';
import { useNextPage } from '@zelto/norvela';
import { useState } from 'react';
import { useSelector } from 'react-redux';
import { CurrencyTypes } from '@/app/shared/currencyKinds';
import { CHANGES_WHEN_SETTLED, CHANGES_WITH_PAYMENTS } from '@/app/shared/queryClient';
import { removeDuplicates } from '@/lib/core/removeDuplicates';
import { getTransactions, getTransactionsByPagination } from '@/money/transactions/transactionsRequests';
import type { RootState } from '@/store/rootReducer';

export interface ActivityFilters {
  /** A ticker. */
  currency?: string;
  /** A transaction type such as "BUY". */
  action?: string;
}

const PAGE_SIZE = '50';

/**
 * Loads the customer's transactions page by page. Each combination of filters has pages of its own, so that
 * they can't mix.
 */
export function useActivityTransactions(currency?: string) {
  const queryClient = useQueryClient();
  const [filters, setFilters] = useState<ActivityFilters>({ currency });
  const isFiat = useSelector((state: RootState) =>
    state.currencies.data.some(
      ({ ticker, type }) => ticker === filters.currency && type === CurrencyTypes.FIAT,
    ),
  );
  /** The back end filters by fiat currencies and by coins with different parameters. */
  const currencyParam = isFiat ? 'fiat' : 'currency';

  const queryKey = ['movements', filters, currencyParam];
  const query = useInfiniteQuery({
    queryKey,
    queryFn: async ({ pageParam }) => {
      const { data, detail } = pageParam
        ? await getTransactionsByPagination(pageParam)
        : await getTransactions({
            limit: PAGE_SIZE,
            offset: '0',
            ...(filters.currency && { [currencyParam]: filters.currency }),
            ...(filters.action && { txn_type: filters.action }),
          });
      if (!data) throw detail;
      return data;
    },
    /** The address of a page. Empty for the first page. */
    initialPageParam: '',
    getNextPageParam: ({ _pagination }, _pages, lastPageParam) => {
      const nextPageParam = _pagination?.next;
      // A page whose `next` is its own address is the last page. Without this check, that page would be
      // requested again and again.
      const isLastPage = !nextPageParam || nextPageParam === lastPageParam;
      return isLastPage ? undefined : nextPageParam;
    },
    staleTime: 0,
    gcTime: 0,
    meta: { ...CHANGES_WITH_PAYMENTS, ...CHANGES_WHEN_SETTLED },
  });

  const transactions = removeDuplicates(query.data?.pages.flatMap(({ data }) => data) ?? []);
  const nextPage = useNextPage(query, transactions.length === 0);
  return {
    filters,
    setFilters,
    transactions,
    firstTransactions: query.data?.pages[0]?.data ?? [],
    isLoadingFirstTransactions: query.isPending,
    /** Whether nothing could be loaded, as opposed to a customer without transactions. */
    isError: query.isError && transactions.length === 0,
    nextPage,
    getFirstTransactions: () => queryClient.resetQueries({ queryKey }),
  };
}
