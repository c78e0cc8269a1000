import { secureStorage } from '@/platform/secureStorage';
import { USER_RESET } from '@/store/slice';
import { HOME_INITIAL_STATE } from '@/store/slices/homeModules';
import { store } from '@/store/store';
import { getAccountData } from './actions/accountActions';
import { clearData, fetchOrCacheData, getDataFromCache, saveData } from './encryptedCache';
import { endpoints } from './endpoints';
import { getHomeModules, KEY_HOME_MODULES_BACKUP, REQUEST_HOME_MODULES } from './homeModules';
import { testSandbox } from './testing/testSandbox';
import { emitLogout } from './userEpoch';

const sandbox = testSandbox();

beforeEach(async () => {
  await Promise.all([REQUEST_HOME_MODULES, KEY_HOME_MODULES_BACKUP, 'menu'].map(clearData));
  await sandbox.signIn('argentina@zelto.test');
  await store.dispatch(getAccountData(true));
});

describe('the layout of the home screen', () => {
  const asked = () => sandbox.control.requests(endpoints.homeModules).length;
  const failures = {
    'a failing server': () => sandbox.control.failNext(endpoints.homeModules, 503),
    'no connection': () => sandbox.control.fault(endpoints.homeModules, { loss: 'drop' }),
    'an answer without a layout': () => sandbox.control.failNext(endpoints.homeModules, 200, { data: [] }),
  };

  test('is requested once a minute', async () => {
    const layout = await getHomeModules();
    expect(layout?.rows.length).toBeGreaterThan(0);
    expect(await getHomeModules()).toEqual(layout);
    expect(asked()).toBe(1);
  });

  test.each(Object.entries(failures))(
    'is the last known one in case of %s, and is requested again the next time',
    async (_what, fail) => {
      const layout = await getHomeModules();
      await clearData(REQUEST_HOME_MODULES);
      fail();
      expect(await getHomeModules()).toEqual(layout);
      await getHomeModules();
      expect(asked()).toBe(3);
    },
  );

  test.each([
    { what: 'of another country', isAccountRead: true },
    { what: 'that was loaded before the country of the account was known', isAccountRead: false },
  ])("$what isn't used if the server fails", async ({ isAccountRead }) => {
    await sandbox.signIn('brasil@zelto.test');
    store.dispatch({ type: USER_RESET });
    if (isAccountRead) await store.dispatch(getAccountData(true));
    await getHomeModules();
    await clearData(REQUEST_HOME_MODULES);
    await sandbox.signIn('argentina@zelto.test');
    await store.dispatch(getAccountData(true));
    failures['a failing server']();
    expect(await getHomeModules()).toBeNull();
  });

  test.each([
    { what: 'fails', status: 503, layout: null },
    { what: 'refuses even a new session', status: 401, layout: HOME_INITIAL_STATE },
  ])('is null or the initial layout if none is stored and the server $what', async ({ status, layout }) => {
    sandbox.control.failNext(endpoints.homeModules, status, {}, { times: status === 401 ? 2 : 1 });
    expect(await getHomeModules()).toEqual(layout);
    expect((await getHomeModules())?.rows).not.toEqual([]);
  });

  test('is requested again with the new token if the session was renewed meanwhile', async () => {
    sandbox.control.refuseAccessTokens();
    expect((await getHomeModules())?.rows.length).toBeGreaterThan(0);
  });
});

describe('the cache', () => {
  const fetchFunction = async () => 'new';

  test.each([
    { minutes: 9, kept: 'old' },
    { minutes: 11, kept: null },
  ])('returns $kept after $minutes minutes for an entry that expires after 10', async ({ minutes, kept }) => {
    await saveData({ key: 'menu', data: 'old', options: { expirationMinutes: 10 } });
    const clock = jest.spyOn(Date, 'now').mockReturnValue(Date.now() + minutes * 60_000);
    expect(await getDataFromCache({ key: 'menu', disabledExpiration: true })).toBe('old');
    expect(await getDataFromCache({ key: 'menu' })).toBe(kept);
    expect(await fetchOrCacheData({ key: 'menu', fetchFunction })).toBe(kept ?? 'new');
    clock.mockRestore();
  });

  test('replaces a damaged entry with a new response', async () => {
    await secureStorage.setItem('menu', '{"data":');
    expect(await fetchOrCacheData({ key: 'menu', fetchFunction })).toBe('new');
  });

  test('stores nothing for a customer who has logged out meanwhile', async () => {
    const { promise, resolve } = Promise.withResolvers<string>();
    const fetching = fetchOrCacheData({ key: 'menu', fetchFunction: () => promise });
    await new Promise(setImmediate);
    emitLogout();
    resolve('old');
    expect(await fetching).toBeNull();
    expect(await getDataFromCache({ key: 'menu' })).toBeNull();
  });
});
