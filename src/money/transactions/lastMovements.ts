import { useQuery } from '@tanstack/react-query';
import { customerQueryKey, useCustomerQueryKey } from '@/app/shared/customerQueryKey';
import { appQueryClient, CHANGES_WHEN_SETTLED, CHANGES_WITH_PAYMENTS } from '@/app/shared/queryClient';
import type { Transaction } from '@/store/slices/transactions';
import { getTransactions } from './transactionsRequests';

const QUERY_NAME = 'lastTransactions';
const MAX_VISIBLE = 3;

const baseQuery = {
  queryFn: async (): Promise<Transaction[]> => {
    const { data, detail } = await getTransactions({ limit: String(MAX_VISIBLE) });
    if (!data) throw detail;
    return data.data;
  },
  meta: { ...CHANGES_WITH_PAYMENTS, ...CHANGES_WHEN_SETTLED },
};

/** Loads the customer's last transactions for the home screen. */
export const useLastMovements = () => useQuery({ ...baseQuery, queryKey: useCustomerQueryKey(QUERY_NAME) });

/**
 * Prefetches the last transactions before the home screen is rendered. On a slow connection they would
 * otherwise arrive after everything that the widgets request.
 */
export const prefetchLastMovements = (): Promise<void> =>
  appQueryClient.prefetchQuery({ ...baseQuery, queryKey: customerQueryKey(QUERY_NAME) });
