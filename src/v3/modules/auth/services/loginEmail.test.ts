import { Alert } from 'react-native';
import { getUser } from '@/api/actions/userActions';
import { endpoints } from '@/api/endpoints';
import * as navigation from '@/app/shared/navigation';
import { i18n } from '@/i18n/i18n';
import { secureStorage } from '@/platform/secureStorage';
import { setChallenge } from '@/store/appActions';
import { persistor, store } from '@/store/store';
import { completeOrRetryLogin, retryLogin } from './completeOrRetryLogin';
import { getSignedInCredentials } from './credentials';
import { createEmailCodeToken } from './emailCodeToken';
import { loginAction } from './loginActions';
import { completeLogin, completeLoginWithCode } from './loginEmailActions';
import { logout } from './logout';
import { isIn, logIn, password, testLogins } from './testing/testLogins';

const sandbox = testLogins();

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

test("a link doesn't warn about a thief if its login was cancelled before the profile was loaded", async () => {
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
