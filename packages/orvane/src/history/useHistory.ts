import { useFocusEffect, useIsFocused } from '@react-navigation/native';
import { useInfiniteQuery, useQuery, useQueryClient } from '@tanstack/react-query';
import { pollEvery, refetchFromFirstPage, refetchStale, useNextPage } from '@zelto/norvela';
import { useCallback, useEffect, useRef } from 'react';
import { useGetAccount } from '../core/account';
import { getLatestBlockUrl, getPendingTransactionsUrl, getTransactionsHistoryUrl } from '../core/addresses';
import { HISTORY, refreshBalances } from '../core/balances';
import { apiOrvane } from '../core/clients';
import { count, list, record, type Shape } from '../core/shapes';
import { useUser } from '../core/user';
import {
  type AccountTransaction,
  accountTransaction,
  hasLookalike,
  isAddressPoisoning,
  markAsMined,
  mergeHistory,
} from './historyModel';

const PAGE_SIZE = 15;
/** How often pending transactions are reloaded. */
const PENDING_INTERVAL_MS = 5000;

interface Page {
  /**
   * The newest block when the first page was loaded. Later pages leave out newer blocks, which would shift
   * the offsets.
   */
  toBlock: number;
  transactions: AccountTransaction[];
  isLast: boolean;
  /** The newest transactions when this page was loaded. Undefined for the first page. */
  newest?: AccountTransaction[];
}

const transactionList = list(accountTransaction);
const withoutAddressPoisoning = (transactions: AccountTransaction[], address = '') =>
  transactions.filter((transaction) => !isAddressPoisoning(transaction, address));

/**
 * Validates a page of transactions. `isLast` depends on the number of all entries, including invalid ones
 * that are left out: a page that contains one is still full.
 */
const transactionPage: Shape<Pick<Page, 'transactions' | 'isLast'>> = (value) => {
  const transactions = transactionList(value)?.map(markAsMined);
  return transactions && { transactions, isLast: (value as unknown[]).length < PAGE_SIZE };
};

async function fetchLatestBlock(baseUrlExplorer: string, signal: AbortSignal): Promise<number> {
  const options = { signal, shape: record({ number: count }) };
  const { data } = await apiOrvane.post(getLatestBlockUrl(baseUrlExplorer), {}, options);
  return data.number;
}

function useMinedTransactions() {
  const { address } = useGetAccount();
  const { id, baseUrlExplorer, baseUrlAccounts } = useUser().selectedChain;
  return useInfiniteQuery({
    queryKey: [HISTORY, 'mined', id, address],
    queryFn: async ({ pageParam: { offset, toBlock }, signal }): Promise<Page> => {
      const fetchPage = async (pageOffset: number, lastBlock: number) => {
        const body = { toBlock: lastBlock, offset: pageOffset, limit: PAGE_SIZE, useDatabase: true };
        const options = { signal, shape: transactionPage };
        const { data } = await apiOrvane.post(getTransactionsHistoryUrl(baseUrlAccounts), body, options);
        const transactions = withoutAddressPoisoning(data.transactions, address);
        return { toBlock: lastBlock, ...data, transactions };
      };
      const fetchFirstPage = async () => fetchPage(0, await fetchLatestBlock(baseUrlExplorer, signal));
      if (toBlock === undefined) return fetchFirstPage();
      const [page, firstPage] = await Promise.all([fetchPage(offset, toBlock), fetchFirstPage()]);
      return { ...page, newest: firstPage.transactions };
    },
    initialPageParam: { offset: 0 } as { offset: number; toBlock?: number },
    getNextPageParam: ({ toBlock, isLast }, pages) =>
      isLast ? undefined : { toBlock, offset: pages.length * PAGE_SIZE },
    enabled: address !== undefined,
  });
}

/** Returns the transactions of all pages, below those that are newer than the first page. */
const joinPages = (pages: readonly Page[]) =>
  mergeHistory(
    pages.at(-1)?.newest ?? [],
    pages.flatMap(({ transactions }) => transactions),
  );

function usePendingTransactions() {
  const { address } = useGetAccount();
  const { id, baseUrlAccounts } = useUser().selectedChain;
  const isFocused = useIsFocused();
  return useQuery({
    queryKey: [HISTORY, 'pending', id, address],
    queryFn: async ({ signal }) => {
      const options = { signal, shape: transactionList };
      const { data } = await apiOrvane.get(getPendingTransactionsUrl(baseUrlAccounts), options);
      return withoutAddressPoisoning(data, address);
    },
    refetchInterval: (query) =>
      isFocused && Boolean(query.state.data?.length) && pollEvery(PENDING_INTERVAL_MS)(query),
    enabled: address !== undefined,
  });
}

/** Loads all transactions of the account on the selected network, including pending ones. */
export function useHistoryTransactions() {
  const cache = useQueryClient();
  const chainId = useUser().selectedChain.id;
  const mined = useMinedTransactions();
  const pending = usePendingTransactions();

  // Reloads the history when the customer returns to this screen, since they may have sent something
  // meanwhile.
  useFocusEffect(useCallback(() => void refetchStale(cache, { queryKey: [HISTORY] }), [cache]));

  // When a transaction is no longer pending, the history and the balances have changed.
  const pendingCount = pending.data?.length ?? 0;
  const previous = useRef({ chainId, pendingCount });
  useEffect(() => {
    const isSameChain = previous.current.chainId === chainId;
    const hasFewerPending = pendingCount < previous.current.pendingCount;
    previous.current = { chainId, pendingCount };
    if (!isSameChain || !hasFewerPending) return;
    refetchFromFirstPage(cache, [HISTORY]);
    refreshBalances(cache);
  }, [cache, pendingCount, chainId]);

  // Whole pages can consist of address poisoning, which is hidden. The customer's own transactions are then
  // on a later page.
  const hasOnlyHiddenRows =
    mined.hasNextPage && mined.data?.pages.every(({ transactions }) => transactions.length === 0);
  const nextPage = useNextPage(mined, hasOnlyHiddenRows);

  // Computed below all hooks, where the React Compiler can memoize it. Otherwise it would be a new array on
  // each render, and a short list would request its next page again and again.
  const minedTransactions = mined.data && joinPages(mined.data.pages);
  const allTransactions = minedTransactions && mergeHistory(pending.data ?? [], minedTransactions);
  const isMissingLatest = pending.isError || mined.isRefetchError;
  const isEmpty = allTransactions?.length === 0;
  const isIncomplete = pending.isLoading || isMissingLatest;
  const isUncertain = hasOnlyHiddenRows || (isEmpty && isIncomplete);
  return {
    /** Undefined until there is a transaction to show, or it is certain that there is none. */
    transactions: isUncertain ? undefined : allTransactions,
    /** Pending or new transactions couldn't be loaded, perhaps the one that the customer has just sent. */
    isMissingLatest,
    error: mined.error ?? pending.error,
    nextPage,
    refresh: () => refetchFromFirstPage(cache, [HISTORY]),
  };
}

/** Whether an address can be mistaken for another one in the latest transactions. */
export function useLookalikeCheck(address: string): boolean {
  const { data } = useMinedTransactions();
  return data !== undefined && hasLookalike(address, joinPages(data.pages));
}
