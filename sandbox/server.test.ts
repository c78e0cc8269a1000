/** @jest-environment node */
import { nodeFetch } from './testClient.ts';
import { testServer } from './testing.ts';

const sandbox = testServer();

const me = '/auth/api/users/me/';

describe('request validation', () => {
  test.each([
    ['no device id', { headers: { 'X-Mobile-Device-Id': '' } }, 400],
    ['a malformed language', { headers: { 'QZ-Accept-Language': 'spanish' } }, 400],
    ['an unknown query', { path: `${me}?verbose=1` }, 400],
    ['an invalid token', { headers: { Authorization: 'Bearer a.b.c' } }, 401],
    ['no token', { headers: { Authorization: '' } }, 401],
    ['an unsupported method', { method: 'DELETE' }, 405],
    ['a path without its trailing slash', { path: '/auth/api/users/me' }, 404],
  ])(
    'refuses a request with %s',
    async (_what, {
      path = me,
      ...options
    }: { path?: string; method?: string; headers?: object }, status) => {
      const call = await sandbox.caller.signedIn('argentina@zelto.test');
      expect((await call(path, options as object)).status).toBe(status);
    },
  );

  test.each([
    ['an unknown field', { pending_review: true, stars: 5 }, 'stars'],
    ['a wrong type', { pending_review: 'no' }, 'pending_review'],
    ['a missing field', {}, 'pending_review'],
  ])('refuses a body with %s and names the field', async (_what, body, field) => {
    const call = await sandbox.caller.signedIn('argentina@zelto.test');
    const answer = await call('/main/api/v3/reviews/app/', { body });
    expect([answer.status, Object.keys(answer.body.errors)]).toEqual([400, [field]]);
  });
});

it('allows cross-origin requests with cookies and exposes the session headers', async () => {
  const origin = 'http://localhost:8081';
  const preflight = await nodeFetch(`${sandbox.url}${me}`, {
    method: 'OPTIONS',
    headers: { Origin: origin, 'Access-Control-Request-Headers': 'authorization' },
  });
  expect(preflight.headers.get('access-control-allow-headers')).toMatch(/Authorization.*QZ-Accept-Language/);
  expect(preflight.headers.get('access-control-allow-origin')).toBe(origin);

  const { headers } = await sandbox.caller.login('argentina@zelto.test', {}, { Origin: origin });
  expect(headers.get('access-control-allow-credentials')).toBe('true');
  expect(headers.get('access-control-expose-headers')).toContain('x-session-id');
});

describe('faults', () => {
  const review = '/main/api/v3/reviews/app/';

  it('answers with each configured fault once, in order, then normally', async () => {
    const call = await sandbox.caller.signedIn('argentina@zelto.test');
    sandbox.control.failNext(
      '/api/v3/reviews/app/',
      429,
      { detail: 'Slow down' },
      { headers: { 'retry-after': '7' } },
    );
    sandbox.control.failNext(`${sandbox.url}${review}`, 502, '<h1>Bad gateway</h1>');
    const first = await call(review);
    expect([first.status, first.body.detail, first.headers.get('retry-after')]).toEqual([
      429,
      'Slow down',
      '7',
    ]);
    const second = await call(review);
    expect([second.status, second.headers.get('content-type')]).toEqual([502, 'text/html']);
    expect((await call(review)).status).toBe(200);
  });

  it('processes a request and drops its response', async () => {
    const call = await sandbox.caller.signedIn('argentina@zelto.test');
    sandbox.control.fault(review, { method: 'POST', processed: true, loss: 'drop' });
    await expect(call(review, { body: { pending_review: false } })).rejects.toThrow();
    expect((await call(review)).body).toEqual({ pending_review: false });
  });

  it('holds a request until it is released', async () => {
    const call = await sandbox.caller.signedIn('argentina@zelto.test');
    const hold = sandbox.control.hold(review);
    let answered = false;
    const answer = call(review).then(() => {
      answered = true;
    });
    await hold.arrived;
    await call(me);
    expect(answered).toBe(false);
    hold.release();
    await answer;
  });
});

it('lists the received requests and can be controlled over HTTP', async () => {
  const call = await sandbox.caller.signedIn('argentina@zelto.test');
  await call('/main/api/v3/reviews/app/', { body: { pending_review: false } });
  const log = await sandbox.caller.call('/control/requests', { body: ['/api/v3/reviews/app/', 'POST'] });
  expect(log.body).toEqual([
    expect.objectContaining({
      body: { pending_review: false },
      status: 200,
      headers: expect.objectContaining({ 'qz-accept-language': 'es-AR' }),
    }),
  ]);
  await sandbox.caller.call('/control/reset', { method: 'POST' });
  expect((await call(me)).status).toBe(401);
  expect((await sandbox.caller.call('/control/customer', { body: ['nobody@zelto.test'] })).status).toBe(400);
});
