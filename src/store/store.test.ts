import type { KeyValueStore } from '@/platform/keyValueStore';
import { plainStorage } from '@/platform/plainStorage';
import { secureStorage } from '@/platform/secureStorage';
import { persistedRecords } from './persistedRecords';
import { persistStore } from './persistence';
import type { RootState } from './rootReducer';
import { createAppStore } from './store';

const turn = () => new Promise((resolve) => setTimeout(resolve, 0));

test('notifies listeners once for many dispatches, in the next turn of the event loop', async () => {
  const store = createAppStore();
  const listener = jest.fn();
  store.subscribe(listener);
  for (let step = 0; step < 10_000; step += 1) {
    store.dispatch({ type: 'SET_WALKTHROUGH_STEP', payload: { step } });
  }
  expect(listener).not.toHaveBeenCalled();
  await turn();
  expect(listener).toHaveBeenCalledTimes(1);
  expect(store.getState().app.walthroughStep).toBe(9_999);
});

test('keeps the same state object if no slice handles the action', () => {
  const store = createAppStore();
  const before = store.getState();
  store.dispatch({ type: 'SET_LINK', payload: { link: '/home' } });
  expect(store.getState()).toBe(before);
});

function memoryStorage(
  items: Record<string, string> = {},
): KeyValueStore & { items: Record<string, string> } {
  return {
    items,
    getItem: async (key) => items[key] ?? null,
    setItem: async (key, value) => {
      items[key] = value;
    },
    removeItem: async (key) => {
      delete items[key];
    },
    getAllKeys: async () => Object.keys(items),
  };
}

describe('persistence', () => {
  const passphrase = 'passphrase';
  const records = (storage: KeyValueStore) =>
    [
      { slice: 'app', storage, fields: ['logged', 'walthrough'] },
      { slice: 'user', storage, passphrase },
    ] as const satisfies Parameters<typeof persistStore<RootState>>[1];

  test('restores plain and encrypted fields after a restart, without pending requests', async () => {
    const storage = memoryStorage();
    const first = createAppStore();
    const firstRun = persistStore<RootState>(first, records(storage));
    await firstRun.restored;
    first.dispatch({ type: 'CHECK_LOGGED_RESPONSE', payload: { logged: true } });
    first.dispatch({ type: 'SET_CHALLENGE', payload: { challenge: true } });
    first.dispatch({ type: 'REDIRECT_USER_TO', payload: { redirectTo: '/prices' } });
    first.dispatch({ type: 'REQUEST_GET_USER' });
    first.dispatch({ type: 'REQUEST_CHANGE_AVATAR' });
    await firstRun.flush();
    expect(JSON.stringify(storage.items)).not.toContain('/prices');

    const second = createAppStore();
    await persistStore<RootState>(second, records(storage)).restored;
    const { app, user } = second.getState();
    expect(app).toMatchObject({ logged: true, challenge: undefined, walthrough: false });
    expect(user).toMatchObject({ redirectTo: '/prices', isLoading: false, avatar: { isLoading: false } });
  });

  test.each([
    ['a text that is not JSON', { 'persist:app': '{"logged":tr', 'persist:user': 'x' }],
    [
      'a record encrypted with another passphrase',
      { 'persist:app': '[]', 'persist:user': 'U2FsdGVkX18AAAAAAAAAAAAA' },
    ],
    ['a record of another shape', { 'persist:app': 'null', 'persist:user': '{"avatar":null}' }],
  ])('%s restores nothing and is reported', async (_case, items) => {
    const store = createAppStore();
    const before = store.getState();
    const { damagedKeys } = await persistStore<RootState>(store, records(memoryStorage(items))).restored;
    expect(damagedKeys).toEqual(['persist:app', 'persist:user']);
    expect(store.getState()).toEqual(before);
  });

  test('keeps a record of an older release, and adds a nested list that is new', async () => {
    const storage = memoryStorage({ 'persist:transactions': '{"data":{"_pagination":{"next":"2"}}}' });
    const store = createAppStore();
    const { damagedKeys } = await persistStore<RootState>(store, [{ slice: 'transactions', storage }])
      .restored;
    expect(damagedKeys).toEqual([]);
    expect(store.getState().transactions.data).toEqual({ data: [], _pagination: { next: '2' } });
  });

  test('reports an unreadable record once, and keeps the record of a locked storage', async () => {
    const storage = memoryStorage({ 'persist:app': 'x', 'persist:user': 'x' });
    const start = async () => {
      const run = persistStore<RootState>(createAppStore(), records(storage));
      const { damagedKeys } = await run.restored;
      await run.flush();
      return damagedKeys;
    };
    jest.spyOn(storage, 'getItem').mockRejectedValueOnce(new Error('locked'));
    expect(await start()).toEqual(['persist:app', 'persist:user']);
    expect(await start()).toEqual(['persist:app']);
    expect(await start()).toEqual([]);
  });

  test('writeAll overwrites customer data that another browser tab has stored meanwhile', async () => {
    const storage = memoryStorage();
    const open = async () => {
      const store = createAppStore();
      const run = persistStore<RootState>(store, records(storage));
      await run.restored;
      return { store, run };
    };
    const [first, second] = [await open(), await open()];
    first.store.dispatch({ type: 'SUCCESS_GET_USER', payload: { data: { email: 'ana@zelto.test' } } });
    await first.run.flush();
    expect(await second.run.readStored('user')).toMatchObject({ data: { email: 'ana@zelto.test' } });

    await second.run.writeAll();
    expect((await open()).store.getState().user.data).toBeNull();
  });

  test('stores a logout that happens while the storage is still writing the login', async () => {
    const storage = memoryStorage();
    const store = createAppStore();
    const run = persistStore<RootState>(store, records(storage));
    await run.restored;
    const setLogged = (logged: boolean) =>
      store.dispatch({ type: 'CHECK_LOGGED_RESPONSE', payload: { logged } });
    const { setItem } = storage;
    jest.spyOn(storage, 'setItem').mockImplementationOnce(async (key, text) => {
      setLogged(false);
      await turn();
      return setItem(key, text);
    });
    setLogged(true);
    await run.flush();
    expect(storage.items['persist:app']).toContain('"logged":false');
  });

  test('retries a write that the storage has refused', async () => {
    jest.useFakeTimers();
    const storage = memoryStorage();
    const store = createAppStore();
    const run = persistStore<RootState>(store, records(storage));
    await run.restored;
    store.dispatch({ type: 'CHECK_LOGGED_RESPONSE', payload: { logged: true } });
    jest.spyOn(storage, 'setItem').mockRejectedValueOnce(new Error('full'));
    await run.flush();
    expect(storage.items).toEqual({});
    await jest.advanceTimersByTimeAsync(5_000);
    expect(storage.items['persist:app']).toContain('true');
    jest.useRealTimers();
  });

  const storedText = async (storage: KeyValueStore) => {
    const keys = (await storage.getAllKeys()).filter((key) => key.startsWith('persist:'));
    return (await Promise.all(keys.map(async (key) => `${key} ${await storage.getItem(key)}`))).join('\n');
  };

  test('restores the application after a restart, and stores no secret unencrypted', async () => {
    const first = createAppStore();
    const firstRun = persistStore<RootState>(first, persistedRecords);
    await firstRun.restored;
    const actions = [
      { type: 'SET_ENCRYPTED_CREDENTIALS', payload: { credentials: 'sealed' } },
      { type: 'SAVE_BIO_DATA', payload: { data: { pin: '271828', pin_tries: 2 } } },
      { type: 'GET_TRANSLATES_SUCCESS', payload: { data: { es: { hello: 'Hola' } }, updatedAt: '9' } },
      { type: 'SUCCESS_GET_USER', payload: { data: { email: 'ana@zelto.test' }, updatedAt: '9' } },
      { type: 'UPDATE_VALIDATION', payload: { data: { typed: { first_name: 'Nora' } } } },
      { type: 'UPDATE_VALIDATION', payload: { data: { inheritedSteps: ['Address'] } } },
      { type: 'BALANCE_CURRENCY_SELECTED', payload: { value: 'BTC' } },
      { type: 'BALANCE_SUCCESS', payload: { data: [{ currency: 'BTC', amount: '2' }] } },
      { type: 'CREATE_TRANSACTION_REQUEST' },
    ];
    for (const action of actions) first.dispatch(action);
    await firstRun.flush();

    const plain = await storedText(plainStorage);
    const secure = await storedText(secureStorage);
    expect(plain.match(/Hola/g)).toHaveLength(1);
    expect(plain + secure).not.toMatch(/271828|ana@zelto|Nora|"amount"/);

    const second = createAppStore();
    const { damagedKeys } = await persistStore<RootState>(second, persistedRecords).restored;
    expect(damagedKeys).toEqual([]);
    expect(second.getState()).toMatchObject({
      biometry: { credentials: 'sealed', pin_tries: 2, pin: expect.stringMatching(/./) },
      translates: { data: { es: { hello: 'Hola' } }, updatedAt: '9' },
      user: { data: { email: 'ana@zelto.test' }, updatedAt: '9' },
      balance: { currencySelected: 'BTC', data: [] },
      transactions: { createIsLoading: false },
      // Otherwise a repeated identity check would skip the old answers after a restart, without a review.
      validation: { inheritedSteps: ['Address'] },
    });
  });
});
