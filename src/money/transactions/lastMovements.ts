import { useQuery } from '@tanstack/react-query';
import { ownQueryKey, useOwnQueryKey } from '@/app/shared/ownQueries';
import { appQueryClient, FOLLOWS_MONEY } from '@/app/shared/queryClient';
import type { Transaction } from '@/store/slices/transactions';
import { getTransactions } from './transactionsRequests';

const NAME = 'lastTransactions';
const SHOWN = 3;

const question = {
  queryFn: async (): Promise<Transaction[]> => {
    const { data } = await getTransactions({ limit: String(SHOWN) });
    if (!data) throw new Error('The movements could not be read');
    return data.data;
  },
  meta: FOLLOWS_MONEY,
};

/** What happened last with the customer's money, for the home. */
export const useLastMovements = () => useQuery({ ...question, queryKey: useOwnQueryKey(NAME) });

/** The same before there is a home to show it: on a slow line it would come after all that the widgets ask for. */
export const readLastMovements = (): Promise<void> =>
  appQueryClient.prefetchQuery({ ...question, queryKey: ownQueryKey(NAME) });
