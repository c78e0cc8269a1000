import { secureStorage } from '@/platform/secureStorage';
import { endpoints } from '../endpoints';
import { connectApi } from '../host';
import { createApi } from '../request/createApi';
import { answeringTimers, testSandbox } from '../testing/testSandbox';
import { emitLogout } from '../userEpoch';
import { SessionManager } from './SessionManager';

const sandbox = testSandbox();
const session = SessionManager.getInstance();
const logout = jest.fn();
const sessionWasRenewed = jest.fn();
const refreshPath = '/api/sso/token/refresh/';
const anna = 'argentina@zelto.test';
const bruno = 'brasil@zelto.test';

beforeEach(() => {
  logout.mockClear();
  sessionWasRenewed.mockClear();
  connectApi({ logout, onSessionRenewed: sessionWasRenewed });
});

/** Signs in with an access token that is about to expire, and returns that token. */
async function signInBriefly(email = anna) {
  sandbox.control.setTokenLifetimes({ access: 30 });
  await sandbox.signIn(email);
  sandbox.control.setTokenLifetimes({ access: 600 });
  return session.accessToken;
}

const storedTokens = () =>
  Promise.all([session.getAccessTokenFromStorage(), session.getRefreshTokenFromStorage()]);

test('ten requests with an expiring token share one refresh', async () => {
  const expiring = await signInBriefly();
  const tokens = await Promise.all(Array.from({ length: 10 }, () => session.checkAccessToken()));
  expect(new Set(tokens)).toEqual(new Set([session.accessToken]));
  expect(session.accessToken).not.toBe(expiring);
  expect(await storedTokens()).toEqual([session.accessToken, session.refreshToken]);
  expect(sandbox.control.requests(refreshPath)).toHaveLength(1);
});

test.each([
  { seconds: 75, margin: SessionManager.MIN_SECONDS, isExpired: false },
  { seconds: 75, margin: SessionManager.MIN_SECONDS_INTERVAL, isExpired: true },
  { seconds: 59.5, margin: SessionManager.MIN_SECONDS, isExpired: true },
])('$seconds s left with a margin of $margin s: expired $isExpired', ({ seconds, margin, isExpired }) => {
  expect(session.isExpired(Date.now() / 1000 + seconds, margin)).toBe(isExpired);
});

test.each([-1, 1])(
  "refreshes the access token when it runs out, even if the phone's clock is %i hours ahead",
  async (hours) => {
    const ahead = hours * 3_600_000;
    let time = Date.now();
    let isAsked = true;
    // The sandbox runs in the same process, so the clock is right only while it handles a request.
    const now = jest.spyOn(Date, 'now').mockImplementation(() => time + (isAsked ? 0 : ahead));
    const { fetch } = globalThis;
    const service = jest.spyOn(globalThis, 'fetch').mockImplementation(async (...request) => {
      isAsked = true;
      return fetch(...request).finally(() => {
        isAsked = false;
      });
    });
    await sandbox.signIn(anna);
    isAsked = false;
    await session.setTokens(String(session.accessToken), String(session.refreshToken));
    const first = await session.checkAccessToken();
    expect(await session.checkAccessToken()).toBe(first);
    expect(sandbox.control.requests(refreshPath)).toHaveLength(0);
    // Renewed tokens are refreshed in time as well, whatever time of issue they contain.
    for (const _renewal of [1, 2]) {
      const last = session.accessToken;
      time += 9.5 * 60_000;
      expect(await session.checkAccessToken()).not.toBe(last);
    }
    now.mockRestore();
    service.mockRestore();
  },
);

type Asked = Parameters<typeof session.checkAccessToken>;
const unlock: Asked = [SessionManager.MIN_SECONDS_INTERVAL, true];

test.each<{ what: string; status?: number; asked: Asked; result: string }>([
  { what: 'that is refused', status: 401, asked: [], result: 'logged out' },
  { what: 'that fails with a server error', status: 503, asked: [], result: 'old token' },
  {
    what: 'that is refused as too many requests at the unlock',
    status: 429,
    asked: unlock,
    result: 'rejection',
  },
  { what: 'without tokens in the response', status: 200, asked: [], result: 'old token' },
  { what: 'without a response', asked: [], result: 'old token' },
  { what: 'without a response at the unlock', asked: unlock, result: 'rejection' },
])('a refresh $what gives: $result', async ({ status, asked, result }) => {
  const expiring = await signInBriefly();
  if (status) sandbox.control.failNext(refreshPath, status);
  else sandbox.control.fault(refreshPath, { loss: 'drop' });
  const response = session.checkAccessToken(...asked);

  if (result === 'rejection') await expect(response).rejects.toThrow('Cant refresh the JWT');
  else expect(await response).toBe(result === 'old token' ? expiring : undefined);
  expect(logout.mock.calls).toEqual(result === 'logged out' ? [[false]] : []);
  expect((await storedTokens())[0]).toBe(result === 'logged out' ? undefined : expiring);
  // The next check refreshes the token.
  if (result !== 'logged out') expect(await session.checkAccessToken()).not.toBe(expiring);
});

test('keeps using the refresh token if a refresh returns no new one', async () => {
  await signInBriefly();
  const { refreshToken } = session;
  sandbox.control.failNext(refreshPath, 200, { access: 'renewed' });
  expect(await session.checkAccessToken()).toBe('renewed');
  expect(await storedTokens()).toEqual(['renewed', refreshToken]);
});

test('token checks wait until a refused session has ended, and so does the check at the unlock', async () => {
  await signInBriefly();
  sandbox.control.failNext(refreshPath, 401);
  let late: Promise<unknown> | undefined;
  let hasEnded = false;
  logout.mockImplementationOnce(async () => {
    late = session.checkAccessToken(...unlock).then(() => expect(hasEnded).toBe(true));
    await new Promise((resolve) => setTimeout(resolve, 20));
    hasEnded = true;
  });
  const asked = ([[], unlock] as Asked[]).map(async (options) => {
    expect(await session.checkAccessToken(...options)).toBeUndefined();
    expect(hasEnded).toBe(true);
  });
  await Promise.all(asked);
  await late;
  expect(logout).toHaveBeenCalledTimes(1);
});

test('two browser tabs share a session, although its refresh token is accepted only once', async () => {
  const expiring = await signInBriefly();
  const renewed = await new SessionManager().checkAccessToken();
  expect(await session.checkAccessToken()).toBe(renewed);
  expect(renewed).not.toBe(expiring);
  expect(logout).not.toHaveBeenCalled();
});

describe.each([200, 401])('a refresh whose response (%i) comes too late', (status) => {
  async function refreshWhile(change: () => Promise<unknown>) {
    await signInBriefly();
    const hold = sandbox.control.hold(refreshPath, status === 200 ? {} : { status });
    const token = session.checkAccessToken();
    await hold.arrived;
    await change();
    hold.release();
    return token;
  }

  test('does not restore the session after a logout', async () => {
    expect(await refreshWhile(() => session.removeTokens())).toBeUndefined();
    expect(await storedTokens()).toEqual([undefined, undefined]);
    expect(logout).not.toHaveBeenCalled();
  });

  test('does not affect the session of the next user', async () => {
    const token = await refreshWhile(async () => {
      await signInBriefly(bruno);
      await session.checkAccessToken();
    });
    expect(token).toBe(session.accessToken);
    expect(sandbox.control.world.sessions.authenticate(`Bearer ${token}`).customer.email).toBe(bruno);
    expect(await storedTokens()).toEqual([session.accessToken, session.refreshToken]);
    expect(logout).not.toHaveBeenCalled();
  });

  test("does not let a request of the previous user use the next user's token", async () => {
    const token = await refreshWhile(async () => {
      emitLogout();
      await sandbox.signIn(bruno);
    });
    expect(token).toBeUndefined();
    expect(session.thereIsSessionInMemory()).toBe(true);
  });
});

test("keeps the next user's session if the logout of the previous one takes longer than the login", async () => {
  await sandbox.signIn(anna);
  const slow = sandbox.control.hold('/api/sso/logout/');
  const logoutRequest = session.closeSession();
  await slow.arrived;
  await sandbox.signIn(bruno);
  const nextTokens = await storedTokens();
  slow.release();
  await logoutRequest;
  expect(nextTokens).not.toContain(undefined);
  expect([session.accessToken, session.refreshToken]).toEqual(nextTokens);
  expect(await storedTokens()).toEqual(nextTokens);
});

describe('a back end that never answers', () => {
  beforeEach(() => jest.useFakeTimers(answeringTimers));
  afterEach(() => jest.useRealTimers());

  async function afterAMinute<Result>(path: string, call: () => Promise<Result>) {
    const hold = sandbox.control.hold(path);
    const result = call();
    await hold.arrived;
    await jest.advanceTimersByTimeAsync(60_000);
    return result;
  }

  test('delays calls that need a refresh by one minute at most', async () => {
    const expiring = await signInBriefly();
    const askers = () => Promise.all([session.checkAccessToken(), session.checkAccessToken()]);
    expect(await afterAMinute(refreshPath, askers)).toEqual([expiring, expiring]);
  });

  test('delays a logout by one minute at most', async () => {
    await sandbox.signIn(anna);
    await afterAMinute('/api/sso/logout/', () => session.closeSession());
    expect(await storedTokens()).toEqual([undefined, undefined]);
  });
});

describe('a 401 for a request with an access token', () => {
  const verifySession = jest.spyOn(session, 'verifySession');
  /**
   * Sends three requests, the first two at once, and waits until each 401 is dealt with. Returns the statuses
   * of the responses.
   */
  async function askThrice() {
    const ask = async () => {
      const api = await createApi('RATES_REQUEST');
      return (await api.get(endpoints.ratesUrl))?.status;
    };
    const settled = () => Promise.all(verifySession.mock.results.map(({ value }) => value));
    const first = await Promise.all([ask(), ask()]);
    await settled();
    const answers = [...first, await ask()];
    await settled();
    return answers;
  }

  test.each([
    {
      what: 'renews an access token that the service has dropped',
      refuse: () => sandbox.control.refuseAccessTokens(),
      answers: [undefined, undefined, 200],
      isOver: false,
    },
    {
      what: 'ends the session if the service has ended it',
      refuse: () => sandbox.control.endSessions(anna),
      answers: [undefined, undefined, undefined],
      isOver: true,
    },
    {
      what: 'keeps the session and refreshes the token only once if the back end refuses just this request',
      refuse: () => sandbox.control.failNext(endpoints.ratesUrl, 401, {}, { times: 'always' }),
      answers: [undefined, undefined, undefined],
      isOver: false,
    },
  ])('$what', async ({ refuse, answers, isOver }) => {
    await sandbox.signIn(anna);
    refuse();
    expect(await askThrice()).toEqual(answers);
    expect(sandbox.control.requests(refreshPath)).toHaveLength(1);
    expect(logout.mock.calls).toEqual(isOver ? [[false]] : []);
    // A 401 that arrives after the renewal calls `onSessionRenewed` once more, so the number of calls varies.
    expect(sessionWasRenewed.mock.calls.length > 0).toBe(!isOver);
    expect(session.thereIsSessionInMemory()).toBe(!isOver);
  });

  test('that arrives after the renewal still causes the refused data to be reloaded', async () => {
    await sandbox.signIn(anna);
    const slow = sandbox.control.hold(endpoints.limitsUrl, { status: 401, body: {} });
    const refused = (await createApi('LIMITS_REQUEST', true)).get(endpoints.limitsUrl);
    await slow.arrived;
    sandbox.control.refuseAccessTokens();
    await askThrice();
    sessionWasRenewed.mockClear();
    slow.release();
    await refused;
    expect(sessionWasRenewed).toHaveBeenCalledTimes(1);
    expect(sandbox.control.requests(refreshPath)).toHaveLength(1);
  });
});

describe('damaged tokens', () => {
  test('an access token is replaced', async () => {
    await sandbox.signIn(anna);
    await session.setTokens('no token', session.refreshToken ?? '');
    expect(await session.checkAccessToken()).not.toBe('no token');
    expect(sandbox.control.requests(refreshPath)).toHaveLength(1);
  });

  test('a refresh token ends the session, and a logout still works', async () => {
    await session.setTokens('a.b.c', 'a.b.c');
    await session.closeSession();
    expect(await session.checkAccessToken()).toBeUndefined();
    expect(logout).toHaveBeenCalledWith(false);
    expect(sandbox.control.requests()).toEqual([]);
  });
});

test('logs out and invalidates the refresh token even if the storage fails', async () => {
  await sandbox.signIn(anna);
  const { refreshToken } = session;
  jest.spyOn(secureStorage, 'removeItem').mockRejectedValueOnce(new Error('locked'));
  await session.closeSession();
  expect(session.thereIsSessionInMemory()).toBe(false);
  const [{ body, status } = {}] = sandbox.control.requests('/api/sso/logout/');
  expect([body, status]).toEqual([{ refresh: refreshToken }, 200]);
});
