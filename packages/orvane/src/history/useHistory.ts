import { useFocusEffect, useIsFocused } from '@react-navigation/native';
import { useInfiniteQuery, useQuery, useQueryClient } from '@tanstack/react-query';
import { useCallback, useEffect, useRef } from 'react';
import { useGetAccount } from '../core/account';
import { getLatestBlockUrl, getPendingTransactionsUrl, getTransactionsHistoryUrl } from '../core/addresses';
import { refreshBalances } from '../core/balances';
import { apiOrvane } from '../core/clients';
import { isShort, readFromStart } from '../core/pagedLists';
import { count, list, record, type Shape } from '../core/shapes';
import { useNextPage } from '../core/useNextPage';
import { useUser } from '../core/user';
import { type AccountTransaction, accountTransaction, mergeHistory } from './historyModel';

const HISTORY = 'history';
const PAGE_SIZE = 15;
/** Milliseconds between two looks at what is under way. */
const PENDING_INTERVAL = 5000;

interface Page {
  /** The newest block when the first page was read. Later pages ignore newer ones, which would shift the offsets. */
  toBlock: number;
  transactions: AccountTransaction[];
  isLast: boolean;
}

const transactionList = list(accountTransaction);
/** `isLast` counts the unreadable entries too: a page with one of them is still a full page. */
const transactionPage: Shape<Omit<Page, 'toBlock'>> = (given) => {
  const transactions = transactionList(given);
  return transactions && { transactions, isLast: (given as unknown[]).length < PAGE_SIZE };
};

function useMinedTransactions() {
  const { address } = useGetAccount();
  const { id, baseUrlExplorer, baseUrlAccounts } = useUser().selectedChain;
  return useInfiniteQuery({
    queryKey: [HISTORY, 'mined', id, address],
    queryFn: async ({ pageParam: { offset, toBlock }, signal }): Promise<Page> => {
      const latest = async () => {
        const shape = record({ number: count });
        return (await apiOrvane.post(getLatestBlockUrl(baseUrlExplorer), {}, { signal, shape })).data.number;
      };
      const upTo = toBlock ?? (await latest());
      const asked = { toBlock: upTo, offset, limit: PAGE_SIZE, useDatabase: true };
      const options = { signal, shape: transactionPage };
      const { data } = await apiOrvane.post(getTransactionsHistoryUrl(baseUrlAccounts), asked, options);
      return { toBlock: upTo, ...data };
    },
    initialPageParam: { offset: 0 } as { offset: number; toBlock?: number },
    getNextPageParam: ({ toBlock, isLast }, pages) =>
      isLast ? undefined : { toBlock, offset: pages.length * PAGE_SIZE },
    enabled: address !== undefined,
  });
}

function usePendingTransactions() {
  const { address } = useGetAccount();
  const { id, baseUrlAccounts } = useUser().selectedChain;
  const isFocused = useIsFocused();
  return useQuery({
    queryKey: [HISTORY, 'pending', id, address],
    queryFn: async ({ signal }) =>
      (await apiOrvane.get(getPendingTransactionsUrl(baseUrlAccounts), { signal, shape: transactionList }))
        .data,
    refetchInterval: ({ state }) => isFocused && Boolean(state.data?.length) && PENDING_INTERVAL,
    enabled: address !== undefined,
  });
}

/** All movements of the account on the selected network, pending ones included. */
export function useHistoryTransactions() {
  const cache = useQueryClient();
  const { selectedChain } = useUser();
  const mined = useMinedTransactions();
  const pending = usePendingTransactions();

  // The customer may come back after sending something, and look for it here.
  useFocusEffect(
    useCallback(() => {
      const filters = { queryKey: [HISTORY], type: 'active', stale: true, predicate: isShort } as const;
      cache.refetchQueries(filters, { cancelRefetch: false });
    }, [cache]),
  );
  const waiting = pending.data?.length ?? 0;
  const before = useRef({ chain: selectedChain.id, waiting });
  useEffect(() => {
    const { chain, waiting: earlier } = before.current;
    before.current = { chain: selectedChain.id, waiting };
    if (chain !== selectedChain.id || waiting >= earlier) return;
    readFromStart(cache, [HISTORY]);
    refreshBalances(cache);
  }, [cache, waiting, selectedChain.id]);

  const known = mined.data?.pages.flatMap(({ transactions }) => transactions);
  return {
    /** Nothing before the first page is there. */
    transactions: known && mergeHistory(pending.data ?? [], known),
    error: mined.error,
    nextPage: useNextPage(mined),
    refresh: () => readFromStart(cache, [HISTORY]),
  };
}
