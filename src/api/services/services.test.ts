import { settings } from '@/settings';
import { endpoints } from '../endpoints';
import { connectApi } from '../host';
import { createApi } from '../request/createApi';
import { testSandbox } from '../testing/testSandbox';
import { emitLogout } from '../userEpoch';
import { ApiFacade } from './ApiFacade';
import { updateDeviceInfo } from './deviceInfo';
import { ServiceResponse } from './ServiceResponse';

const sandbox = testSandbox();

beforeEach(() => sandbox.signIn('argentina@zelto.test'));

test('joins the path to the host, encodes the query and sends the access token', async () => {
  sandbox.control.failNext('*', 200, { status: 'success' }, { times: 'always' });
  const response = await ApiFacade.getApiWalletClient('/api/v4/x/', { params: { alias: 'a&b c' } });
  await ApiFacade.deleteApiPelnaClient('api/2fa/devices/7/', { otp: '123456' });
  await ApiFacade.getApiZeltoCardClient('cards/', 'MX');

  const [first, second, third] = sandbox.control.requests().slice(-3);
  expect(response.data).toEqual({ status: 'success' });
  expect(first).toMatchObject({
    path: '/main/api/v4/x/',
    query: { alias: 'a&b c' },
    headers: { authorization: expect.stringMatching(/^Bearer ./), 'qz-accept-language': 'en' },
  });
  expect(second).toMatchObject({ method: 'DELETE', body: { otp: '123456' } });
  expect(third?.path).toBe(`${settings.hosts.cardBrazil.replace(settings.sandbox, '')}/api/v1/cards/`);
});

test.each([
  { client: 'a service', ask: () => ApiFacade.getApiWalletClient('api/v3/accounts/me/') },
  {
    client: 'the main application',
    ask: async () => (await createApi('ACCOUNT', true)).get(endpoints.accountMeUrl),
  },
])('rejects a response of $client if the user has logged out meanwhile', async ({ ask }) => {
  const hold = sandbox.control.hold('/api/v3/accounts/me/');
  const response = ask();
  await hold.arrived;
  emitLogout();
  hold.release();
  await expect(response).rejects.toThrow();
});

const envelope = { status: 'error', detail: 'Wrong code', code: '0003', data: null };

test.each([
  {
    what: 'a 400 that already has an envelope',
    status: 400,
    body: envelope,
    withEnvelope: envelope,
    old: '0003',
  },
  { what: 'a 404 without an envelope', status: 404, body: { a: 1 }, withEnvelope: {}, old: '0004' },
  { what: 'a status without a code of its own', status: 418, body: {}, withEnvelope: {}, old: 'old' },
  {
    what: 'an HTML page',
    status: 502,
    body: '<h1>Bad gateway</h1>',
    withEnvelope: { code: '0006' },
    old: '0006',
  },
  { what: 'a lost connection', withEnvelope: { code: '0006', status: 'error' }, old: '0006' },
])('puts a failure into an envelope: $what', async ({ status, body, withEnvelope, old }) => {
  if (status) sandbox.control.failNext('*', status, body);
  else sandbox.control.fault('*', { loss: 'drop' });
  const failure = await ApiFacade.postApiKycClient('api/v1/x/', {}).catch((reason) => reason);
  expect(ServiceResponse.handleResponseError(failure)).toMatchObject(withEnvelope);
  expect(ServiceResponse.handleOldResponseError(failure)).toMatchObject({ status: 'error', code: old });
});

test.each([
  ['0003', true],
  ['old', true],
  ['0000', true],
  ['0004', false],
  ['0006', false],
])('a screen handles the code %s itself: %s', (code, isHandled) => {
  expect(ServiceResponse.createResponseError(code, null).isAHandleResponse()).toBe(isHandled);
});

test('cancels running requests at once, and the next facade can send new ones', async () => {
  const hold = sandbox.control.hold('/api/v4/x/');
  const cancelled = ApiFacade.getApiWalletClient('api/v4/x/', ApiFacade.config);
  await hold.arrived;
  const next = ApiFacade.cancelRequests();
  await expect(cancelled).rejects.toThrow('No answer');
  sandbox.control.failNext('/api/v4/x/', 200, { status: 'success' });
  expect(await next.getApiWalletClient('api/v4/x/', next.config)).toMatchObject({ status: 200 });
});

test('registers the device with its push token, or not at all if there is none', async () => {
  const path = '/api/v2/device-info/device-info-update/';
  connectApi({ getPushToken: () => Promise.reject(new Error('no permission')) });
  await updateDeviceInfo();
  expect(sandbox.control.requests(path)).toEqual([]);
  connectApi({ getPushToken: async () => 'push-1' });
  await updateDeviceInfo();
  const [report] = sandbox.control.requests(path);
  expect(report).toMatchObject({ status: 200, body: { registration_id: 'push-1', device_name: 'mock' } });
});
