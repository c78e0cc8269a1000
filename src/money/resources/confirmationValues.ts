import { type QueryKey, useQuery, useQueryClient } from '@tanstack/react-query';
import { elapsedSince } from '@zelto/core-library';
import { useSelector } from 'react-redux';
import type { RootState } from '@/store/rootReducer';
import { store } from '@/store/store';
import { loadIfStale } from './refresh';
import { getQueryState, type ResourceState } from './resourceState';
import type { Resource } from './resources';
import { useResources } from './useResources';

/**
 * In milliseconds. Resources on the visible screen are refreshed more often than that, so they only get older
 * while the application is in the background or offline.
 */
const MAX_AGE_MS = 60_000;

/** Whether data that was loaded at `loadedAt` is recent enough for the customer to agree to it. */
export const isRecent = (loadedAt: number): boolean => elapsedSince(loadedAt) < MAX_AGE_MS;

/** Data on a confirmation that can change without the customer: a fee, a network, an account's owner. */
export interface ConfirmationValue<Value> {
  /** Undefined while the value is loading, and if there is none. */
  value: Value | undefined;
  /** Props for `<LoadingOrError>`, which the screen shows if there is no value. */
  loadState: { state: ResourceState; retry: () => unknown; reason?: string };
  /** Resolves to the current value. Rejects if the value can't be loaded. */
  fetchFresh: () => Promise<Value | undefined>;
  /** Translation key of the message that tells the customer of a change. */
  changedKey?: string;
  /**
   * What the value belongs to, such as the chosen account. If the customer chooses another one, the new value
   * isn't reported as a change.
   */
  about?: unknown;
  /** Whether the value changes all the time, like a price. The customer isn't told of each change. */
  isPrice?: boolean;
}

export const isDeepEqual = (first: unknown, second: unknown): boolean =>
  JSON.stringify(first) === JSON.stringify(second);

/** Whether the data has loaded, but doesn't contain the value. */
const isMissingInData = (state: ResourceState, value: unknown) => state === 'success' && value === undefined;

/**
 * Returns a confirmation value that `select` takes from the store. If there is no value, `missingText` tells
 * the customer why they can't go on.
 */
export function useStoreValue<Value>(
  select: (state: RootState) => Value | undefined,
  resources: readonly Resource[],
  missingText?: string,
): ConfirmationValue<Value> {
  const { state, retry } = useResources(...resources);
  const value = useSelector(
    (root: RootState) => (state === 'success' ? select(root) : undefined),
    isDeepEqual,
  );
  return {
    value,
    loadState: isMissingInData(state, value)
      ? { state: 'error', retry, reason: missingText }
      : { state, retry },
    fetchFresh: async () => {
      const results = await Promise.all(
        resources.map((resource) => loadIfStale(resource, { maxAgeMs: MAX_AGE_MS })),
      );
      if (results.includes(false)) throw new Error('It could not be read');
      return select(store.getState());
    },
  };
}

interface ValueQueryOptions<Data> {
  queryKey: QueryKey;
  queryFn: () => Promise<Data>;
  staleTime?: number;
  refetchOnReconnect?: boolean;
  meta?: Record<string, unknown>;
  /** Data that the previous screen has already loaded. It is shown until the response arrives. */
  initialData?: Data;
}

/**
 * Returns a confirmation value that `select` takes from the response to a query. The response is discarded once
 * no open screen uses the query. If there is no value, `getMissingText` tells the customer why.
 */
export function useQueryValue<Data, Value>(
  options: ValueQueryOptions<Data>,
  select: (data: Data) => Value | undefined,
  getMissingText?: (data: Data) => string,
): ConfirmationValue<Value> {
  const client = useQueryClient();
  const queryOptions = { ...options, initialDataUpdatedAt: 0, gcTime: 0 };
  const query = useQuery(queryOptions);
  const { data } = query;
  const value = data === undefined ? undefined : select(data);
  const state = getQueryState(query);
  const retry = () => query.refetch();
  const reason = data === undefined ? undefined : getMissingText?.(data);
  return {
    value,
    about: options.queryKey,
    loadState: isMissingInData(state, value) ? { state: 'error', retry, reason } : { state, retry },
    fetchFresh: async () => select(await client.fetchQuery({ ...queryOptions, staleTime: MAX_AGE_MS })),
  };
}

/**
 * Converts a confirmation value into what a screen shows. If `convert` returns undefined, the state is
 * `error`.
 */
export const mapConfirmationValue = <Value, Shown>(
  source: ConfirmationValue<Value>,
  convert: (value: Value) => Shown | undefined,
): ConfirmationValue<Shown> => {
  const convertIfLoaded = (value: Value | undefined) => (value === undefined ? undefined : convert(value));
  const value = convertIfLoaded(source.value);
  const { state, ...loadState } = source.loadState;
  return {
    ...source,
    value,
    loadState: { ...loadState, state: isMissingInData(state, value) ? 'error' : state },
    fetchFresh: async () => convertIfLoaded(await source.fetchFresh()),
  };
};
