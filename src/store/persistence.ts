import type { Store } from '@reduxjs/toolkit';
import type { KeyValueStore } from '@/platform/keyValueStore';
import { decryptText, encryptText } from '@/platform/passphraseCipher';
import { hasShapeOf, isRecord } from './shape';

/** Which part of a slice is kept across restarts, and how it is stored. */
export type PersistedRecord<RootState> = {
  [Slice in keyof RootState]: RecordOf<RootState, Slice>;
}[keyof RootState];

interface RecordOf<RootState, Slice extends keyof RootState> {
  slice: Slice;
  storage: KeyValueStore;
  /**
   * Name of the record in its storage key. By default the slice's name. If a slice has several records, only
   * one of them can use the default.
   */
  key?: string;
  /** The fields to store. By default the whole slice is stored. */
  fields?: readonly (keyof RootState[Slice])[];
  /** Encrypts the text under this passphrase before it reaches the storage. */
  passphrase?: string;
  /** Replaces values that must not be stored as they are, such as the PIN. */
  beforeWrite?: (fields: Partial<RootState[Slice]>) => Partial<RootState[Slice]>;
}

interface RestoreOutcome {
  /** Storage keys of the records that were there but couldn't be read; their slices start afresh. */
  damaged: string[];
}

const STATE_RESTORED = 'STATE_RESTORED';

/**
 * Returns the storage key of a record. It contains "persist", because a logout removes most other keys from
 * plain storage.
 */
const storageKey = (record: { key?: string; slice: PropertyKey }) =>
  `persist:${record.key ?? String(record.slice)}`;

/** Milliseconds until a write that the storage has refused is tried again. */
const RETRY_AFTER = 5_000;

/** Flags of a request in progress. They are restored as false, because no response comes after a restart. */
const IN_FLIGHT = ['isLoading', 'fetching', 'createIsLoading', 'isLoadingTxn'];

const hasRequestInFlight = (fields: object) =>
  IN_FLIGHT.some((flag) => (fields as Record<string, unknown>)[flag] === true);

function withoutRequestsInFlight(fields: Record<string, unknown>): Record<string, unknown> {
  const settled = { ...fields };
  for (const [name, value] of Object.entries(fields)) {
    if (IN_FLIGHT.includes(name)) settled[name] = false;
    else if (name === 'avatar' && value) {
      settled[name] = withoutRequestsInFlight(value as Record<string, unknown>);
    }
  }
  return settled;
}

/**
 * Returns the stored fields: an empty record if nothing was stored, null if the text can't be decrypted or
 * parsed, undefined while the storage is locked.
 */
async function read<RootState>(
  record: PersistedRecord<RootState>,
): Promise<Record<string, unknown> | null | undefined> {
  const stored = await record.storage.getItem(storageKey(record)).catch(() => undefined);
  if (stored === undefined) return undefined;
  if (stored === null) return {};
  try {
    const parsed: unknown = JSON.parse(
      record.passphrase ? (decryptText(stored, record.passphrase) ?? '') : stored,
    );
    return isRecord(parsed) ? withoutRequestsInFlight(parsed) : null;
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
 * Restores the records into the store with one action. After that, writes a record whenever its fields have
 * changed. The writes of a record run one after another, and the last one always stores the newest state.
 */
export function persistStore<RootState extends object>(
  store: Store<RootState>,
  records: readonly PersistedRecord<RootState>[],
) {
  /**
   * The field values that each record was last written with. A record without an entry is written at the next
   * opportunity.
   */
  const written = new Map<PersistedRecord<RootState>, unknown[]>();
  const writing = new Map<PersistedRecord<RootState>, Promise<void>>();
  let isRetryScheduled = false;

  const pickFields = (record: PersistedRecord<RootState>) =>
    pick(store.getState()[record.slice] as object, record.fields as never) as Partial<
      RootState[keyof RootState]
    >;

  const write = async (record: PersistedRecord<RootState>) => {
    const fields = pickFields(record);
    const text = JSON.stringify(record.beforeWrite ? record.beforeWrite(fields) : fields);
    const stored = record.passphrase ? encryptText(text, record.passphrase) : text;
    await record.storage.setItem(storageKey(record), stored);
  };

  const writeChanged = ({ unfinishedToo = false } = {}) => {
    for (const record of records) {
      const fields = pickFields(record);
      // The response will change the slice again. Waiting for it avoids encrypting a large record twice.
      if (!unfinishedToo && hasRequestInFlight(fields)) continue;
      const values = Object.values(fields);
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
    // The state may have changed while the storage was writing.
    while (values !== written.get(record)) {
      values = written.get(record);
      try {
        await write(record);
      } catch {
        // If the storage is full or locked, the application keeps running. The write is retried, because the
        // storage may still hold another customer's data.
        written.delete(record);
        if (!isRetryScheduled) setTimeout(tryAgain, RETRY_AFTER);
        isRetryScheduled = true;
        break;
      }
    }
    writing.delete(record);
  };

  const tryAgain = () => {
    isRetryScheduled = false;
    writeChanged();
  };

  const flush = async () => {
    writeChanged({ unfinishedToo: true });
    await Promise.all(writing.values());
  };

  const restore = async (): Promise<RestoreOutcome> => {
    const restored: Partial<Record<keyof RootState, object>> = {};
    const stored = await Promise.all(records.map((record) => read(record)));
    const validFields = stored.map((fields, index) => {
      const initial = store.getState()[(records[index] as PersistedRecord<RootState>).slice];
      return hasShapeOf(initial, { ...initial, ...fields }) ? fields : null;
    });
    records.forEach((record, index) => {
      restored[record.slice] = { ...restored[record.slice], ...validFields[index] };
    });
    store.dispatch({ type: STATE_RESTORED, payload: restored });
    records.forEach((record, index) => {
      // An unreadable record gets no entry, so that it is overwritten: otherwise every start would report it
      // as damaged. A record in a locked storage is left alone, because it may be readable at the next start.
      if (validFields[index] !== null) written.set(record, Object.values(pickFields(record)));
    });
    store.subscribe(() => writeChanged());
    return { damaged: records.filter((_, index) => !validFields[index]).map(storageKey) };
  };

  return {
    restored: restore(),
    /** Writes all changes. Resolves once the storage has stored or refused each of them. */
    flush,
    /**
     * Like `flush`, but writes every record: another browser tab may have overwritten those that haven't
     * changed here.
     */
    writeAll: () => {
      written.clear();
      return flush();
    },
    /** Reads the fields of a slice from the storage, where another browser tab may have changed them. */
    readStored: async <Slice extends keyof RootState>(slice: Slice): Promise<Partial<RootState[Slice]>> => {
      const storedFields = await Promise.all(records.filter((record) => record.slice === slice).map(read));
      return Object.assign({}, ...storedFields);
    },
  };
}

/**
 * Wraps the root reducer so that restored fields are merged into the slices' initial state. Every other
 * action goes to `reducer`.
 */
export function withRestoredState<
  RootState extends object,
  Action extends { type: string; payload?: unknown },
>(reducer: (state: RootState | undefined, action: Action) => RootState) {
  return (state: RootState | undefined, action: Action): RootState => {
    if (!state || action.type !== STATE_RESTORED) return reducer(state, action);
    const next = { ...state };
    for (const [slice, fields] of Object.entries(action.payload as Record<string, object>)) {
      const key = slice as keyof RootState;
      next[key] = { ...next[key], ...fields };
    }
    return next;
  };
}
