import type { KeyValueStore } from './keyValueStore';

const DATABASE = 'zelto';
const STORES = ['plain', 'secure'] as const;

let databasePromise: Promise<IDBDatabase> | undefined;

function openDatabase(): Promise<IDBDatabase> {
  databasePromise ??= new Promise((resolve, reject) => {
    const request = indexedDB.open(DATABASE, 1);
    request.onupgradeneeded = () => {
      for (const name of STORES) request.result.createObjectStore(name);
    };
    request.onsuccess = () => {
      // The connection closes when the user clears the page's data, and some browsers close it by themselves.
      request.result.onclose = () => {
        databasePromise = undefined;
      };
      resolve(request.result);
    };
    request.onerror = () => reject(request.error);
  });
  return databasePromise;
}

/** Stores texts in IndexedDB: the server's translations alone exceed the limit of `localStorage`. */
export function createIndexedDbStore(name: (typeof STORES)[number]): KeyValueStore {
  const runTransaction = async <Result>(
    mode: IDBTransactionMode,
    createRequest: (store: IDBObjectStore) => IDBRequest<Result>,
  ) => {
    const database = await openDatabase();
    const transaction = database.transaction(name, mode);
    const request = createRequest(transaction.objectStore(name));
    return new Promise<Result>((resolve, reject) => {
      transaction.oncomplete = () => resolve(request.result);
      transaction.onabort = () => reject(transaction.error);
    });
  };
  /**
   * Some browsers close the connection without an event, for example after the device was asleep. The second
   * attempt opens a new one.
   */
  const runWithRetry = <Result>(...args: Parameters<typeof runTransaction<Result>>) =>
    runTransaction(...args).catch(() => {
      databasePromise = undefined;
      return runTransaction(...args);
    });

  return {
    getItem: async (key) =>
      (await runWithRetry<string | undefined>('readonly', (store) => store.get(key))) ?? null,
    setItem: async (key, value) => {
      await runWithRetry('readwrite', (store) => store.put(value, key));
    },
    removeItem: async (key) => {
      await runWithRetry('readwrite', (store) => store.delete(key));
    },
    getAllKeys: async () => (await runWithRetry('readonly', (store) => store.getAllKeys())).map(String),
  };
}
