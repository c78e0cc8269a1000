/** @jest-environment node */
import { createHmac } from 'node:crypto';
import { settings } from './settings.ts';
import { testServer } from './testing.ts';

const sandbox = testServer();

const challengeHeaders = ['x-zelto-otp', 'x-email-access', 'x-email-with-code', 'x-email-not-confirmed'];
const tokens = { access: expect.any(String), refresh: expect.any(String) };

/** Returns the token at the end of the link in the latest mail. */
function mailedToken(email: string, kind: 'link' | 'freezeLink' = 'link'): string {
  return sandbox.control.lastMessage(email, 'mail')?.[kind]?.split('/').at(-1) ?? '';
}

/** Returns the signed token in which the application wraps an e-mail code. */
function signCode(code: string | undefined, username: string): string {
  const encode = (value: object) => Buffer.from(JSON.stringify(value)).toString('base64url');
  const content = `${encode({ alg: 'RS256', typ: 'JWT' })}.${encode({ code, username })}`;
  return `${content}.${createHmac('sha256', settings.emailCodeKey).update(content).digest('base64url')}`;
}

test.each([
  ['argentina@zelto.test', 200, []],
  ['sms@zelto.test', 401, ['x-zelto-otp']],
  ['link@zelto.test', 401, ['x-email-access']],
  ['code@zelto.test', 401, ['x-email-with-code']],
  ['everything@zelto.test', 401, ['x-zelto-otp']],
  ['unconfirmed@zelto.test', 401, ['x-email-not-confirmed']],
  ['frozen@zelto.test', 403, []],
])('answers the first login of %s with status %i', async (email, status, challenges) => {
  const answer = await sandbox.caller.login(email);
  expect(answer.status).toBe(status);
  expect(challengeHeaders.filter((name) => answer.headers.get(name))).toEqual(challenges);
});

it('reports a wrong password and sends no message', async () => {
  const answer = await sandbox.caller.login('link@zelto.test', { password: 'mistyped' });
  expect([answer.status, answer.body.detail]).toEqual([401, 'Las credenciales no son validas']);
  expect(sandbox.control.messages('link@zelto.test')).toEqual([]);
});

it('refuses the tokens that were issued before a reset', async () => {
  jest.spyOn(Date, 'now').mockReturnValue(Date.now());
  const { refresh } = (await sandbox.caller.login('argentina@zelto.test')).body;
  sandbox.control.reset();
  await sandbox.caller.login('argentina@zelto.test');
  const answer = await sandbox.caller.call('/auth/api/sso/token/refresh/', { body: { refresh, pin: false } });
  jest.restoreAllMocks();
  expect(answer.status).toBe(401);
});

describe('second factor', () => {
  async function sentCode(email: string, method: string) {
    const { body } = await sandbox.caller.login(email);
    const device = body.devices.find((candidate: { method: string }) => candidate.method === method);
    expect(device).not.toHaveProperty('secret');
    await sandbox.caller.call(`/auth/api/2fa/devices/${device.persistent_id}/generate-challenge/`, {
      method: 'PUT',
      body: { username: email, password: 'Zelto1234', selectedMethod: method, restore_info: {} },
    });
    return sandbox.control.lastMessage(email)?.code;
  }

  it('accepts a sent code only once and only for five minutes', async () => {
    const otp = await sentCode('sms@zelto.test', 'sms');
    expect((await sandbox.caller.login('sms@zelto.test', { otp })).body).toEqual(tokens);
    expect((await sandbox.caller.login('sms@zelto.test', { otp })).status).toBe(400);
    const late = await sentCode('sms@zelto.test', 'sms');
    sandbox.control.advance({ minutes: 6 });
    sandbox.control.setRefusedCodeStatus(401);
    const refused = await sandbox.caller.login('sms@zelto.test', { otp: late });
    expect([refused.status, refused.body.detail]).toEqual([401, 'Invalid two factor token']);
    expect(refused.headers.get('x-zelto-otp')).toBe('required');
  });

  it('accepts the codes of a push and of a generator, each only for its own method', async () => {
    const email = 'methods@zelto.test';
    const otp = await sentCode(email, 'push');
    expect(sandbox.control.lastMessage(email, 'push')?.data).toEqual({ token: otp });
    expect((await sandbox.caller.login(email, { otp, selectedMethod: 'sms' })).status).toBe(400);
    expect((await sandbox.caller.login(email, { otp })).status).toBe(200);
    const generated = sandbox.control.generatorCode(email);
    expect((await sandbox.caller.login(email, { otp: generated, selectedMethod: 'generator' })).status).toBe(
      200,
    );
  });
});

it('asks for second factor, link and code in one login, and trusts the device from then on', async () => {
  const email = 'everything@zelto.test';
  const otp = sandbox.control.generatorCode(email);
  const held = await sandbox.caller.login(email, { otp });
  expect(challengeHeaders.filter((name) => held.headers.get(name))).toEqual([
    'x-email-access',
    'x-email-with-code',
  ]);
  const code = sandbox.control.lastMessage(email)?.code;
  const completed = await sandbox.caller.call('/auth/authentication/complete-login-code/', {
    body: { data: signCode(code, email) },
  });
  expect(completed.body).toEqual(tokens);
  expect((await sandbox.caller.login(email, { otp })).status).toBe(200);
});

it('completes a login by its link only once and only within 15 minutes', async () => {
  const complete = () =>
    sandbox.caller.call(`/auth/authentication/complete-login/${mailedToken('link@zelto.test')}/`, {
      method: 'POST',
      body: {},
    });
  await sandbox.caller.login('link@zelto.test');
  expect((await complete()).body).toEqual(tokens);
  expect((await complete()).status).toBe(400);
  sandbox.control.forgetDevices('link@zelto.test');
  await sandbox.caller.login('link@zelto.test');
  sandbox.control.advance({ minutes: 16 });
  expect((await complete()).status).toBe(400);
});

it('refuses a wrong e-mail code, an invalid signature and a code that a newer one has replaced', async () => {
  const email = 'code@zelto.test';
  const complete = (data: string) =>
    sandbox.caller.call('/auth/authentication/complete-login-code/', { body: { data } });
  await sandbox.caller.login(email);
  const first = sandbox.control.lastMessage(email)?.code;
  expect((await complete(signCode('000000', email))).status).toBe(400);
  expect((await complete(`${signCode(first, email)}x`)).status).toBe(400);
  await sandbox.caller.call('/auth/authentication/resend-complete-login-code/', {
    body: { username: email },
  });
  expect((await complete(signCode(first, email))).status).toBe(400);
  expect((await complete(signCode(sandbox.control.lastMessage(email)?.code, email))).status).toBe(200);
});

it('freezes the account by the link in the mail about a login, and ends its sessions', async () => {
  const email = 'argentina@zelto.test';
  const call = await sandbox.caller.signedIn(email);
  await sandbox.caller.call(`/auth/api/login-attempt/freeze/${mailedToken(email, 'freezeLink')}/`, {
    body: {},
  });
  expect((await call('/auth/api/users/me/')).status).toBe(401);
  expect((await sandbox.caller.login(email)).status).toBe(403);
});

describe('session', () => {
  const refresh = (token: string) =>
    sandbox.caller.call('/auth/api/sso/token/refresh/', { body: { refresh: token, pin: false } });
  const ask = (token: string) => sandbox.caller.call('/auth/api/users/me/', { token });

  it('returns new tokens for a refresh token, and refuses the old one', async () => {
    const first = (await sandbox.caller.login('argentina@zelto.test')).body;
    const second = (await refresh(first.refresh)).body;
    expect((await ask(second.access)).status).toBe(200);
    expect((await refresh(first.refresh)).status).toBe(401);
    expect((await refresh(second.access)).status).toBe(401);
    expect((await refresh(second.refresh)).status).toBe(200);
  });

  it('ends with the logout', async () => {
    const { access, refresh: token } = (await sandbox.caller.login('argentina@zelto.test')).body;
    await sandbox.caller.call('/auth/api/sso/logout/', { body: { refresh: token } });
    expect([(await ask(access)).status, (await refresh(token)).status]).toEqual([401, 401]);
  });

  it('refuses an expired access token, and a valid one if the control says so', async () => {
    sandbox.control.setTokenLifetimes({ access: -1 });
    const expired = (await sandbox.caller.login('argentina@zelto.test')).body;
    expect((await ask(expired.access)).status).toBe(401);
    sandbox.control.setTokenLifetimes({ access: 120 });
    const fresh = (await refresh(expired.refresh)).body;
    expect((await ask(fresh.access)).status).toBe(200);
    sandbox.control.refuseAccessTokens();
    expect((await ask(fresh.access)).status).toBe(401);
    expect((await ask((await refresh(fresh.refresh)).body.access)).status).toBe(200);
  });
});

test('the client for tests refuses a customer whose login needs a second factor', async () => {
  await expect(sandbox.caller.signedIn('sms@zelto.test')).rejects.toThrow(
    "sms@zelto.test can't log in with only a password",
  );
});
