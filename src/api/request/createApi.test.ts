import { plainStorage } from '@/platform/plainStorage';
import { accountConstants } from '@/store/constants/accountConstants';
import type { AppAction } from '@/store/slice';
import { store } from '@/store/store';
import { endpoints } from '../endpoints';
import { connectApi } from '../host';
import { answeringTimers, testSandbox } from '../testing/testSandbox';
import { APIConfig } from './APIConfig';
import { createApi } from './createApi';

const sandbox = testSandbox();
const key = accountConstants.GET_ACCOUNT_REQUEST;

describe('a stored response', () => {
  const minute = 60;
  const account = { country: 'UY' };

  test.each([
    { what: 'in its last valid minute', age: 360 * minute + 59, isSent: false },
    { what: 'a minute too old', age: 361 * minute, isSent: true },
    { what: 'with `forceFetch`', age: 0, force: true, isSent: true },
    { what: 'dated by a device clock that was a day ahead', age: -24 * 60 * minute, isSent: true },
    {
      what: 'for a request that is never answered from the store',
      age: 0,
      request: 'BALANCE_REQUEST',
      isSent: true,
    },
    { what: 'that is an empty list', age: 0, data: [], isSent: true },
    { what: 'that is a page without rows', age: 0, data: { data: [] }, isSent: true },
    { what: 'after a failed load', age: 0, error: 'No', isSent: true },
  ])('$what: request sent $isSent', async ({ age, force, request = key, data = account, error, isSent }) => {
    await sandbox.signIn('uruguay@zelto.test');
    const now = Math.trunc(Date.now() / 1000);
    const updatedAt = String(now - age);
    store.dispatch({ type: accountConstants.GET_ACCOUNT_SUCCESS, payload: { data, updatedAt } } as AppAction);
    if (error) {
      store.dispatch({ type: accountConstants.GET_ACCOUNT_FAILURE, payload: { error } });
      store.dispatch({ type: accountConstants.GET_ACCOUNT_REQUEST });
    }

    const clock = jest.spyOn(Date, 'now').mockReturnValue(now * 1000);
    const response = await (await createApi(request, force)).get(endpoints.accountMeUrl);
    clock.mockRestore();
    expect(sandbox.control.requests('/api/v3/accounts/me/')).toHaveLength(isSent ? 1 : 0);
    if (!isSent) expect(response).toMatchObject({ data: account, updatedAt });
  });
});

test('sends the session, the country, the language and the user agent in the headers', async () => {
  await sandbox.signIn('uruguay@zelto.test');
  await (await createApi(key, true, await APIConfig('user:josé', { Country: 'UY' }))).get(
    endpoints.accountMeUrl,
  );
  const headers = sandbox.control.requests('/api/v3/accounts/me/')[0]?.headers;
  expect(headers).toMatchObject({
    authorization: expect.stringMatching(/^Bearer ./),
    country: 'UY',
    'qz-accept-language': 'en',
    // Android refuses to send a header with an accented letter, so "é" becomes "?".
    'user-agent': `Zelto/mock (Handset; mock mock; mock; iPhone; en) ID/${headers?.['x-mobile-device-id']} user:jos?`,
  });
});

test('keeps the session id and its expiry from a response for the next requests', async () => {
  expect((await APIConfig()).sessionId).toBe('xtrapwnjbwvllkthylwn');
  sandbox.control.failNext('*', 200, {}, { headers: { 'x-session-id': 'id-1', 'x-session-expires': '99' } });
  await (await createApi(key, true)).get(endpoints.accountMeUrl);
  expect((await APIConfig()).sessionId).toBe('id-1');
  expect(await plainStorage.getItem('@Session-expires')).toBe('99');
});

test('reads an empty response as an empty string, and sends an empty record if there is no body', async () => {
  sandbox.control.failNext('*', 204, '');
  const response = await (await createApi('CLOSE_ACCOUNT_REQUEST')).post(endpoints.closeAccountUrl);
  expect(response).toMatchObject({ status: 204, data: '', updatedAt: expect.stringMatching(/^\d+$/) });
  expect(sandbox.control.requests().at(-1)?.body).toEqual({});
});

test('writes numbers in exponential notation as plain digits, but keeps texts that look like them', async () => {
  const others = { code: '1E5', address_flat: '4E-12' };
  sandbox.control.failNext('*', 200, { fee: '1E-7', amount: '1.5E+4', nothing: '0E-8', ...others });
  const response = await (await createApi('', true)).get(endpoints.accountMeUrl);
  expect(response?.data).toEqual({ fee: '0.0000001', amount: '15000', nothing: '0', ...others });
});

test('without interceptors, returns the raw response and shows no message about a failure', async () => {
  const showAlert = jest.fn();
  connectApi({ showAlert });
  sandbox.control.failNext('*', 503, { detail: 'Down' });
  const response = await (await createApi(key, true, undefined, true, false)).get(endpoints.accountMeUrl);
  expect([response.status, await response.json()]).toEqual([503, { detail: 'Down' }]);
  expect(showAlert).not.toHaveBeenCalled();
});

test('times out after a minute, even if the caller passes an abort signal', async () => {
  jest.useFakeTimers(answeringTimers);
  try {
    const hold = sandbox.control.hold('*');
    const { signal } = new AbortController();
    const response = createApi(key, true).then((api) => api.get(endpoints.accountMeUrl, { signal }));
    await hold.arrived;
    const outcome = expect(response).rejects.toThrow('No answer');
    await jest.advanceTimersByTimeAsync(60_000);
    await outcome;
  } finally {
    jest.useRealTimers();
  }
});
