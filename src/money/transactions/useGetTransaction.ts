import { useIsFocused } from '@react-navigation/native';
import { type Query, queryOptions, useQuery } from '@tanstack/react-query';
import { pollEvery } from '@zelto/norvela';
import { useEffect, useRef } from 'react';
import { endpoints } from '@/api/endpoints';
import { getResponseOrFailure } from '@/api/outcome';
import { pathSegment } from '@/api/pathSegment';
import { ApiFailure, getBackendMessage } from '@/api/request/answer';
import { createApi } from '@/api/request/createApi';
import { BACKGROUND_REQUEST } from '@/api/request/interceptors';
import { CHANGES_ANYTIME, movementKey } from '@/app/shared/queryClient';
import type { Transaction } from '@/store/slices/transactions';
import { refreshAll } from '../resources/refresh';
import { getOutcome } from './resultModel';

/** Loads a transaction. Never rejects: the screen reports a failure. */
async function getTransaction(id: string | number) {
  const response = await getResponseOrFailure(async () => {
    const path = `${endpoints.txsUrl}${pathSegment(id)}/`;
    const api = await createApi(BACKGROUND_REQUEST, true);
    const movement = await api.get<Transaction>(path);
    // A successful response without a transaction, such as a notice about maintenance.
    if (!movement?.data?.id) throw new ApiFailure();
    return movement;
  });
  return response instanceof ApiFailure
    ? { status: 'error' as const, data: null, detail: getBackendMessage(response) ?? '', code: '' }
    : { status: 'success' as const, data: response.data, detail: '', code: '' };
}

const movementQuery = (id: string | number) =>
  queryOptions({
    queryKey: movementKey(id),
    queryFn: async () => {
      const { data: transaction } = await getTransaction(id);
      if (!transaction) throw new Error('The movement could not be read');
      return transaction;
    },
    staleTime: 0,
    meta: CHANGES_ANYTIME,
  });

const UNDER_WAY_INTERVAL_MS = 5000;

const untilItsEnd = (query: Query<Transaction, Error, Transaction, string[]>) =>
  getOutcome(query.state.data?.status) === 'underWay' && pollEvery(UNDER_WAY_INTERVAL_MS)(query);

/**
 * Reads the screen's data again when a transaction's status changes, because balances may have changed with
 * it.
 */
function useRefreshOnStatusChange({ id, status }: Partial<Transaction> = {}): void {
  const before = useRef({ id, status });
  useEffect(() => {
    const last = before.current;
    before.current = { id, status };
    if (last.id === id && last.status !== status) refreshAll();
  }, [id, status]);
}

/**
 * Loads a transaction whenever a screen opens it, and again at an interval until it has ended, while the
 * screen is in front. Known data is shown meanwhile. If `loading` is false and `transaction` undefined, it
 * couldn't be loaded.
 */
export function useGetTransaction(id: string | number) {
  const isFocused = useIsFocused();
  const { data, isFetching, refetch } = useQuery({
    ...movementQuery(id),
    refetchInterval: (query) => isFocused && query.state.data !== undefined && untilItsEnd(query),
  });
  useRefreshOnStatusChange(data);
  return { loading: !data && isFetching, transaction: data, retry: () => refetch() };
}

/** Returns the current state of a transaction from a list, loaded at an interval until it has ended. */
export function useLatestTransaction(listed: Transaction): Transaction {
  const { data, isFetchedAfterMount, isError } = useQuery({
    ...movementQuery(listed.id),
    refetchInterval: untilItsEnd,
  });
  const transaction = (isFetchedAfterMount && !isError && data) || listed;
  useRefreshOnStatusChange(transaction);
  return transaction;
}
