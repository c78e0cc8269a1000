import { type QueryKey, useQuery, useQueryClient } from '@tanstack/react-query';
import { since } from '@zelto/core-library';
import { useSelector } from 'react-redux';
import type { RootState } from '@/store/rootReducer';
import { store } from '@/store/store';
import { type ReadingState, stateOfQuery } from './readingState';
import type { Reading } from './readings';
import { readAgain } from './refresh';
import { useReadings } from './useReadings';

/**
 * In milliseconds. Data on the visible screen is read again sooner than that, so it only gets older while the
 * application is in the background or offline.
 */
const LONGEST = 60_000;

/** Whether data that was read at that time is recent enough for the customer to agree to it. */
export const isOfNow = (readAt: number): boolean => since(readAt) < LONGEST;

/** Data on a confirmation that can change without the customer: a fee, a network, an account's owner. */
export interface Fact<Value> {
  /** Undefined until it is known, and if there is none. */
  value: Value | undefined;
  /** Props for `<Missing>`, which the screen shows if there is no value. */
  reading: { state: ReadingState; retry: () => unknown; reason?: string };
  /** Returns the current value. Rejects if it can't be read. */
  readNow: () => Promise<Value | undefined>;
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
const isNone = (state: ReadingState, value: unknown) => state === 'known' && value === undefined;

/**
 * Returns a fact that `pick` takes from the store. `noneText` tells the customer why they can't go on if
 * there is no value.
 */
export function useStoredFact<Value>(
  pick: (state: RootState) => Value | undefined,
  readings: readonly Reading[],
  noneText?: string,
): Fact<Value> {
  const { state, retry } = useReadings(...readings);
  const value = useSelector((root: RootState) => (state === 'known' ? pick(root) : undefined), isSame);
  return {
    value,
    reading: isNone(state, value) ? { state: 'failed', retry, reason: noneText } : { state, retry },
    readNow: async () => {
      const read = await Promise.all(readings.map((reading) => readAgain(reading, { patience: LONGEST })));
      if (read.includes(false)) throw new Error('It could not be read');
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
  /** What the previous screen knew. It is shown until there is a response. */
  initialData?: Data;
}

/** Returns a fact that is requested for this screen. A response from an earlier visit is never used. */
export function useAskedFact<Data, Value>(
  question: Question<Data>,
  pick: (data: Data) => Value | undefined,
  noneText?: (data: Data) => string,
): Fact<Value> {
  const client = useQueryClient();
  const asked = { ...question, initialDataUpdatedAt: 0, gcTime: 0 };
  const query = useQuery(asked);
  const { data } = query;
  const value = data === undefined ? undefined : pick(data);
  const state = stateOfQuery(query);
  const retry = () => query.refetch();
  const reason = data === undefined ? undefined : noneText?.(data);
  return {
    value,
    about: question.queryKey,
    reading: isNone(state, value) ? { state: 'failed', retry, reason } : { state, retry },
    readNow: async () => pick(await client.fetchQuery({ ...asked, staleTime: LONGEST })),
  };
}

/** Converts a fact into what a screen shows. If `make` returns undefined, the fact has failed. */
export const factFrom = <Value, Shown>(
  fact: Fact<Value>,
  make: (value: Value) => Shown | undefined,
): Fact<Shown> => {
  const show = (value: Value | undefined) => (value === undefined ? undefined : make(value));
  const value = show(fact.value);
  const { state, ...reading } = fact.reading;
  return {
    ...fact,
    value,
    reading: { ...reading, state: isNone(state, value) ? 'failed' : state },
    readNow: async () => show(await fact.readNow()),
  };
};
