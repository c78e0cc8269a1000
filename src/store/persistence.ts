import type { Store } from '@reduxjs/toolkit';
import type { KeyValueStore } from '@/platform/keyValueStore';
import { decryptText, encryptText } from '@/platform/passphraseCipher';
import { hasShapeOf, isRecord } from './shape';

/** What survives a restart of one slice. */
export type PersistedRecord<RootState> = {
  [Slice in keyof RootState]: RecordOf<RootState, Slice>;
}[keyof RootState];

interface RecordOf<RootState, Slice extends keyof RootState> {
  slice: Slice;
  storage: KeyValueStore;
  /** The record's storage key; the slice's name unless another record of the slice has it. */
  key?: string;
  /** The fields kept; the whole slice when absent. */
  fields?: readonly (keyof RootState[Slice])[];
  /** Encrypts the text under this passphrase before it reaches the storage. */
  passphrase?: string;
  /** Stands in for what must not be written as it is. */
  beforeWrite?: (kept: Partial<RootState[Slice]>) => Partial<RootState[Slice]>;
}

interface RestoreOutcome {
  /** Storage keys of the records that were there but couldn't be read; their slices start afresh. */
  damaged: string[];
}

const STATE_RESTORED = 'STATE_RESTORED';

/** Logout leaves every plain key alone that contains "persist". */
const storageKey = (record: { key?: string; slice: PropertyKey }) =>
  `persist:${record.key ?? String(record.slice)}`;

/** Milliseconds until a write that the storage has refused is tried again. */
const RETRY_AFTER = 5_000;

/** A request that was under way when the process ended has no answer any more. */
const IN_FLIGHT = ['isLoading', 'fetching', 'createIsLoading', 'isLoadingTxn'];

const hasRequestInFlight = (kept: object) =>
  IN_FLIGHT.some((flag) => (kept as Record<string, unknown>)[flag] === true);

function withoutRequestsInFlight(kept: Record<string, unknown>): Record<string, unknown> {
  const settled = { ...kept };
  for (const [name, value] of Object.entries(kept)) {
    if (IN_FLIGHT.includes(name)) settled[name] = false;
    else if (name === 'avatar' && value) {
      settled[name] = withoutRequestsInFlight(value as Record<string, unknown>);
    }
  }
  return settled;
}

/** An empty record for one that was never stored, null for one that makes no sense, nothing while the storage is locked. */
async function read<RootState>(
  record: PersistedRecord<RootState>,
): Promise<Record<string, unknown> | null | undefined> {
  const stored = await record.storage.getItem(storageKey(record)).catch(() => undefined);
  if (stored === undefined) return undefined;
  if (stored === null) return {};
  try {
    const kept: unknown = JSON.parse(
      record.passphrase ? (decryptText(stored, record.passphrase) ?? '') : stored,
    );
    return isRecord(kept) ? withoutRequestsInFlight(kept) : null;
  } catch {
    return null;
  }
}

function pick<Slice extends object>(
  state: Slice,
  fields: readonly (keyof Slice)[] | undefined,
): Partial<Slice> {
  return fields
    ? (Object.fromEntries(fields.map((field) => [field, state[field]])) as Partial<Slice>)
    : state;
}

/**
 * Restores the records into the store with one action, then writes a record again whenever what it keeps has
 * changed. Writes run one after another for each record, and the last state always wins.
 */
export function persistStore<RootState extends object>(
  store: Store<RootState>,
  records: readonly PersistedRecord<RootState>[],
) {
  /** Without an entry here a record is written at the next opportunity. */
  const written = new Map<PersistedRecord<RootState>, unknown[]>();
  const writing = new Map<PersistedRecord<RootState>, Promise<void>>();
  let triesAgain = false;

  const keptOf = (record: PersistedRecord<RootState>) =>
    pick(store.getState()[record.slice] as object, record.fields as never) as Partial<
      RootState[keyof RootState]
    >;

  const write = async (record: PersistedRecord<RootState>) => {
    const kept = keptOf(record);
    const text = JSON.stringify(record.beforeWrite ? record.beforeWrite(kept) : kept);
    const stored = record.passphrase ? encryptText(text, record.passphrase) : text;
    await record.storage.setItem(storageKey(record), stored);
  };

  const writeChanged = ({ unfinishedToo = false } = {}) => {
    for (const record of records) {
      const kept = keptOf(record);
      // Its answer is about to change the slice again: a large record is encrypted once, not twice.
      if (!unfinishedToo && hasRequestInFlight(kept)) continue;
      const values = Object.values(kept);
      const before = written.get(record);
      if (
        before?.length === values.length &&
        values.every((value, index) => Object.is(value, before[index]))
      ) {
        continue;
      }
      written.set(record, values);
      if (writing.has(record)) continue;
      writing.set(record, writeUntilSettled(record));
    }
  };

  const writeUntilSettled = async (record: PersistedRecord<RootState>) => {
    let values: unknown[] | undefined;
    // The state may have moved on while the storage was busy.
    while (values !== written.get(record)) {
      values = written.get(record);
      try {
        await write(record);
      } catch {
        // A full or locked storage never stops the running application, but what lies there may be somebody else's.
        written.delete(record);
        if (!triesAgain) setTimeout(tryAgain, RETRY_AFTER);
        triesAgain = true;
        break;
      }
    }
    writing.delete(record);
  };

  const tryAgain = () => {
    triesAgain = false;
    writeChanged();
  };

  const flush = async () => {
    writeChanged({ unfinishedToo: true });
    await Promise.all(writing.values());
  };

  const restore = async (): Promise<RestoreOutcome> => {
    const restored: Partial<Record<keyof RootState, object>> = {};
    const stored = await Promise.all(records.map((record) => read(record)));
    const kept = stored.map((fields, index) => {
      const initial = store.getState()[(records[index] as PersistedRecord<RootState>).slice];
      return hasShapeOf(initial, { ...initial, ...fields }) ? fields : null;
    });
    records.forEach((record, index) => {
      restored[record.slice] = { ...restored[record.slice], ...kept[index] };
    });
    store.dispatch({ type: STATE_RESTORED, payload: restored });
    records.forEach((record, index) => {
      // What makes no sense is written over, else every start would tell of it. What is locked may open at the next one.
      if (kept[index] !== null) written.set(record, Object.values(keptOf(record)));
    });
    store.subscribe(() => writeChanged());
    return { damaged: records.filter((_, index) => !kept[index]).map(storageKey) };
  };

  return {
    restored: restore(),
    /** Resolves when everything that has changed so far lies in the storage, or was refused by it. */
    flush,
    /** The same for every record: another tab of the browser may have written those that haven't changed here. */
    writeAll: () => {
      written.clear();
      return flush();
    },
    /** What the storage holds of a slice by now. */
    readStored: async <Slice extends keyof RootState>(slice: Slice): Promise<Partial<RootState[Slice]>> => {
      const kept = await Promise.all(records.filter((record) => record.slice === slice).map(read));
      return Object.assign({}, ...kept);
    },
  };
}

/** Puts the restored fields over the slices' initial state; every other action goes to the slices. */
export function restoring<RootState extends object, Action extends { type: string; payload?: unknown }>(
  reducer: (state: RootState | undefined, action: Action) => RootState,
) {
  return (state: RootState | undefined, action: Action): RootState => {
    if (!state || action.type !== STATE_RESTORED) return reducer(state, action);
    const next = { ...state };
    for (const [slice, kept] of Object.entries(action.payload as Record<string, object>)) {
      const key = slice as keyof RootState;
      next[key] = { ...next[key], ...kept };
    }
    return next;
  };
}
