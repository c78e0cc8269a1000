import { createTxn } from '@/api/actions/unused/transactionsActions';
import { getUser } from '@/api/actions/userActions';
import { loadUnresolvedPayments, storePendingPayment } from '@/api/pendingPayments';
import { SessionManager } from '@/api/session/SessionManager';
import { appQueryClient } from '@/app/shared/queryClient';
import { walletSecrets } from '@/app/shared/walletSecrets';
import { plainStorage } from '@/platform/plainStorage';
import { secureStorage } from '@/platform/secureStorage';
import type { PlainAction } from '@/store/slice';
import type { Transaction } from '@/store/slices/transactions';
import { persistor, store } from '@/store/store';
import { getSignedInCredentials } from './credentials';
import { createEmailCodeToken } from './emailCodeToken';
import { keepLoginAttemptUntil } from './keepLoginAttemptUntil';
import { loginAction } from './loginActions';
import { completeLogin, completeLoginWithCode } from './loginEmailActions';
import { getRouteAfterLogin } from './loginRoute';
import { logout } from './logout';
import { isIn, logIn, password, testLogins } from './testing/testLogins';
import { totpService } from './totpService';

const sandbox = testLogins();

test.each([
  ['argentina@zelto.test', {}, 'HomeLoader'],
  ['argentina@zelto.test', { password: 'mistyped' }, undefined],
  ['frozen@zelto.test', {}, undefined],
  ['sms@zelto.test', {}, 'TwoFactorScreen'],
  ['methods@zelto.test', {}, 'TwoFactorMethods'],
  ['link@zelto.test', {}, 'VerifyDevice'],
  ['code@zelto.test', {}, 'VerifyEmailCode'],
])('a login of %s with %o leads to %s', async (email, more, route) => {
  expect(getRouteAfterLogin(await logIn(email, more))).toBe(route);
  expect(await isIn()).toEqual(Array(2).fill(route === 'HomeLoader'));
});

test.each([
  ['argentina@zelto.test', 'mistyped', false],
  ['sms@zelto.test', password, false],
  ['code@zelto.test', password, false],
  ['link@zelto.test', password, true],
])('after a login of %s with "%s" the typed password is in storage: %s', async (email, typed, isWritten) => {
  await logIn(email, { password: typed });
  await persistor.flush();
  expect((await secureStorage.getItem('persist:login'))?.includes(typed)).toBe(isWritten);
  store.dispatch(keepLoginAttemptUntil(Date.now() - 1));
  await persistor.flush();
  expect(await secureStorage.getItem('persist:login')).not.toContain(typed);
});

test('logs in although the storage of the device is full', async () => {
  const write = jest.spyOn(secureStorage, 'setItem').mockRejectedValue(new Error('full'));
  const outcome = await logIn('argentina@zelto.test');
  write.mockRestore();
  expect(getRouteAfterLogin(outcome)).toBe('HomeLoader');
});

test('restores the code generator at the login if the keychain was locked when the application started', async () => {
  await secureStorage.setItem('persist:keychain', JSON.stringify({ generator: { secret: 'AAAA' } }));
  await logIn('argentina@zelto.test');
  expect(store.getState().keychain.generator?.secret).toBe('AAAA');
});

test('keeps the consent from the sign-up for the first login, but not for the next customer', async () => {
  await plainStorage.setItem('@isUserDataPermissions', 'true');
  await logIn('argentina@zelto.test');
  expect(await plainStorage.getItem('@isUserDataPermissions')).toBe('true');
  await logIn('brasil@zelto.test');
  expect(await plainStorage.getItem('@isUserDataPermissions')).toBeNull();
});

test("the device's own generator provides the code for its owner, but not for another customer", async () => {
  const secret = 'GEZDGNBVGY3TQOJQGEZDGNBVGY3TQOJQ';
  const generator = { secret, algorithm: 'SHA1', digits: 6, step: 30, username: 'Everything@Zelto.test' };
  totpService.confirmImportGenerator(generator);
  // The back end asks for both the link and the code. The code comes first.
  expect(getRouteAfterLogin(await logIn('everything@zelto.test'))).toBe('VerifyEmailCode');
  expect(getRouteAfterLogin(await logIn('methods@zelto.test'))).toBe('TwoFactorMethods');
});

test("offers the other methods when the code of the device's own generator is refused", async () => {
  const email = 'methods@zelto.test';
  totpService.confirmImportGenerator({ secret: 'AAAA', username: email });
  sandbox.control.failNext('/auth/authentication/login/', 400, { detail: 'El código no es válido.' });
  expect(getRouteAfterLogin(await logIn(email))).toBe('TwoFactorMethods');
});

test("sends no code when the generator's secret can't be read", async () => {
  totpService.confirmImportGenerator({ secret: 'not base 32!', username: 'argentina@zelto.test' });
  await logIn('argentina@zelto.test');
  expect(sandbox.control.requests('/auth/authentication/login/')[0]?.body).not.toHaveProperty('otp');
});

test.each([
  { trouble: { status: 429 }, textToast: 'alert_500_error' },
  { trouble: { loss: 'drop' }, textToast: 'bad_connection_description' },
  { trouble: { status: 401, body: {} }, textToast: 'error_handler_title' },
  { trouble: { status: 403, body: { username: ['Blocked'] } }, textToast: 'Blocked' },
] as const)('shows a message when a login ends with $trouble', async ({ trouble, textToast }) => {
  sandbox.control.fault('/auth/authentication/login/', trouble);
  await logIn('argentina@zelto.test');
  expect(store.getState().toast_norvela).toMatchObject({ showToast: true, textToast });
});

test('shows no error when a login asks for a second factor or a link', async () => {
  store.dispatch({ type: 'HIDE_TOAST_NORVELA', payload: { showToast: false } });
  await logIn('methods@zelto.test');
  await logIn('link@zelto.test');
  expect(store.getState().toast_norvela.showToast).toBe(false);
});

test('logs in when the login starts before the logout has ended', async () => {
  await logIn('argentina@zelto.test');
  store.dispatch(logout(true));
  expect(getRouteAfterLogin(await logIn('brasil@zelto.test'))).toBe('HomeLoader');
  expect(await isIn()).toEqual([true, true]);
});

test('ignores a second login while the first one is under way', async () => {
  const outcomes = await Promise.all([logIn('argentina@zelto.test'), logIn('brasil@zelto.test')]);
  expect(outcomes.map(getRouteAfterLogin)).toEqual(['HomeLoader', undefined]);
  expect(sandbox.control.requests('/auth/authentication/login/')).toHaveLength(1);
});

test("a cancelled login doesn't block the next one, and its late response requests no code", async () => {
  const slow = sandbox.control.hold('/auth/authentication/login/');
  const givenUp = logIn('sms@zelto.test');
  await slow.arrived;
  // Leaving the login form dispatches the same action.
  store.dispatch({ type: 'LOGIN_ATTEMPT_DROPPED' });
  const waiting = logIn('methods@zelto.test');
  slow.release();
  expect([await givenUp, getRouteAfterLogin(await waiting)]).toEqual([undefined, 'TwoFactorMethods']);
  expect(sandbox.control.messages('sms@zelto.test', 'sms')).toEqual([]);
});

test.each([
  ['link@zelto.test', {}],
  ['sms@zelto.test', {}],
  ['code@zelto.test', {}],
  ['brasil@zelto.test', { password: 'mistyped' }],
])("a login of %s that isn't completed leaves the previous session unchanged", async (email, more) => {
  await logIn('argentina@zelto.test');
  store.dispatch({ type: 'SET_ENCRYPTED_CREDENTIALS', payload: { credentials: 'sealed' } });
  const { accessToken } = SessionManager.getInstance();
  sandbox.control.clearRequests();
  await logIn(email, more);
  const { login, biometry, app } = store.getState();
  expect(getSignedInCredentials(login)).toEqual({ username: 'argentina@zelto.test', password });
  expect([biometry.credentials, app.logged]).toEqual(['sealed', true]);
  expect(SessionManager.getInstance().accessToken).toBe(accessToken);
  // No request of the new login carries the token of the signed-in customer.
  expect(sandbox.control.requests().filter(({ headers }) => headers.authorization)).toEqual([]);
});

test('keeps the PIN after a login that was started with it, and removes it after a login with a typed password', async () => {
  const credentials = { username: 'methods@zelto.test', password };
  const begin = async (withPin: boolean) => {
    store.dispatch({ type: 'SET_ENCRYPTED_CREDENTIALS', payload: { credentials: 'sealed' } });
    await store.dispatch(loginAction(credentials, false, withPin));
    await store.dispatch(
      loginAction({ ...credentials, otp: sandbox.control.generatorCode(credentials.username) }),
    );
    return store.getState().biometry.credentials;
  };
  expect(await begin(true)).toBe('sealed');
  expect(await begin(false)).toBeNull();
});

test.each([
  ['brasil@zelto.test', true],
  ['code@zelto.test', true],
  ['link@zelto.test', true],
  ['brasil@zelto.test', false],
])('%s finds no data of the customer whose session expired (profile loaded: %s)', async (email, isLoaded) => {
  await logIn('argentina@zelto.test');
  if (isLoaded) await store.dispatch(getUser());
  const data = { data: [{ id: 7 } as unknown as Transaction], _pagination: null };
  store.dispatch({ type: 'GET_TRANSACTIONS_SUCCESS', payload: { data } });
  store.dispatch({ type: 'SET_ENCRYPTED_CREDENTIALS', payload: { credentials: 'sealed' } });
  appQueryClient.setQueryData(['balance'], 5);
  await store.dispatch(logout(false));

  await logIn(email);
  const { code, link } = sandbox.control.lastMessage(email) ?? {};
  if (code) await store.dispatch(completeLoginWithCode(createEmailCodeToken(code, email)));
  if (link) await store.dispatch(completeLogin(link.split('/').at(-1) ?? ''));
  const { user, biometry, login, transactions } = store.getState();
  expect(await isIn()).toEqual([true, true]);
  expect([user.data, biometry.credentials, appQueryClient.getQueryData(['balance'])]).toEqual([
    null,
    null,
    undefined,
  ]);
  expect(JSON.stringify(transactions.data)).not.toContain('7');
  expect(login.isLoading).toBe(false);
  expect(getSignedInCredentials(login)).toEqual({ username: email, password });
});

describe('logout', () => {
  const ofUser: PlainAction[] = [
    { type: 'SAVE_REGISTER_DATA', payload: { data: { password: 'Secreta1' } } },
    { type: 'SET_ZELTO_TRADE_USER_PROFILE', payload: { userProfile: { uuid: 'ana' } } },
  ];

  test("deletes the customer's data but keeps the code generator, even when the storage fails", async () => {
    totpService.confirmImportGenerator({ secret: 'AAAA', username: 'argentina@zelto.test' });
    await logIn('argentina@zelto.test');
    ofUser.forEach(store.dispatch);
    appQueryClient.setQueryData(['balance'], 5);
    jest.spyOn(plainStorage, 'getAllKeys').mockRejectedValueOnce(new Error('disk'));

    await store.dispatch(logout(true));

    const { login, register, keychain, zeltoTrade } = store.getState();
    expect(await isIn()).toEqual([false, false]);
    expect([login.stored, register.stored.password, zeltoTrade.userProfile]).toEqual([null, '', null]);
    expect(appQueryClient.getQueryData(['balance'])).toBeUndefined();
    expect(keychain.generator?.secret).toBe('AAAA');
    expect(getRouteAfterLogin(await logIn('brasil@zelto.test'))).toBe('HomeLoader');
  });

  test("clears the wallet's secrets and the plain storage, but keeps the language and the persisted state", async () => {
    await walletSecrets.setItem('site', 'key');
    await Promise.all(
      ['@isUserDataPermissions', 'LANGUAGE_KEY', 'persist:x'].map((key) => plainStorage.setItem(key, 'x')),
    );
    await store.dispatch(logout(true));
    const keys = await plainStorage.getAllKeys();
    expect(keys).toEqual(expect.arrayContaining(['LANGUAGE_KEY', 'persist:x']));
    expect(keys).not.toContain('@isUserDataPermissions');
    expect(await walletSecrets.getItem('site')).toBeNull();
  });

  test("remembers an unanswered payment, so that it isn't sent twice and the customer learns its outcome", async () => {
    await logIn('argentina@zelto.test');
    const payment = await storePendingPayment();
    await store.dispatch(logout(true));
    if ('end' in payment) payment.end('done');

    await logIn('argentina@zelto.test');
    expect(await store.dispatch(createTxn({ txn_type: 'SEND' }))).toMatchObject({ status: 'skipped' });
    expect(sandbox.control.requests('/api/v3/transactions/', 'POST')).toEqual([]);
    expect(store.getState().transactions.createIsLoading).toBe(false);
    expect(await loadUnresolvedPayments()).toHaveLength(1);
  });

  test('of an expired session keeps the login that the PIN unlocks', async () => {
    await logIn('argentina@zelto.test');
    store.dispatch({ type: 'SET_ENCRYPTED_CREDENTIALS', payload: { credentials: 'sealed' } });
    await store.dispatch(logout(false));
    expect(await isIn()).toEqual([false, false]);
    expect(store.getState().biometry.credentials).toBe('sealed');
  });
});
