import { cachedReducers } from '@/store/cachedReducers';
import { store } from '@/store/store';
import type { ApiResponse } from './answer';

interface DatedSlice extends ApiResponse {
  /**
   * False if the last load has failed. `error` isn't enough, because the next load clears it when it starts.
   */
  fetched?: boolean;
  error?: unknown;
  isError?: unknown;
}

/** Returns the store slice that already holds the response to this request, if it is fresh and not empty. */
export function findUnexpiredReducer(constantKey: string): ApiResponse | undefined {
  const cachedReducer = cachedReducers.find((reducer) => reducer.constantKey === constantKey);
  if (!cachedReducer) return undefined;
  const slice: DatedSlice = store.getState()[cachedReducer.reducerName];
  if (!slice.updatedAt || slice.fetched === false || isEmpty(slice.data)) return undefined;
  if (slice.error || slice.isError) return undefined;
  const ageInMinutes = Math.trunc((Date.now() / 1000 - Number(slice.updatedAt)) / 60);
  // A negative age comes from a device clock that was ahead and has been corrected since. The data could
  // otherwise stay fresh for years.
  const isFresh = ageInMinutes >= 0 && ageInMinutes <= cachedReducer.expirationMinutes;
  return isFresh ? slice : undefined;
}

/** Whether there is no data, or only an empty list. A paginated list is one level deeper, in `data.data`. */
function isEmpty(data: unknown): boolean {
  if (data === undefined || data === null || data === '') return true;
  const paginatedList = (data as { data?: unknown }).data;
  return [data, paginatedList].some((list) => Array.isArray(list) && list.length === 0);
}
