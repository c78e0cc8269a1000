import { useQuery } from '@tanstack/react-query';
import { useEffect, useRef } from 'react';
import { endpoints } from '@/api/endpoints';
import { getResponseOrFailure } from '@/api/outcome';
import { pathSegment } from '@/api/pathSegment';
import { ApiFailure, getBackendMessage, UnusableResponse } from '@/api/request/answer';
import { createApi } from '@/api/request/createApi';
import { BACKGROUND_REQUEST } from '@/api/request/interceptors';
import { CHANGES_ANYTIME, CHANGES_WHEN_SETTLED, getMovementQueryKey } from '@/app/shared/queryClient';
import type { Transaction } from '@/store/slices/transactions';
import { refreshAll } from '../resources/refresh';

/** Loads a transaction. Never rejects: the screen reports a failure. */
async function getTransaction(id: string | number) {
  const response = await getResponseOrFailure(async () => {
    const path = `${endpoints.txsUrl}${pathSegment(id)}/`;
    const api = await createApi(BACKGROUND_REQUEST, true);
    const movementResponse = await api.get<Transaction>(path);
    // A successful response may lack the transaction, for example during maintenance.
    if (!movementResponse?.data?.id) throw new UnusableResponse('a transaction');
    return movementResponse;
  });
  return response instanceof ApiFailure
    ? { status: 'error' as const, data: null, detail: getBackendMessage(response) ?? '', code: '' }
    : { status: 'success' as const, data: response.data, detail: '', code: '' };
}

/** Refreshes the screen's data when a transaction's status changes, because balances may have changed too. */
function useRefreshOnStatusChange({ id, status }: Partial<Transaction> = {}): void {
  const lastTransaction = useRef({ id, status });
  useEffect(() => {
    const previous = lastTransaction.current;
    lastTransaction.current = { id, status };
    if (previous.id === id && previous.status !== status) refreshAll();
  }, [id, status]);
}

/**
 * Loads a transaction whenever a screen opens it. Cached data is shown meanwhile. If `loading` is false and
 * `transaction` undefined, the transaction couldn't be loaded.
 */
export function useGetTransaction(id: string | number) {
  const { data, isFetching, refetch } = useQuery({
    queryKey: getMovementQueryKey(id),
    queryFn: async () => {
      const { data: transaction } = await getTransaction(id);
      if (!transaction) throw new Error('The movement could not be read');
      return transaction;
    },
    staleTime: 0,
    meta: { ...CHANGES_ANYTIME, ...CHANGES_WHEN_SETTLED },
  });
  useRefreshOnStatusChange(data);
  return { loading: !data && isFetching, transaction: data, retry: () => refetch() };
}
