import { store } from '@/store/store';
import type { ApiAnswer } from './answer';

interface CachedReducer {
  constantKey: string;
  reducerName: string;
  expirationMinutes: number;
}

/** The requests that a fresh slice answers in place of the back end. */
export const cachedReducers: readonly CachedReducer[] = [
  { constantKey: 'GET_ACCOUNT_REQUEST', reducerName: 'account', expirationMinutes: 360 },
  { constantKey: 'REQUEST_GET_USER', reducerName: 'user', expirationMinutes: 360 },
  { constantKey: 'CURRENCIES_REQUEST', reducerName: 'currencies', expirationMinutes: 60 },
  { constantKey: 'PAIRS_REQUEST', reducerName: 'pairs', expirationMinutes: 360 },
  { constantKey: 'GET_TRANSACTIONS', reducerName: 'transactions', expirationMinutes: 60 },
  { constantKey: 'REQUEST_GET_COUNTRIES', reducerName: 'countries', expirationMinutes: 720 },
  { constantKey: 'GET_TRANSLATES_REQUESTS', reducerName: 'translates', expirationMinutes: 1 },
];

interface DatedSlice extends ApiAnswer {
  error?: unknown;
  isError?: unknown;
}

/** The slice that holds the answer of this request already, if it is fresh and holds anything. */
export function findUnexpiredReducer(
  constantKey: string,
  table: readonly CachedReducer[] = [],
): ApiAnswer | undefined {
  const row = table.find((candidate) => candidate.constantKey === constantKey);
  if (!row) return undefined;
  const slice = (store.getState() as unknown as Record<string, DatedSlice>)[row.reducerName];
  if (!slice?.updatedAt || slice.error || slice.isError || isEmpty(slice.data)) return undefined;
  const minutes = Math.trunc((Date.now() / 1000 - Number(slice.updatedAt)) / 60);
  return minutes <= row.expirationMinutes ? slice : undefined;
}

/** A list may also lie one level deeper, beside its page marks. */
function isEmpty(data: unknown): boolean {
  if (data === undefined || data === null || data === '') return true;
  const inner = (data as { data?: unknown }).data;
  return [data, inner].some((list) => Array.isArray(list) && list.length === 0);
}
