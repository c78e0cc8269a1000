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
 * In milliseconds. Data on the visible screen is refreshed more often than that, so it only gets older while
 * the application is in the background or offline.
 */
const MAX_AGE_MS = 60_000;

/** Whether data that was read at `readAt` is recent enough for the customer to agree to it. */
export const isRecent = (readAt: number): boolean => elapsedSince(readAt) < MAX_AGE_MS;

/** Data on a confirmation that can change without the customer: a fee, a network, an account's owner. */
export interface ConfirmationValue<Value> {
  /** Undefined while it is loading, and if it doesn't exist. */
  value: Value | undefined;
  /** Props for `<LoadingOrError>`, which the screen shows if there is no value. */
  loadState: { state: ResourceState; retry: () => unknown; reason?: string };
  /** Returns the current value. Rejects if it can't be read. */
  fetchFresh: () => Promise<Value | undefined>;
  /** The key of the text that tells the customer of a change. */
  changedKey?: string;
  /**
   * What the value belongs to, such as the chosen account. If the customer chooses another one, the new value
   * isn't reported as a change.
   */
  about?: unknown;
  /** The value changes all the time, like a price, so the customer isn't told of each change. */
  isPrice?: boolean;
}

export const isSame = (one: unknown, other: unknown): boolean =>
  JSON.stringify(one) === JSON.stringify(other);

/** Whether the data was read and says that there is no such value. */
const isNone = (state: ResourceState, value: unknown) => state === 'success' && value === undefined;

/**
 * Returns a confirmation value that `pick` takes from the store. `noneText` tells the customer why they can't
 * go on if there is no value.
 */
export function useStoreValue<Value>(
  pick: (state: RootState) => Value | undefined,
  resources: readonly Resource[],
  noneText?: string,
): ConfirmationValue<Value> {
  const { state, retry } = useResources(...resources);
  const value = useSelector((root: RootState) => (state === 'success' ? pick(root) : undefined), isSame);
  return {
    value,
    loadState: isNone(state, value) ? { state: 'error', retry, reason: noneText } : { state, retry },
    fetchFresh: async () => {
      const results = await Promise.all(
        resources.map((resource) => loadIfStale(resource, { maxAgeMs: MAX_AGE_MS })),
      );
      if (results.includes(false)) throw new Error('It could not be read');
      return pick(store.getState());
    },
  };
}

interface Question<Data> {
  queryKey: QueryKey;
  queryFn: () => Promise<Data>;
  staleTime?: number;
  refetchOnReconnect?: boolean;
  meta?: Record<string, unknown>;
  /** Data that the previous screen has already loaded. It is shown until the response arrives. */
  initialData?: Data;
}

/**
 * Returns a confirmation value that is requested for this screen. A response from an earlier visit is never
 * used.
 */
export function useQueryValue<Data, Value>(
  options: Question<Data>,
  pick: (data: Data) => Value | undefined,
  noneText?: (data: Data) => string,
): ConfirmationValue<Value> {
  const client = useQueryClient();
  const queryOptions = { ...options, initialDataUpdatedAt: 0, gcTime: 0 };
  const query = useQuery(queryOptions);
  const { data } = query;
  const value = data === undefined ? undefined : pick(data);
  const state = getQueryState(query);
  const retry = () => query.refetch();
  const reason = data === undefined ? undefined : noneText?.(data);
  return {
    value,
    about: options.queryKey,
    loadState: isNone(state, value) ? { state: 'error', retry, reason } : { state, retry },
    fetchFresh: async () => pick(await client.fetchQuery({ ...queryOptions, staleTime: MAX_AGE_MS })),
  };
}

/**
 * Converts a confirmation value into what a screen shows. If `make` returns undefined, its state is `failed`.
 */
export const mapConfirmationValue = <Value, Shown>(
  source: ConfirmationValue<Value>,
  make: (value: Value) => Shown | undefined,
): ConfirmationValue<Shown> => {
  const show = (value: Value | undefined) => (value === undefined ? undefined : make(value));
  const value = show(source.value);
  const { state, ...rest } = source.loadState;
  return {
    ...source,
    value,
    loadState: { ...rest, state: isNone(state, value) ? 'error' : state },
    fetchFresh: async () => show(await source.fetchFresh()),
  };
};
