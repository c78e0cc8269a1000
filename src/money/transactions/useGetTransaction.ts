import { queryOptions, useQuery } from '@tanstack/react-query';
import { askEvery } from '@zelto/norvela';
import { useEffect } from 'react';
import { endpoints } from '@/api/endpoints';
import { orFailure } from '@/api/outcome';
import { pathSegment } from '@/api/pathSegment';
import { ApiFailure, failureText } from '@/api/request/answer';
import { createApi } from '@/api/request/createApi';
import { QUIET_REQUEST } from '@/api/request/interceptors';
import { FOLLOWS_NEWS, movementKey, refreshQueries } from '@/app/shared/queryClient';
import type { Transaction } from '@/store/slices/transactions';
import { getOutcome } from './resultModel';

/** One movement. Never rejects; telling a failure is up to the screen. */
async function getTransaction(id: string | number) {
  const answer = await orFailure(async () => {
    const path = `${endpoints.txsUrl}${pathSegment(id)}/`;
    const api = await createApi(QUIET_REQUEST, true);
    const movement = await api.get<Transaction>(path);
    // A success without a movement in it: a notice about maintenance, for example.
    if (!movement?.data?.id) throw new ApiFailure();
    return movement;
  });
  return answer instanceof ApiFailure
    ? { status: 'error' as const, data: null, detail: failureText(answer) ?? '', code: '' }
    : { status: 'success' as const, data: answer.data, detail: '', code: '' };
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
    meta: FOLLOWS_NEWS,
  });

/**
 * A movement, read whenever a screen opens it; what is known of it shows meanwhile. Neither loading nor there means that
 * it couldn't be read.
 */
export function useGetTransaction(id: string | number) {
  const { data, isFetching, refetch } = useQuery(movementQuery(id));
  return { loading: !data && isFetching, transaction: data, retry: () => refetch() };
}

const UNDER_WAY_INTERVAL_MS = 5000;

/** A movement of a list as it stands by now, followed to its end. */
export function useFollowedTransaction(listed: Transaction): Transaction {
  const { data, isFetchedAfterMount, isError } = useQuery({
    ...movementQuery(listed.id),
    refetchInterval: (query) =>
      getOutcome(query.state.data?.status) === 'underWay' && askEvery(UNDER_WAY_INTERVAL_MS)(query),
  });
  const transaction = (isFetchedAfterMount && !isError && data) || listed;
  const isListOld = transaction.status !== listed.status;
  useEffect(() => {
    if (isListOld) refreshQueries();
  }, [isListOld]);
  return transaction;
}
