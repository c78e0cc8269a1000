import { Alert } from 'react-native';
import { createTxn } from '@/api/actions/transactionsActions';
import { getUser } from '@/api/actions/userActions';
import { endpoints } from '@/api/endpoints';
import { loadUnresolvedPayments, storePendingPayment } from '@/api/pendingPayments';
import { SessionManager } from '@/api/session/SessionManager';
import { testSandbox } from '@/api/testing/testSandbox';
import * as navigation from '@/app/shared/navigation';
import { appQueryClient } from '@/app/shared/queryClient';
import { walletSecrets } from '@/app/shared/walletSecrets';
import { i18n } from '@/i18n/i18n';
import { plainStorage } from '@/platform/plainStorage';
import { secureStorage } from '@/platform/secureStorage';
import { setChallenge } from '@/store/appActions';
import type { AppAction } from '@/store/slice';
import type { TwoFactorMethod } from '@/store/slices/login';
import { persistor, store } from '@/store/store';
import { completeOrRetryLogin, retryLogin } from './completeOrRetryLogin';
import { getSignedInCredentials } from './credentials';
import { createEmailCodeToken } from './emailCodeToken';
import { keepLoginAttemptUntil } from './keepLoginAttemptUntil';
import { completeLogin, completeLoginWithCode, freezeUser, loginAction, sendToken } from './loginActions';
import { getRouteAfterLogin } from './loginRoute';
import { logout } from './logout';
import { resendCode } from './secondFactor/resendCode';
import { totpService } from './totpService';

const sandbox = testSandbox();
const password = 'Zelto1234';

const logIn = (username: string, more = {}) => store.dispatch(loginAction({ username, password, ...more }));
const hasSession = () => SessionManager.getInstance().thereIsSession();
const isIn = async () => [Boolean(store.getState().app.logged), await hasSession()];

beforeEach(async () => {
  await store.dispatch(logout(true));
  totpService.removeGenerator();
});
// Ends the one-hour timer of `keepLoginAttemptUntil`, which would keep the test process running.
afterAll(() => store.dispatch(keepLoginAttemptUntil(0)));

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

test('requests only one code after two quick presses', async () => {
  await logIn('methods@zelto.test');
  const sms = store.getState().login.methods.find(({ method }) => method === 'sms');
  if (!sms) throw new Error('The customer has lost the phone.');
  await Promise.all([store.dispatch(sendToken(sms)), store.dispatch(sendToken(sms))]);
  expect(sandbox.control.messages('methods@zelto.test', 'sms')).toHaveLength(1);
});

test('tells where the code arrives only after it was sent', async () => {
  await logIn('methods@zelto.test');
  const sms = store.getState().login.methods.find(({ method }) => method === 'sms') as TwoFactorMethod;
  const tell = jest.fn();
  const path = '/auth/api/2fa/devices/*/generate-challenge/';
  sandbox.control.failNext(path, 409);
  await resendCode(sms, tell);
  const request = sandbox.control.hold(path);
  const sending = resendCode(sms, tell);
  await request.arrived;
  expect(tell).not.toHaveBeenCalled();
  request.release();
  await sending;
  expect(tell).toHaveBeenCalledWith('check_your_sms');
});

test('logs in with a code that is typed while another one is still being requested', async () => {
  const request = sandbox.control.hold('/auth/api/2fa/devices/*/generate-challenge/');
  await logIn('sms@zelto.test');
  await request.arrived;
  const [factor] = sandbox.control.customer('sms@zelto.test').factors;
  if (factor) factor.sent = { code: '246810', until: Number.MAX_SAFE_INTEGER };
  const outcome = await logIn('sms@zelto.test', { otp: '246810', selectedMethod: 'sms' });
  request.release();
  expect(getRouteAfterLogin(outcome)).toBe('HomeLoader');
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

test.each([400, 401] as const)(
  'after a wrong e-mail code (%i) the customer can still log in with the right one',
  async (status) => {
    const email = 'code@zelto.test';
    sandbox.control.setRefusedCodeStatus(status);
    await logIn(email);
    const complete = (code?: string) =>
      store.dispatch(completeLoginWithCode(createEmailCodeToken(code ?? '', email)));

    expect(await complete('000000')).toMatchObject({ type: 'COMPLETE_LOGIN_WITH_CODE_FAILURE' });
    expect(await isIn()).toEqual([false, false]);

    await complete(sandbox.control.lastMessage(email)?.code);
    expect(await isIn()).toEqual([true, true]);
    expect(getSignedInCredentials(store.getState().login)).toEqual({ username: email, password });
  },
);

test("a link logs in once, and opening it again doesn't log the customer out", async () => {
  const email = 'link@zelto.test';
  await logIn(email);
  const uuid = sandbox.control.lastMessage(email)?.link?.split('/').at(-1) ?? '';
  await store.dispatch(completeLogin(uuid));
  expect(await isIn()).toEqual([true, true]);
  await store.dispatch(completeLogin(uuid));
  expect(await isIn()).toEqual([true, true]);
  expect(getSignedInCredentials(store.getState().login)?.username).toBe(email);
});

/** Completes the customer's login with the link or the code from the last e-mail. */
const followMail = (email: string) => {
  const { code, link } = sandbox.control.lastMessage(email) ?? {};
  const complete = code
    ? completeLoginWithCode(createEmailCodeToken(code, email))
    : completeLogin(link?.split('/').at(-1) ?? '');
  return store.dispatch(completeOrRetryLogin(complete));
};
const lost = { processed: true, loss: 'drop' } as const;

test.each([
  { email: 'link@zelto.test', path: '/auth/authentication/complete-login/*/', again: followMail },
  { email: 'code@zelto.test', path: '/auth/authentication/complete-login-code/', again: followMail },
  {
    email: 'code@zelto.test',
    path: '/auth/authentication/complete-login-code/',
    again: () => store.dispatch(retryLogin()),
  },
])('logs $email in at the second try when the response of $path was lost', async ({ email, path, again }) => {
  const alert = jest.spyOn(Alert, 'alert').mockImplementation();
  await logIn(email);
  sandbox.control.fault(path, lost);
  expect(await followMail(email)).toBe('unknown');
  expect(await isIn()).toEqual([false, false]);
  expect(await again(email)).toBe('HomeLoader');
  expect(await isIn()).toEqual([true, true]);
  expect(alert).not.toHaveBeenCalled();
});

test.each([
  ['link@zelto.test', '/auth/authentication/complete-login/*/'],
  ['code@zelto.test', '/auth/authentication/complete-login-code/'],
])('ignores the late response to the link or code of %s after a cancelled login', async (email, path) => {
  await logIn(email);
  const request = sandbox.control.hold(path);
  const ending = followMail(email);
  await request.arrived;
  await store.dispatch(logout(true));
  await logIn('brasil@zelto.test');
  request.release();
  expect(await ending).toBe('unknown');
  expect(await isIn()).toEqual([true, true]);
  expect(getSignedInCredentials(store.getState().login)?.username).toBe('brasil@zelto.test');
});

test.each([{ loss: 'drop' }, { status: 503 }, { status: 401 }, { status: 200, body: '' }] as const)(
  "logs in at the second try if the customer's profile couldn't be loaded at the first one (%o)",
  async (trouble) => {
    const email = 'link@zelto.test';
    await logIn(email);
    sandbox.control.fault('/auth/api/users/me/', trouble);
    expect(await followMail(email)).toBe('unknown');
    expect(await isIn()).toEqual([false, false]);
    expect(await followMail(email)).toBe('HomeLoader');
    expect(await isIn()).toEqual([true, true]);
  },
);

test("a link doesn't warn about another device if its login was cancelled before the profile was loaded", async () => {
  const alert = jest.spyOn(Alert, 'alert').mockClear().mockImplementation();
  const email = 'link@zelto.test';
  await logIn(email);
  sandbox.control.failNext('/auth/api/users/me/', 503);
  expect(await followMail(email)).toBe('unknown');
  await store.dispatch(logout(true));
  expect(await followMail(email)).toBe('refused');
  expect(alert.mock.calls.flat()).not.toContain(i18n.t('login_confirmed_elsewhere_title'));
});

test("a login whose response was lost can be completed by its link, and its password isn't stored", async () => {
  const email = 'link@zelto.test';
  sandbox.control.fault('/auth/authentication/login/', lost);
  await logIn(email);
  await persistor.flush();
  expect(await secureStorage.getItem('persist:login')).not.toContain(password);
  expect(await followMail(email)).toBe('HomeLoader');
  expect(await isIn()).toEqual([true, true]);
});

test("the link of another customer's login leaves the session unchanged and shows a warning", async () => {
  const alert = jest.spyOn(Alert, 'alert').mockImplementation();
  await logIn('link@zelto.test');
  const uuid = sandbox.control.lastMessage('link@zelto.test')?.link?.split('/').at(-1) ?? '';
  await logIn('argentina@zelto.test');
  await store.dispatch(completeLogin(uuid));
  expect(alert.mock.lastCall?.[0]).toBe(i18n.t('login_confirmed_elsewhere_title'));
  expect(await isIn()).toEqual([true, true]);
  expect((await store.dispatch(getUser()))?.payload).toMatchObject({
    data: { email: 'argentina@zelto.test' },
  });
});

test('sends the request to freeze an account without the session, which an intruder may have ended', async () => {
  const email = 'argentina@zelto.test';
  await logIn(email);
  const attempt = sandbox.control.lastMessage(email)?.freezeLink?.split('/').at(-1) ?? '';
  await store.dispatch(freezeUser(attempt, jest.fn()));
  const [request] = sandbox.control.requests('/auth/api/login-attempt/freeze/*/');
  expect(request).toMatchObject({
    status: 200,
    headers: expect.not.objectContaining({ authorization: expect.anything() }),
  });
  expect(sandbox.control.customer(email).isFrozen).toBe(true);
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

test("a link that no login on this device waits for doesn't bypass the PIN", async () => {
  const email = 'link@zelto.test';
  const lastLink = () => sandbox.control.lastMessage(email)?.link?.split('/').at(-1) ?? '';
  await logIn(email);
  await store.dispatch(completeLogin(lastLink()));
  store.dispatch(setChallenge(true));
  // The customer logs in on another device, and the e-mail is opened on this one.
  await fetch(endpoints.loginUrl, {
    method: 'POST',
    headers: {
      'Content-Type': 'application/json',
      'X-Mobile-Device-Id': 'another',
      'QZ-Accept-Language': 'en',
    },
    body: JSON.stringify({ username: email, password, pin: false }),
  });
  await store.dispatch(completeLogin(lastLink()));
  expect(sandbox.control.requests('/auth/authentication/complete-login/*/').at(-1)?.status).toBe(200);
  expect(store.getState().app.challenge).toBe(true);
});

test("a login that was started with the PIN during an outage can't be completed by a link", async () => {
  await logIn('argentina@zelto.test');
  store.dispatch({ type: 'SET_ENCRYPTED_CREDENTIALS', payload: { credentials: 'sealed' } });
  await store.dispatch(logout(false));
  store.dispatch(setChallenge(true));
  sandbox.control.fault('/auth/authentication/login/', { loss: 'drop' });
  await store.dispatch(loginAction({ username: 'argentina@zelto.test', password }, false, true));
  expect(await store.dispatch(completeOrRetryLogin(completeLogin('any')))).toBe('refused');
  expect([await isIn(), store.getState().app.challenge]).toEqual([[false, false], true]);
});

test.each([
  ['and unlocks the application if it is opened at once', ['LoginPIN', 'VerifyDevice', 'CheckDevice'], false],
  ['but the PIN is needed again after a long absence or a restart', ['LoginPIN', 'CheckDevice'], true],
])('a link completes a login started with the PIN, %s', async (_when, stack, isLocked) => {
  const email = 'link@zelto.test';
  store.dispatch({ type: 'SET_ENCRYPTED_CREDENTIALS', payload: { credentials: 'sealed' } });
  store.dispatch(setChallenge(true));
  await store.dispatch(loginAction({ username: email, password }, false, true));
  const routes = jest
    .spyOn(navigation, 'getRootRoutes')
    .mockReturnValue(stack.map((name) => ({ name })) as never);
  expect(await followMail(email)).toBe('HomeLoader');
  routes.mockRestore();
  expect([await isIn(), store.getState().app.challenge]).toEqual([[true, true], isLocked]);
  expect(store.getState().biometry.credentials).toBe('sealed');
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
  store.dispatch({ type: 'GET_TRANSACTIONS_SUCCESS', payload: { data: { data: [{ id: 7 }] } } });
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
  const ofUser: AppAction[] = [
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
