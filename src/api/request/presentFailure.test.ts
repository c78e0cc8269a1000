import { changeLanguage, i18n } from '@/i18n/i18n';
import { store } from '@/store/store';
import { endpoints } from '../endpoints';
import { type ApiEvents, connectApi } from '../host';
import { testSandbox } from '../testing/testSandbox';
import { emitLogout } from '../userEpoch';
import { ApiFailure } from './answer';
import { createApi } from './createApi';

const sandbox = testSandbox();
const countRateLimit = jest.fn();
const shown = {
  showAlert: jest.fn(),
  showGeneralError: jest.fn(),
  showToast: jest.fn(),
  openErrorLimits: jest.fn(),
};

beforeAll(() => changeLanguage('en'));
beforeEach(async () => {
  for (const mock of Object.values(shown)) mock.mockClear();
  countRateLimit.mockClear();
  const events = { errorHttpStatus429Event: countRateLimit } as Partial<ApiEvents> as ApiEvents;
  connectApi({ ...shown, getEvents: () => events });
  await sandbox.signIn('argentina@zelto.test');
});

/**
 * The requests of these tests. Not "*": after a 401 the application refreshes its token, and on a busy machine
 * that request comes during the next test and would get the failure.
 */
const REQUESTS = '/main/*';

/**
 * Waits until the request layer has shown its message about a failure, unless the caller has prevented that
 * message.
 */
const theirSay = () => new Promise<void>((resolve) => setTimeout(resolve));

/** Sends a request. Returns the failure that the caller gets and the messages that the user sees. */
async function fail(key: string, url: string = endpoints.accountMeUrl, handleErrors = true) {
  const api = await createApi(key, true, undefined, handleErrors);
  const failure = await api.get(url).catch((reason) => reason);
  await theirSay();
  const { showAlert, showGeneralError } = shown;
  const alerts = [...showAlert.mock.calls, ...showGeneralError.mock.calls].map(([message]) => message);
  return { failure, alerts, toasts: shown.showToast.mock.calls.map(([text]) => text) };
}

const key = 'GET_ACCOUNT_REQUEST';
const general = 'alert_500_error';
const usdError = [{ code: 'BANK_USD_0006' }];

test.each([
  {
    what: 'the text and the first field error',
    status: 400,
    body: { detail: 'Too little', errors: { a: ['x', 'y'], b: 'z' } },
    alert: 'Too little x',
  },
  {
    what: 'a message in place of a detail',
    status: 400,
    body: { message: 'Too little' },
    alert: 'Too little',
  },
  { what: 'field errors alone', status: 400, body: { errors: { a: ['x'] } } },
  { what: 'an error of the USD account', status: 400, body: { detail: usdError } },
  { what: 'a text that its screen knows', status: 400, body: { detail: 'Invalid two factor token' } },
  {
    what: 'a request whose screen tells it',
    status: 400,
    body: { detail: 'Taken' },
    request: 'BANK_ACCOUNTS_REQUEST',
  },
  { what: 'a refused login', status: 401, body: { detail: 'Who?' }, request: 'LOGIN_REQUEST', alert: 'Who?' },
  {
    what: 'wrong credentials',
    status: 401,
    body: { detail: 'Las credenciales no son validas.' },
    request: 'LOGIN_REQUEST',
    alert: 'login_invalid_credentials',
  },
  {
    what: 'an unconfirmed address',
    status: 401,
    headers: { 'X-Email-Not-Confirmed': 'yes' },
    alert: 'confirm_email_has_resended',
  },
  { what: 'forbidden', status: 403, body: { detail: 'Not you' }, alert: 'Not you' },
  { what: 'not found', status: 404, body: { detail: 'Not here' } },
  {
    what: 'a conflict of the USD account',
    status: 409,
    body: { data: { detail: usdError }, detail: 'Conflict' },
  },
  { what: 'a conflict', status: 409, body: { detail: 'Conflict' }, alert: 'Conflict' },
  { what: 'a used swap promise', status: 409, body: { detail: 'Used' }, url: endpoints.promiseSwap },
  { what: 'a used reward', status: 409, body: { detail: 'Used' }, url: endpoints.accountRewards },
  { what: 'a page in place of an answer', status: 502, body: '<h1>Bad gateway</h1>', alert: general },
  { what: 'trouble that its screen tells', status: 502, body: {}, request: 'READ_BALANCES_REQUEST' },
  { what: 'trouble that its caller tells', status: 502, body: {}, handleErrors: false },
])('shows the right alert, or none, for $status: $what', async (row) => {
  const { status, body, headers, request = key, url, alert, handleErrors } = row;
  sandbox.control.failNext(REQUESTS, status, body, { headers });
  const { failure, alerts, toasts } = await fail(request, url, handleErrors);
  expect(alerts).toEqual(alert ? [i18n.t(alert)] : []);
  expect(toasts).toEqual([]);
  expect(failure).toBeInstanceOf(ApiFailure);
  expect(failure).toMatchObject({ status, data: typeof body === 'object' ? body : {} });
});

test('resolves with undefined and shows nothing if the session is refused', async () => {
  sandbox.control.refuseAccessTokens();
  expect(await fail(key)).toEqual({ failure: undefined, alerts: [], toasts: [] });
});

test('replaces the text about an insufficient balance and leaves it to the caller to show it', async () => {
  sandbox.control.failNext(REQUESTS, 400, { amount: ['Insufficient balance'] });
  const { failure, alerts } = await fail(key);
  expect([failure.data.detail, alerts]).toEqual([i18n.t('request_error_balance'), []]);
});

test('opens the limits dialog with the text of the back end if a limit is exceeded', async () => {
  sandbox.control.failNext(REQUESTS, 409, { detail: 'Daily limit exceeded' });
  expect((await fail(key)).alerts).toEqual([]);
  expect(shown.openErrorLimits).toHaveBeenCalledWith('Daily limit exceeded');
});

test.each<{ request: string; headers: Record<string, string>; seconds?: number; counted: number }>([
  { request: 'PAIRS_REQUEST', headers: { 'cf-ray': 'ray-1', 'retry-after': '90' }, seconds: 90, counted: 1 },
  { request: 'PAIRS_REQUEST', headers: { 'cf-ray': 'ray-2' }, seconds: 0, counted: 1 },
  { request: 'CVU_REQUEST', headers: { 'cf-ray': 'ray-3' }, counted: 0 },
])('records or ignores a 429: $request $headers', async ({ request, headers, seconds, counted }) => {
  const before = store.getState().app;
  sandbox.control.failNext(REQUESTS, 429, {}, { headers });
  expect((await fail(request)).alerts).toEqual([]);
  const { app } = store.getState();
  expect(countRateLimit).toHaveBeenCalledTimes(counted);
  if (seconds === undefined) expect(app).toBe(before);
  else {
    expect(app.cfRayToken).toBe(headers['cf-ray']);
    expect(Math.abs(Number(app.waitUntil) - Date.now() / 1000 - seconds)).toBeLessThan(2);
  }
});

test.each([
  { what: 'a lost connection', toast: ['couldnt_load_content'] },
  {
    what: 'the login page of a network',
    page: '<h1>Log in to this network</h1>',
    toast: ['couldnt_load_content'],
  },
  { what: 'a lost connection during a contact search', request: 'SEARCH_CONTACTS_REQUEST', toast: [] },
])('$what shows the toasts $toast', async ({ request = key, page, toast }) => {
  if (page) sandbox.control.failNext(REQUESTS, 200, page);
  else sandbox.control.fault('*', { loss: 'drop' });
  const { failure, alerts, toasts } = await fail(request);
  expect(toasts).toEqual(toast.map((text) => i18n.t(text)));
  expect([alerts, failure.status, failure.data]).toEqual([[], undefined, {}]);
});

test('shows nothing if the request times out', async () => {
  sandbox.control.fault('*', { loss: 'silent' });
  const api = await createApi(key, true, { headers: {}, timeout: 50 });
  await expect(api.get(endpoints.accountMeUrl)).rejects.toBeInstanceOf(ApiFailure);
  await theirSay();
  expect(shown.showToast).not.toHaveBeenCalled();
});

test('shows nothing if the caller has cancelled the request', async () => {
  const hold = sandbox.control.hold('*');
  const api = await createApi(key, true);
  const controller = new AbortController();
  const response = api.get(endpoints.accountMeUrl, { signal: controller.signal });
  await hold.arrived;
  controller.abort();
  await expect(response).rejects.toBeInstanceOf(ApiFailure);
  await theirSay();
  expect(shown.showToast).not.toHaveBeenCalled();
});

test.each([400, 500])("shows the next user no failure of the previous user's request: %i", async (status) => {
  const hold = sandbox.control.hold('*', { status, body: { detail: 'Your transfer has failed' } });
  const failing = fail(key);
  await hold.arrived;
  emitLogout();
  hold.release();
  expect((await failing).failure).toBeInstanceOf(ApiFailure);
  for (const mock of Object.values(shown)) expect(mock).not.toHaveBeenCalled();
});
