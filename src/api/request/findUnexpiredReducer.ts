import { cachedReducers } from '@/store/cachedReducers';
import { store } from '@/store/store';
import type { ApiAnswer } from './answer';

interface DatedSlice extends ApiAnswer {
  /** False since the last load has failed; the next one has taken back its `error` already. */
  fetched?: boolean;
  error?: unknown;
  isError?: unknown;
}

/** The slice that holds the answer of this request already, if it is fresh and holds anything. */
export function findUnexpiredReducer(constantKey: string): ApiAnswer | undefined {
  const row = cachedReducers.find((candidate) => candidate.constantKey === constantKey);
  if (!row) return undefined;
  const slice: DatedSlice = store.getState()[row.reducerName];
  if (!slice.updatedAt || slice.fetched === false || isEmpty(slice.data)) return undefined;
  if (slice.error || slice.isError) return undefined;
  const minutes = Math.trunc((Date.now() / 1000 - Number(slice.updatedAt)) / 60);
  // An answer from the future was dated by a clock that has been set right since: it could stay fresh for years.
  return minutes >= 0 && minutes <= row.expirationMinutes ? slice : undefined;
}

/** A list may also lie one level deeper, beside its page marks. */
function isEmpty(data: unknown): boolean {
  if (data === undefined || data === null || data === '') return true;
  const inner = (data as { data?: unknown }).data;
  return [data, inner].some((list) => Array.isArray(list) && list.length === 0);
}
