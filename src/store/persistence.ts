import type { Store } from '@reduxjs/toolkit';
import type { KeyValueStore } from '@/platform/keyValueStore';
import { decryptText, encryptText } from '@/platform/passphraseCipher';
import { addMissingFields, hasShapeOf, isRecord } from './shape';

/** Which part of a slice is kept across restarts, and how it is stored. */
export type PersistedRecord<RootState> = {
  [Slice in keyof RootState]: SliceRecord<RootState, Slice>;
}[keyof RootState];

interface SliceRecord<RootState, Slice extends keyof RootState> {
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
  /** Storage keys of the records that couldn't be read. Their slices start from the initial state. */
  damagedKeys: string[];
}

const STATE_RESTORED = 'STATE_RESTORED';

/**
 * Returns the storage key of a record. It contains "persist", because a logout removes most other keys from
 * plain storage.
 */
const getStorageKey = (record: { key?: string; slice: PropertyKey }) =>
  `persist:${record.key ?? String(record.slice)}`;

/** How long to wait before a write that the storage has refused is tried again. */
const WRITE_RETRY_MS = 5_000;

/** Flags of a request in progress. They are restored as false, because no response comes after a restart. */
const LOADING_FLAGS = ['isLoading', 'fetching', 'createIsLoading', 'isLoadingTxn'];

const hasRequestInFlight = (fields: Record<string, unknown>) =>
  LOADING_FLAGS.some((flag) => fields[flag] === true);

function withoutRequestsInFlight(fields: Record<string, unknown>): Record<string, unknown> {
  const settledFields = { ...fields };
  for (const name of Object.keys(fields)) {
    if (LOADING_FLAGS.includes(name)) settledFields[name] = false;
  }
  // The slice `user` keeps the upload of the avatar in a record with a loading flag of its own.
  if (fields.avatar) {
    settledFields.avatar = withoutRequestsInFlight(fields.avatar as Record<string, unknown>);
  }
  return settledFields;
}

interface StoredRecord {
  /** The stored fields. Empty if nothing was stored or the record couldn't be read. */
  fields: Record<string, unknown>;
  /** Set if the record couldn't be read: its text is damaged, or the storage is locked at the moment. */
  failure?: 'damaged' | 'locked';
}

async function readRecord<RootState>(record: PersistedRecord<RootState>): Promise<StoredRecord> {
  const text = await record.storage.getItem(getStorageKey(record)).catch(() => undefined);
  if (text === undefined) return { fields: {}, failure: 'locked' };
  if (text === null) return { fields: {} };
  try {
    const json = record.passphrase ? (decryptText(text, record.passphrase) ?? '') : text;
    const fields: unknown = JSON.parse(json);
    if (isRecord(fields)) return { fields: withoutRequestsInFlight(fields) };
  } catch {
    // The text isn't JSON, for example because it was encrypted with another passphrase.
  }
  return { fields: {}, failure: 'damaged' };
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
  const writtenValues = new Map<PersistedRecord<RootState>, unknown[]>();
  const pendingWrites = new Map<PersistedRecord<RootState>, Promise<void>>();
  let isRetryScheduled = false;

  /** Returns the part of the current state that a record stores. */
  const selectFields = (record: PersistedRecord<RootState>) => {
    const slice = store.getState()[record.slice] as Record<string, unknown>;
    const names = record.fields as readonly string[] | undefined;
    return names ? Object.fromEntries(names.map((name) => [name, slice[name]])) : slice;
  };

  const write = async (record: PersistedRecord<RootState>) => {
    const fields = selectFields(record) as Partial<RootState[keyof RootState]>;
    const json = JSON.stringify(record.beforeWrite ? record.beforeWrite(fields) : fields);
    const text = record.passphrase ? encryptText(json, record.passphrase) : json;
    await record.storage.setItem(getStorageKey(record), text);
  };

  const writeUntilUnchanged = async (record: PersistedRecord<RootState>) => {
    try {
      let values: unknown[] | undefined;
      do {
        values = writtenValues.get(record);
        await write(record);
        // The state may have changed while the storage was writing.
      } while (values !== writtenValues.get(record));
    } catch {
      // If the storage is full or locked, the application keeps running. The write is retried, because the
      // storage may still hold another customer's data.
      writtenValues.delete(record);
      scheduleRetry();
    }
    pendingWrites.delete(record);
  };

  const scheduleRetry = () => {
    if (isRetryScheduled) return;
    isRetryScheduled = true;
    setTimeout(() => {
      isRetryScheduled = false;
      writeChanged();
    }, WRITE_RETRY_MS);
  };

  const writeChanged = ({ includeLoading = false } = {}) => {
    for (const record of records) {
      const fields = selectFields(record);
      // The response will change the slice again. Waiting for it avoids encrypting a large record twice.
      if (hasRequestInFlight(fields) && !includeLoading) continue;

      const values = Object.values(fields);
      if (hasSameValues(values, writtenValues.get(record))) continue;
      writtenValues.set(record, values);
      // A write in progress notices the new values and writes them too.
      if (!pendingWrites.has(record)) pendingWrites.set(record, writeUntilUnchanged(record));
    }
  };

  const flush = async () => {
    writeChanged({ includeLoading: true });
    await Promise.all(pendingWrites.values());
  };

  const restore = async (): Promise<RestoreOutcome> => {
    const storedRecords = await Promise.all(records.map((record) => readRecord(record)));
    const restoredRecords = records.map((record, index) => {
      const stored = storedRecords[index] as StoredRecord;
      const initialSlice = store.getState()[record.slice];
      const slice = addMissingFields(initialSlice, { ...initialSlice, ...stored.fields });
      if (!hasShapeOf(initialSlice, slice)) return { record, fields: {}, failure: 'damaged' };
      const fields = Object.keys(stored.fields).map((name) => [name, slice[name as keyof typeof slice]]);
      return { record, failure: stored.failure, fields: Object.fromEntries(fields) };
    });

    const restoredState: Partial<Record<keyof RootState, object>> = {};
    for (const { record, fields } of restoredRecords) {
      restoredState[record.slice] = { ...restoredState[record.slice], ...fields };
    }
    store.dispatch({ type: STATE_RESTORED, payload: restoredState });

    for (const { record, failure } of restoredRecords) {
      // A damaged record gets no entry, so that it is overwritten. A record in a locked storage is left alone,
      // because it may be readable at the next start.
      if (failure !== 'damaged') writtenValues.set(record, Object.values(selectFields(record)));
    }
    store.subscribe(() => writeChanged());

    const unreadRecords = restoredRecords.filter(({ failure }) => failure);
    return { damagedKeys: unreadRecords.map(({ record }) => getStorageKey(record)) };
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
      writtenValues.clear();
      return flush();
    },
    /** Reads the fields of a slice from the storage, where another browser tab may have changed them. */
    readStored: async <Slice extends keyof RootState>(slice: Slice): Promise<Partial<RootState[Slice]>> => {
      const sliceRecords = records.filter((record) => record.slice === slice);
      const storedRecords = await Promise.all(sliceRecords.map((record) => readRecord(record)));
      return Object.assign({}, ...storedRecords.map(({ fields }) => fields));
    },
  };
}

const hasSameValues = (values: unknown[], otherValues?: unknown[]) =>
  values.length === otherValues?.length &&
  values.every((value, index) => Object.is(value, otherValues[index]));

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
    const restoredState = { ...state };
    for (const [name, fields] of Object.entries(action.payload as Record<string, object>)) {
      const slice = name as keyof RootState;
      restoredState[slice] = { ...state[slice], ...fields };
    }
    return restoredState;
  };
}
