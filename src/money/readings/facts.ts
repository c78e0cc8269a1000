import { type QueryKey, useQuery, useQueryClient } from '@tanstack/react-query';
import { since } from '@zelto/core-library';
import { useSelector } from 'react-redux';
import type { RootState } from '@/store/rootReducer';
import { store } from '@/store/store';
import { type ReadingState, stateOfQuery } from './readingState';
import type { Reading } from './readings';
import { readAgain } from './refresh';
import { useReadings } from './useReadings';

/** Milliseconds. What is in front is read again sooner, so only a pause or a lost connection leaves anything older. */
const LONGEST = 60_000;

/** Whether somebody can still agree to what was read at that time. */
export const isOfNow = (readAt: number): boolean => since(readAt) < LONGEST;

/** Something that a confirmation says and that others can change: a fee, a network, whose account it is. */
export interface Fact<Value> {
  /** Nothing while it isn't known, or where there is none. */
  value: Value | undefined;
  /** For `<Missing>`. */
  reading: { state: ReadingState; retry: () => unknown; reason?: string };
  /** The same as it is now. Rejects when nobody can say. */
  readNow: () => Promise<Value | undefined>;
  /** What the customer is told when it has become another. */
  changedKey?: string;
  /** What it was asked for: whoever chooses something else is told of no change. */
  about?: unknown;
  /** It moves by itself, and nobody is told of each move. */
  isPrice?: boolean;
}

export const isSame = (one: unknown, other: unknown): boolean =>
  JSON.stringify(one) === JSON.stringify(other);

/** What was read may say that there is none. */
const isNone = (state: ReadingState, value: unknown) => state === 'known' && value === undefined;

/** What a screen picks from the store. `noneText` tells why it can't go on where there is none. */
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
  /** What the screen before knew: it stands there until there is an answer. */
  initialData?: Data;
}

/** The same of what is asked for this screen. Nobody begins with the answer of an earlier visit. */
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

/** What a screen makes of a fact. One that it can make nothing of has failed. */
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
