import { useFocusEffect, useIsFocused } from '@react-navigation/native';
import { useInfiniteQuery, useQuery, useQueryClient } from '@tanstack/react-query';
import { askEvery, readFromStart, refreshAged, useNextPage } from '@zelto/norvela';
import { useCallback, useEffect, useRef } from 'react';
import { useGetAccount } from '../core/account';
import { getLatestBlockUrl, getPendingTransactionsUrl, getTransactionsHistoryUrl } from '../core/addresses';
import { refreshBalances } from '../core/balances';
import { apiOrvane } from '../core/clients';
import { count, list, record, type Shape } from '../core/shapes';
import { useUser } from '../core/user';
import {
  type AccountTransaction,
  accountTransaction,
  hasTwin,
  isBait,
  mergeHistory,
  settled,
} from './historyModel';

const HISTORY = 'history';
const PAGE_SIZE = 15;
/** How often pending transactions are reloaded, in milliseconds. */
const PENDING_INTERVAL = 5000;

interface Page {
  /**
   * The newest block when the first page was loaded. Later pages leave out newer blocks, which would shift
   * the offsets.
   */
  toBlock: number;
  transactions: AccountTransaction[];
  isLast: boolean;
}

const transactionList = list(accountTransaction);
const withoutBait = (transactions: AccountTransaction[], address = '') =>
  transactions.filter((transaction) => !isBait(transaction, address));

/** `isLast` also counts entries that can't be read: a page that contains one is still full. */
const transactionPage: Shape<Omit<Page, 'toBlock'>> = (given) => {
  const transactions = transactionList(given)?.map(settled);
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
      return { toBlock: upTo, ...data, transactions: withoutBait(data.transactions, address) };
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
    queryFn: async ({ signal }) => {
      const options = { signal, shape: transactionList };
      const { data } = await apiOrvane.get(getPendingTransactionsUrl(baseUrlAccounts), options);
      return withoutBait(data, address);
    },
    refetchInterval: (query) =>
      isFocused && Boolean(query.state.data?.length) && askEvery(PENDING_INTERVAL)(query),
    enabled: address !== undefined,
  });
}

/** Loads all transactions of the account on the selected network, including pending ones. */
export function useHistoryTransactions() {
  const cache = useQueryClient();
  const { selectedChain } = useUser();
  const mined = useMinedTransactions();
  const pending = usePendingTransactions();

  // The customer may come back after sending something, and look for it here.
  useFocusEffect(useCallback(() => void refreshAged(cache, { queryKey: [HISTORY] }), [cache]));
  const waiting = pending.data?.length ?? 0;
  const before = useRef({ chain: selectedChain.id, waiting });
  useEffect(() => {
    const { chain, waiting: earlier } = before.current;
    before.current = { chain: selectedChain.id, waiting };
    if (chain !== selectedChain.id || waiting >= earlier) return;
    readFromStart(cache, [HISTORY]);
    refreshBalances(cache);
  }, [cache, waiting, selectedChain.id]);

  // Whole pages can consist of address poisoning, which is hidden. The customer's own transactions are then
  // on a later page.
  const isBuried =
    mined.hasNextPage && mined.data?.pages.every(({ transactions }) => transactions.length === 0);
  const nextPage = useNextPage(mined, isBuried);

  // Computed below all hooks, where the React Compiler can memoize it. A short list that is a new array on
  // each render would ask for its next page again and again.
  const known = mined.data?.pages.flatMap(({ transactions }) => transactions);
  const all = known && mergeHistory(pending.data ?? [], known);
  const lacksLatest = pending.isError || mined.isRefetchError;
  const isCertain = all?.length !== 0 || (!pending.isLoading && !lacksLatest);
  return {
    /** Undefined until there is a transaction to show, or it is certain that there is none. */
    transactions: isBuried || !isCertain ? undefined : all,
    /** Pending or new transactions couldn't be loaded, perhaps the one that the customer has just sent. */
    lacksLatest,
    error: mined.error ?? pending.error,
    nextPage,
    refresh: () => readFromStart(cache, [HISTORY]),
  };
}

/**
 * Whether an address can be mistaken for another one in the latest transactions. `isUnknown` if these
 * couldn't be loaded.
 */
export function useTwin(address: string) {
  const { data, errorUpdateCount } = useMinedTransactions();
  return {
    hasTwin: hasTwin(address, data?.pages.flatMap(({ transactions }) => transactions) ?? []),
    // Stays true during a retry, unlike `isError`.
    isUnknown: errorUpdateCount > 0 && !data,
  };
}
