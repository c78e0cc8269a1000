import type { RootState } from '@/store/rootReducer';
import { store } from '@/store/store';
import type { ApiAnswer } from './answer';

export interface CachedReducer {
  constantKey: string;
  reducerName: keyof RootState;
  expirationMinutes: number;
}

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
  const slice = store.getState()[row.reducerName] as unknown as DatedSlice;
  if (!slice.updatedAt || slice.error || slice.isError || isEmpty(slice.data)) return undefined;
  const minutes = Math.trunc((Date.now() / 1000 - Number(slice.updatedAt)) / 60);
  return minutes <= row.expirationMinutes ? slice : undefined;
}

/** A list may also lie one level deeper, beside its page marks. */
function isEmpty(data: unknown): boolean {
  if (data === undefined || data === null || data === '') return true;
  const inner = (data as { data?: unknown }).data;
  return [data, inner].some((list) => Array.isArray(list) && list.length === 0);
}
