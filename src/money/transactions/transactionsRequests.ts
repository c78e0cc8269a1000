import { postTransaction } from '@/api/actions/transactionsActions';
import { endpoints } from '@/api/endpoints';
import { getResponseOrFailure } from '@/api/outcome';
import { ApiFailure, UnusableResponse } from '@/api/request/answer';
import { createApi } from '@/api/request/createApi';
import { BACKGROUND_REQUEST } from '@/api/request/interceptors';
import type { Transaction } from '@/store/slices/transactions';
import { throwIfRefused } from './resultModel';

interface TransactionsPage {
  data: Transaction[];
  /** `next` is the URL of the next page, empty on the last one. */
  _pagination: { next?: string | null } | null;
}

type TransactionsOutcome =
  | { status: 'success'; data: TransactionsPage; detail: '' }
  | { status: 'error'; data: null; detail: ApiFailure };

/** Loads a page of transactions by its full URL, as in `next` of another page. Never rejects. */
export async function getTransactionsByPagination(url: string): Promise<TransactionsOutcome> {
  const response = await getResponseOrFailure(async () => {
    // The lists show a failure themselves.
    const api = await createApi(BACKGROUND_REQUEST, true);
    const pageResponse = await api.get<TransactionsPage>(url);
    if (pageResponse && !Array.isArray(pageResponse.data?.data)) throw new UnusableResponse('transactions');
    return pageResponse;
  });
  return response instanceof ApiFailure
    ? { status: 'error', data: null, detail: response }
    : { status: 'success', data: response.data, detail: '' };
}

/**
 * Loads the customer's transactions for one screen, the newest first. `query` can have `limit`, `offset`,
 * `currency`, `fiat` and `txn_type`. For the list in the store, use the action of the same name in
 * `transactionsActions`.
 */
export const getTransactions = (query: Record<string, string>): Promise<TransactionsOutcome> =>
  getTransactionsByPagination(`${endpoints.txsUrl}?${new URLSearchParams(query)}`);

/**
 * Like `postTransaction`, but throws if the exchange has refused the transaction at once. For flows that have
 * no result screen for a refused transaction.
 */
export async function postTransactionOrThrow(...movement: Parameters<typeof postTransaction>) {
  const response = await postTransaction(...movement);
  if (response) throwIfRefused(response.data);
  return response;
}
