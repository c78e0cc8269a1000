import { postTransaction } from '@/api/actions/transactionsActions';
import { endpoints } from '@/api/endpoints';
import { orFailure } from '@/api/outcome';
import { ApiFailure, listOf } from '@/api/request/answer';
import { createApi } from '@/api/request/createApi';
import { QUIET_REQUEST } from '@/api/request/interceptors';
import type { Transaction } from '@/store/slices/transactions';
import { unlessRefused } from './resultModel';

interface TransactionsPage {
  data: Transaction[];
  /** `next` is the address of the next page, empty on the last. */
  _pagination: { next?: string | null } | null;
}

type TransactionsOutcome =
  | { status: 'success'; data: TransactionsPage; detail: '' }
  | { status: 'error'; data: null; detail: ApiFailure };

/** A page by its whole address, as `next` of another page gives it. Never rejects. */
export async function getTransactionsByPagination(url: string): Promise<TransactionsOutcome> {
  const answer = await orFailure(async () => {
    // The lists tell a failure in their own place.
    const api = await createApi(QUIET_REQUEST, true);
    const page = await api.get<TransactionsPage>(url);
    if (page) listOf(page.data?.data);
    return page;
  });
  return answer instanceof ApiFailure
    ? { status: 'error', data: null, detail: answer }
    : { status: 'success', data: answer.data, detail: '' };
}

/** The customer's movements for one screen, the newest first; `transactionsActions` has the action of this name, whose list the store keeps: `limit`, `offset`, `currency`, `fiat`, `txn_type`. */
export const getTransactions = (query: Record<string, string>): Promise<TransactionsOutcome> =>
  getTransactionsByPagination(`${endpoints.txsUrl}?${new URLSearchParams(query)}`);

/** `postTransaction` for whoever is led on to another place than the movement's own result. */
export async function postUnlessRefused(...movement: Parameters<typeof postTransaction>) {
  const answer = await postTransaction(...movement);
  if (answer) unlessRefused(answer.data);
  return answer;
}
