import type { AppStateStatus } from 'react-native';

/** What a phone keeps when the application ends: its files by name, and its keychain. */
const mockPhone = {
  files: new Map<string, { key?: string; texts: Map<string, string> }>(),
  keychain: new Map<string, string>(),
  isLocked: false,
};
jest.unmock('@/platform/mmkvStore');
jest.mock('react-native-mmkv', () => ({
  createMMKV({ id, encryptionKey }: { id: string; encryptionKey?: string }) {
    const file = mockPhone.files.get(id);
    // A locked phone, or another key than that of the file, gives an empty file.
    const canRead = file && file.key === encryptionKey && !mockPhone.isLocked;
    const { texts } = canRead ? file : { texts: new Map<string, string>() };
    if (!mockPhone.isLocked) mockPhone.files.set(id, { key: encryptionKey, texts });
    return {
      getString: (name: string) => texts.get(name),
      set: (name: string, text: string) => texts.set(name, text),
      remove: (name: string) => texts.delete(name),
      getAllKeys: () => [...texts.keys()],
    };
  },
}));
jest.mock('expo-secure-store', () => ({
  getItemAsync: async (name: string) => {
    if (mockPhone.isLocked) throw new Error('User interaction is not allowed.');
    return mockPhone.keychain.get(name) ?? null;
  },
  setItemAsync: async (name: string, text: string) => {
    mockPhone.keychain.set(name, text);
  },
}));

const login = { username: 'ana@zelto.test', password: 'Zelto1234' };
const PIN = '123456';
/** A token of customer 7 that is valid until the year 2100. */
const ACCESS = `.${btoa('{"exp":4102444800,"user_id":7}')}.`;
/** The records in one of the application's files, by name. */
const records = (file: 'zelto.plain' | 'zelto.secure') => mockPhone.files.get(file)?.texts ?? new Map();

/**
 * Starts the application in a new process, which has only what the phone has kept. Returns the names of its first
 * routes and the message that the customer reads, if there is one.
 */
async function start({ link = null as string | null, isLocked = false } = {}) {
  jest.resetModules();
  mockPhone.isLocked = isLocked;
  const { AppState, Linking }: typeof import('react-native') = require('react-native');
  jest.mocked(Linking.getInitialURL).mockResolvedValue(link);
  const { SessionManager }: typeof import('@/api/session/SessionManager') =
    require('@/api/session/SessionManager');
  const session = SessionManager.getInstance();
  jest.spyOn(session, 'startPeriodicCheck').mockReturnValue();
  const { store, persistor }: typeof import('@/store/store') = require('@/store/store');
  const { started }: typeof import('./start') = require('./start');
  const app = { store, persistor, session, started, AppState };
  if (isLocked) return { ...app, routes: [], message: undefined };
  const routes = (await started).routes.map(({ name }) => name);
  return { ...app, routes, message: store.getState().toast_norvela.textToast || undefined };
}

/** Leaves the phone as it is after a login, with the PIN that the customer has chosen. */
async function logIn() {
  const { store, persistor, session } = await start();
  const { setCredentials }: typeof import('@/app/shared/unlock') = require('@/app/shared/unlock');
  const { loginConstants }: typeof import('@/store/constants/loginConstants') =
    require('@/store/constants/loginConstants');
  const { setLogged }: typeof import('@/store/appActions') = require('@/store/appActions');
  store.dispatch({ type: loginConstants.REQUEST, payload: { data: login } });
  store.dispatch({ type: loginConstants.SUCCESS_GET, payload: { data: {}, encrypt: true } });
  await session.setTokens(ACCESS, 'refresh');
  store.dispatch(setLogged(true));
  store.dispatch(setCredentials(login, PIN));
  await persistor.flush();
}

beforeEach(() => {
  mockPhone.files.clear();
  mockPhone.keychain.clear();
});

test('a restart keeps the session and asks for the PIN, which still decrypts the login', async () => {
  await logIn();
  const { routes, message, store, session } = await start();
  expect([routes, message, store.getState().app.logged]).toEqual([['LoginPIN'], undefined, true]);
  expect([await session.thereIsSession(), session.refreshToken]).toEqual([true, 'refresh']);
  const { decryptText }: typeof import('@/platform/passphraseCipher') =
    require('@/platform/passphraseCipher');
  const { credentials } = store.getState().biometry;
  expect(JSON.parse(decryptText(credentials ?? '', PIN) ?? '')).toEqual(login);
  const stored = [...records('zelto.plain')].flat().join();
  expect(stored).not.toMatch(/ana@zelto|Zelto1234|refresh/);
});

test.each([
  {
    what: 'the record with the PIN is incomplete',
    damage: () => records('zelto.secure').set('persist:biometry', '{"credentials":"U2Fs'),
    firstRoute: 'Onboarding',
  },
  {
    what: 'another record is invalid',
    damage: () => records('zelto.plain').set('persist:reminders', '[]'),
    firstRoute: 'LoginPIN',
  },
  {
    what: 'the keychain is empty, as on a new phone',
    damage: () => mockPhone.keychain.clear(),
    firstRoute: 'Onboarding',
  },
])(
  'if $what, the application starts with $firstRoute and without a message, and so does the next start',
  async ({ damage, firstRoute }) => {
    await logIn();
    damage();
    const { routes, message, store, persistor } = await start();
    expect([routes, message]).toEqual([[firstRoute], undefined]);
    expect(Boolean(store.getState().app.logged)).toBe(firstRoute === 'LoginPIN');
    await persistor.flush();
    expect(await start()).toMatchObject({ routes: [firstRoute], message: undefined });
  },
);

test('answers of the identity check that an earlier version has stored are removed', async () => {
  await logIn();
  records('zelto.secure').set('persist:validation:typed', '{"typed":{"first_name":"Ana"}}');
  await start();
  expect([...records('zelto.secure').keys()]).not.toContain('persist:validation:typed');
});

test('a payment that had no response when the application ended blocks the next one after the restart', async () => {
  const pay = () => {
    const { storePendingPayment }: typeof import('@/api/pendingPayments') = require('@/api/pendingPayments');
    return storePendingPayment();
  };
  await logIn();
  const first = await pay();
  await start();
  const id = 'payment' in first ? first.payment.id : undefined;
  expect(await pay()).toEqual({ earlier: expect.objectContaining({ id, owner: '7' }) });
});

test('a start in the background of a locked phone waits for the unlock and loses nothing', async () => {
  await logIn();
  const keychain = new Map(mockPhone.keychain);
  const { AppState, started, store } = await start({ isLocked: true });
  // Time for the start to find the storage locked.
  await new Promise(setImmediate);
  mockPhone.isLocked = false;
  for (const [, listener] of jest.mocked(AppState.addEventListener).mock.calls)
    (listener as (state: AppStateStatus) => void)('active');
  expect((await started).routes).toEqual([{ name: 'LoginPIN' }]);
  expect([store.getState().app.logged, mockPhone.keychain]).toEqual([true, keychain]);
});

test.each([
  ['zelto://prices', ['LoginPIN'], 'Rates'],
  ['zelto://authentication/complete-login/u-1', ['LoginPIN', 'CheckDevice'], 'nothing'],
])(
  'the link %s starts the application with %j, and opens %s after the unlock',
  async (link, expected, later) => {
    await logIn();
    const { routes } = await start({ link });
    const { getPendingLink }: typeof import('@/app/links/pendingLink') = require('@/app/links/pendingLink');
    expect([routes, getPendingLink()?.name ?? 'nothing']).toEqual([expected, later]);
  },
);

test.each([
  { action: 'keeps', what: 'can still be opened', remainingMs: 60_000, password: login.password },
  { action: 'forgets', what: 'has expired', remainingMs: -60_000, password: undefined },
])(
  'a restart $action the typed password if the link in the e-mail $what',
  async ({ remainingMs, password }) => {
    const { store, persistor } = await start();
    const { loginConstants }: typeof import('@/store/constants/loginConstants') =
      require('@/store/constants/loginConstants');
    store.dispatch({ type: loginConstants.REQUEST, payload: { data: login } });
    const linkCountsUntil = Date.now() + remainingMs;
    store.dispatch({ type: loginConstants.LINK_AWAITED, payload: { linkCountsUntil } });
    await persistor.flush();
    const restarted = (await start()).store;
    expect(restarted.getState().login.stored).toEqual({ username: login.username, password });
    // Ends the timer that waits for the link, which would keep the test process running.
    const { keepLoginAttemptUntil }: typeof import('@/v3/modules/auth/services/keepLoginAttemptUntil') =
      require('@/v3/modules/auth/services/keepLoginAttemptUntil');
    restarted.dispatch(keepLoginAttemptUntil(0));
  },
);

test('the phone keeps the id by which the exchange recognises it, even if one start cannot read the storage', async () => {
  const getId = async () => {
    jest.resetModules();
    const { getInstallationId }: typeof import('@/platform/installationId') =
      require('@/platform/installationId');
    return getInstallationId();
  };
  const id = await getId();
  const file = mockPhone.files.get('zelto.plain');
  const getText = jest.spyOn(file?.texts ?? new Map(), 'get').mockImplementation(() => {
    throw new Error('Not readable');
  });
  expect(await getId()).not.toBe(id);
  getText.mockRestore();
  expect(await getId()).toBe(id);
});
