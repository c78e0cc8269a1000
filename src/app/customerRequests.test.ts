import { waitFor } from '@testing-library/react-native';
import { endpoints } from '@/api/endpoints';
import { connectApi } from '@/api/host';
import { storePendingPayment } from '@/api/pendingPayments';
import { createRequestConfig } from '@/api/request/APIConfig';
import { createApi } from '@/api/request/createApi';
import { createServiceClient } from '@/api/services/serviceClient';
import { SessionManager } from '@/api/session/SessionManager';
import { answeringTimers, testSandbox } from '@/api/testing/testSandbox';
import { emitLogout } from '@/api/userEpoch';
import { serviceRequest } from '@/money/market/serviceRequest';
import { settings } from '@/settings';
import { walletHost } from '@/v3/modules/wallet/host';

const sandbox = testSandbox();
const session = SessionManager.getInstance();
const customer = 'argentina@zelto.test';
const url = endpoints.accountMeUrl;
const path = url.replace(settings.sandbox, '');
const refreshPath = '/api/sso/token/refresh/';
/** `serviceRequest` returns only the body, so that contains the status too. */
const body = { status: 200 };

interface Client {
  client: string;
  send(method: 'GET' | 'POST', signal?: AbortSignal): Promise<unknown>;
  /**
   * The status that the caller gets if the phone was asleep before a payment was sent. With 200 it was sent: the
   * caller has to check that before.
   */
  afterSleep: number;
  /** Whether the caller gets the response as a text, and finds out whether it is JSON. */
  returnsText?: boolean;
}

/** Every way to send a request in the customer's name. */
const clients: Client[] = [
  {
    client: 'createApi',
    send: async (method, signal) => (await createApi('', true)).request(url, { method, signal }),
    afterSleep: 200,
  },
  {
    client: 'createServiceClient',
    send(method, cancelToken) {
      const service = createServiceClient(settings.sandbox);
      return method === 'GET' ? service.get(path, { cancelToken }) : service.post(path, {}, { cancelToken });
    },
    afterSleep: 200,
  },
  {
    client: 'serviceRequest',
    send: (method) => serviceRequest(method, url),
    afterSleep: 412,
  },
  {
    client: 'walletHost.send',
    send: (method, signal) => walletHost.send(url, { method, signal }),
    afterSleep: 400,
    returnsText: true,
  },
];

/** Resolves with the status that the caller gets. `createApi` returns undefined for a 401. */
const getStatus = (request: Promise<unknown>): Promise<number | 'no answer'> =>
  request.then(
    (response) => (response === undefined ? 401 : (response as typeof body).status),
    (failure) => failure.status ?? 'no answer',
  );

const getSentTokens = () => sandbox.control.requests(path).map(({ headers }) => headers.authorization);

/** Signs in with an access token that has to be renewed before the next request. */
async function signInBriefly() {
  sandbox.control.setTokenLifetimes({ access: 30 });
  await sandbox.signIn(customer);
  sandbox.control.setTokenLifetimes({ access: 600 });
}

test.each(clients)('$client renews the session before it sends the token', async ({ send }) => {
  await signInBriefly();
  const expiring = session.accessToken;
  sandbox.control.failNext(path, 200, body);
  expect(await getStatus(send('GET'))).toBe(200);
  expect(session.accessToken).not.toBe(expiring);
  expect(getSentTokens()).toEqual([`Bearer ${session.accessToken}`]);
});

test.each(clients)('$client sends no token without a session', async ({ send }) => {
  sandbox.control.failNext(path, 200, body);
  expect(await getStatus(send('GET'))).toBe(200);
  expect(getSentTokens()).toEqual([undefined]);
});

test.each([
  {
    client: 'createApi',
    send: async () => (await createApi('', true, await createRequestConfig())).get(url),
  },
  {
    client: 'createServiceClient',
    send: () => createServiceClient(settings.sandbox).get(path, { withoutSession: true }),
  },
])('$client can send a request that has nothing to do with the session', async ({ send }) => {
  await sandbox.signIn(customer);
  const hold = sandbox.control.hold(path, { status: 200, body });
  const response = getStatus(send());
  await hold.arrived;
  emitLogout();
  hold.release();
  expect(await response).toBe(200);
  expect(getSentTokens()).toEqual([undefined]);
});

describe.each([200, 400, 401])('if the customer has logged out before a response (%i)', (status) => {
  test.each(clients)('$client returns it to nobody', async ({ send }) => {
    const showMessage = jest.fn();
    connectApi({ showAlert: showMessage, showToast: showMessage, showGeneralError: showMessage });
    await sandbox.signIn(customer);
    const hold = sandbox.control.hold(path, { status, body });
    const response = getStatus(send('POST'));
    await hold.arrived;
    emitLogout();
    hold.release();
    expect(await response).toBe('no answer');
    await new Promise((resolve) => setTimeout(resolve));
    expect(showMessage).not.toHaveBeenCalled();
  });
});

test.each(clients)('after a 401, $client has the session renewed', async ({ send }) => {
  const [onSessionRenewed, logout] = [jest.fn(), jest.fn()];
  connectApi({ onSessionRenewed, logout });
  await sandbox.signIn(customer);
  sandbox.control.failNext(path, 401);
  expect(await getStatus(send('GET'))).toBe(401);
  await waitFor(() => expect(onSessionRenewed).toHaveBeenCalledTimes(1));
  expect(logout).not.toHaveBeenCalled();
});

test.each(clients)("after a 401, $client has a session ended that can't be renewed", async ({ send }) => {
  const [onSessionRenewed, logout] = [jest.fn(), jest.fn()];
  connectApi({ onSessionRenewed, logout });
  await sandbox.signIn(customer);
  sandbox.control.endSessions(customer);
  sandbox.control.failNext(path, 401);
  expect(await getStatus(send('GET'))).toBe(401);
  await waitFor(() => expect(logout).toHaveBeenCalledWith(false));
  expect(onSessionRenewed).not.toHaveBeenCalled();
});

test.each(clients)(
  '$client returns $afterSleep for a payment if the phone was asleep while the session was renewed',
  async ({ send, afterSleep }) => {
    await sandbox.signIn(customer);
    const payment = await storePendingPayment();
    await signInBriefly();
    const hold = sandbox.control.hold(refreshPath);
    sandbox.control.failNext(path, 200, body);
    const response = getStatus(send('POST'));
    await hold.arrived;
    const now = jest.spyOn(Date, 'now').mockReturnValue(Date.now() + 8 * 3_600_000);
    hold.release();
    expect(await response).toBe(afterSleep);
    now.mockRestore();
    expect(getSentTokens()).toHaveLength(afterSleep === 200 ? 1 : 0);
    if ('end' in payment) payment.end('refused');
  },
);

test.each(clients)('$client rejects without a connection', async ({ send }) => {
  sandbox.control.fault(path, { loss: 'drop' });
  expect(await getStatus(send('GET'))).toBe('no answer');
});

/** Answers the next request. Resolves when the client begins to read the body, with the stream to write it to. */
const answerWithSlowBody = () =>
  new Promise<ReadableStreamDefaultController>((resolve) => {
    jest.spyOn(globalThis, 'fetch').mockImplementationOnce(async (_url, options) => {
      const pull = (stream: ReadableStreamDefaultController) => {
        options?.signal?.addEventListener('abort', () => stream.error(new TypeError('aborted')));
        resolve(stream);
      };
      return new Response(new ReadableStream({ pull }, { highWaterMark: 0 }));
    });
  });

test.each(clients)('$client rejects if the connection breaks in the middle of the body', async ({ send }) => {
  const reading = answerWithSlowBody();
  const response = getStatus(send('GET'));
  const stream = await reading;
  stream.enqueue(new TextEncoder().encode('{"status":'));
  stream.error(new TypeError('terminated'));
  expect(await response).toBe('no answer');
});

test.each(clients)('$client rejects if the customer logs out in the middle of the body', async ({ send }) => {
  const reading = answerWithSlowBody();
  const response = getStatus(send('GET'));
  const stream = await reading;
  emitLogout();
  stream.enqueue(new TextEncoder().encode(JSON.stringify(body)));
  stream.close();
  expect(await response).toBe('no answer');
});

test.each(clients)('$client rejects half a text, unless it returns texts', async ({ send, returnsText }) => {
  sandbox.control.failNext(path, 200, '{"status":');
  expect(await getStatus(send('GET'))).toBe(returnsText ? 200 : 'no answer');
});

test.each(clients)('$client waits for the body for a minute at most', async ({ send }) => {
  jest.useFakeTimers(answeringTimers);
  try {
    const reading = answerWithSlowBody();
    const response = getStatus(send('GET'));
    await reading;
    await jest.advanceTimersByTimeAsync(60_000);
    expect(await response).toBe('no answer');
  } finally {
    jest.useRealTimers();
  }
});

const cancellable = clients.filter(({ client }) => client !== 'serviceRequest');
test.each(cancellable)('$client rejects at once if the caller cancels the request', async ({ send }) => {
  const controller = new AbortController();
  const hold = sandbox.control.hold(path);
  const response = getStatus(send('GET', controller.signal));
  await hold.arrived;
  controller.abort();
  expect(await response).toBe('no answer');
});
