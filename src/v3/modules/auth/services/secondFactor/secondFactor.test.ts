import { act, renderHook } from '@testing-library/react-native';
import { createElement, type ReactNode } from 'react';
import { Provider } from 'react-redux';
import { getAccountData } from '@/api/actions/accountActions';
import { getUser } from '@/api/actions/userActions';
import { connectApi } from '@/api/host';
import { testSandbox } from '@/api/testing/testSandbox';
import { emitLogout } from '@/api/userEpoch';
import { navigationService } from '@/app/shared/navigation';
import { showToast } from '@/app/shared/toast';
import { loginConstants } from '@/store/constants/loginConstants';
import type { TwoFactorMethod } from '@/store/slices/login';
import { store } from '@/store/store';
import { generateCode } from '../../../../../../sandbox/world/secondFactor';
import { confirmDelete } from '../../screens/methods/deleteMethod';
import { totpService } from '../totpService';
import { confirmCreate } from './confirmCreate';
import { importGenerator } from './importGenerator';
import { confirm2FA } from './twoFactorActions';
import { reloadMethods } from './twoFactorQueries';
import { confirm2faMethod, create2faMethod } from './twoFactorService';
import { useCodeEntry } from './useCodeEntry';
import { useGetZeltoCode } from './useGetZeltoCode';

const sandbox = testSandbox();
const open = jest.spyOn(navigationService, 'navigate').mockReturnValue(undefined);
const ask = jest.spyOn(navigationService, 'push').mockReturnValue(undefined);
const replace = jest.spyOn(navigationService, 'replace').mockReturnValue(undefined);

const wrapper = ({ children }: { children: ReactNode }) => createElement(Provider, { store, children });
const SECRET = 'GEZDGNBVGY3TQOJQGEZDGNBVGY3TQOJQ';
const devices = '/auth/api/v2/2fa/devices/';

beforeEach(() => jest.clearAllMocks());

describe('a new second factor', () => {
  const addGenerator = () =>
    confirmCreate({ method: 'generator', successNavigation: 'Create2faGeneratorQr' });

  it('is added without a code for a customer who has none yet', async () => {
    await sandbox.signIn('argentina@zelto.test');
    await addGenerator();
    const method = expect.objectContaining({
      method: 'generator',
      config_url: expect.stringMatching(/secret=/),
    });
    expect(open.mock.calls).toEqual([['Create2faGeneratorQr', { method }]]);
    expect(sandbox.control.requests(devices)[0]?.body).toEqual({ method: 'generator', name: 'backup' });
  });

  it("isn't active after a wrong code, although the back end already lists it", async () => {
    await sandbox.signIn('argentina@zelto.test');
    const method = await create2faMethod({ method: 'generator', name: 'backup' });
    sandbox.control.failNext('/auth/api/2fa/devices/', 200, [{ ...method, confirmed: false }]);
    await expect(confirm2faMethod(method, { otp: '000000' })).rejects.toBeDefined();
  });

  it("refuses a wrong code, even if the list of second factors can't be loaded", async () => {
    await sandbox.signIn('argentina@zelto.test');
    const method = await create2faMethod({ method: 'generator', name: 'backup' });
    sandbox.control.fault('/auth/api/2fa/devices/', { loss: 'drop' });
    await expect(confirm2faMethod(method, { otp: '000000' })).rejects.toMatchObject({ status: 400 });
  });

  it('is also shown in a profile that was being loaded when it was confirmed', async () => {
    await sandbox.signIn('argentina@zelto.test');
    const method = await create2faMethod({ method: 'generator', name: 'backup' });
    const { arrived, release } = sandbox.control.hold('/auth/api/users/me/', { processed: true });
    const reading = store.dispatch(getUser());
    await arrived;
    const otp = sandbox.control.generatorCode('argentina@zelto.test');
    await confirm2faMethod(method, { otp });
    await reloadMethods();
    release();
    await reading;
    expect(store.getState().user.data?.is_two_factor_enabled).toBe(true);
  });

  it('shows no message if the customer has logged out before the response', async () => {
    const { shownAt } = store.getState().toast_norvela;
    await sandbox.signIn('argentina@zelto.test');
    const { arrived, release } = sandbox.control.hold('/auth/api/v2/2fa/actions/', { status: 401 });
    const adding = addGenerator();
    await arrived;
    emitLogout();
    release();
    expect(await adding).toBe(false);
    expect(store.getState().toast_norvela.shownAt).toBe(shownAt);
  });

  const conflict = (code: string) => ({ status: 'error', detail: '', code: '0005', data: [{ code }] });
  test.each([
    { what: 'a wrong code', code: '123456', refusal: conflict('2fa_create_jwt_token_error'), stays: true },
    { what: 'another conflict', code: '123456', refusal: conflict('2fa_limit'), stays: false },
    { what: 'a conflict without a reason', code: '123456', refusal: { code: '0005' }, stays: false },
    {
      what: 'an error about the code although none was typed',
      refusal: conflict('2fa_create_otp_error'),
      stays: false,
    },
  ])('after $what the screen for the code stays open: $stays', async ({ code, refusal, stays }) => {
    sandbox.control.failNext('/auth/api/v2/2fa/actions/', 200, { data: { needotp: Boolean(code) } });
    sandbox.control.failNext(devices, 409, refusal);
    await addGenerator();
    const guard = ask.mock.calls[0]?.[1] as { handleAction(code: string): Promise<boolean> };
    if (code) expect(await guard.handleAction(code)).toBe(!stays);
    const shown = code ? replace : open;
    expect(shown.mock.calls.some(([route]) => route === 'Create2faError')).toBe(!stays);
  });
});

test.each([
  { what: 'refused', fault: { status: 409, body: {} }, told: 'delete_2fa_method_error', leads: 0 },
  {
    what: 'unknown, because the response was lost',
    fault: { loss: 'drop' },
    told: 'unknown_outcome_title',
    leads: 1,
  },
] as const)('tells the customer how a deletion has ended: $what', async ({ fault, told, leads }) => {
  const showAlert = jest.fn();
  connectApi({ showToast: (text) => showToast(text), showAlert });
  await sandbox.signIn('argentina@zelto.test');
  confirmDelete({ persistent_id: '7', method: 'sms' } as TwoFactorMethod);
  const guard = ask.mock.calls[0]?.[1] as { handleAction(code: string): Promise<boolean> };
  sandbox.control.fault('/auth/api/2fa/devices/7/', fault);
  expect(await guard.handleAction('123456')).toBe(true);
  expect([store.getState().toast_norvela.textToast, ...showAlert.mock.calls.flat()]).toContain(told);
  expect(open.mock.calls.filter(([route]) => route === 'ListMethods2fa')).toHaveLength(leads);
});

test("deleting a generator that was never set up completely keeps the device's own one", async () => {
  const username = 'argentina@zelto.test';
  await sandbox.signIn(username);
  await store.dispatch(getAccountData(true));
  totpService.restoreGenerator({ secret: SECRET, confirmed: true, username, persistent_id: 'own' });
  const remove = async (persistent_id: string) => {
    sandbox.control.failNext(`/auth/api/2fa/devices/${persistent_id}/`, 200);
    confirmDelete({ persistent_id, method: 'app' } as TwoFactorMethod);
    const guard = ask.mock.calls.at(-1)?.[1] as { handleAction(code: string): Promise<boolean> };
    await guard.handleAction('123456');
    return store.getState().keychain.generator?.persistent_id;
  };
  expect([await remove('half-way'), await remove('own')]).toEqual(['own', undefined]);
});

test("deleting a generator that an earlier version has stored keeps another customer's", async () => {
  const username = 'argentina@zelto.test';
  await sandbox.signIn(username);
  await store.dispatch(getAccountData(true));
  const defaultGenerator = { secret: SECRET, confirmed: true, username };
  store.dispatch({
    type: 'STATE_RESTORED',
    payload: { totp: { generators: { defaultGenerator } } },
  } as never);
  const kept = { secret: SECRET, confirmed: true, username: 'somebody@else.test' };
  totpService.restoreGenerator(kept);
  sandbox.control.failNext('/auth/api/2fa/devices/old/', 200);
  confirmDelete({ persistent_id: 'old', method: 'app' } as TwoFactorMethod);
  const guard = ask.mock.calls[0]?.[1] as { handleAction(code: string): Promise<boolean> };
  await guard.handleAction('123456');
  expect(store.getState().keychain.generator).toEqual(kept);
});

test.each([
  { what: 'the deletion', times: 1 },
  { what: 'the deletion and the request for the list', times: 2 },
])('keeps the generator if the network answers $what with a 404', async ({ times }) => {
  const username = 'argentina@zelto.test';
  await sandbox.signIn(username);
  await store.dispatch(getAccountData(true));
  const { factors } = sandbox.control.customer('methods@zelto.test');
  sandbox.control.customer(username).factors = factors.filter((factor) => factor.method === 'app');
  const method = sandbox.control.customer(username).factors[0] as TwoFactorMethod;
  totpService.restoreGenerator({ ...method, secret: SECRET, confirmed: true, username });
  confirmDelete(method);
  const guard = ask.mock.calls[0]?.[1] as { handleAction(code: string): Promise<boolean> };
  sandbox.control.fault('/auth/api/2fa/devices/*', { status: 404, body: '<html>Not here</html>', times });
  await guard.handleAction('123456');
  expect(store.getState().keychain.generator?.secret).toBe(SECRET);
});

describe("the customer's own generator on a new device", () => {
  const username = 'methods@zelto.test';
  const kept = { secret: SECRET, confirmed: true, username: 'somebody@else.test' };
  const method = () => sandbox.control.customer(username).factors[0] as TwoFactorMethod;

  beforeEach(() => {
    const data = { username, password: 'Zelto1234' };
    store.dispatch({ type: loginConstants.REQUEST, payload: { data } });
    totpService.restoreGenerator(kept);
  });

  it('can be imported during a login, with the credentials in place of a session', async () => {
    expect(await importGenerator(method(), ' gezd gnbv gy3t qojq gezd gnbv gy3t qojq ')).toBe('imported');
    const { keychain, totp } = store.getState();
    const generator = totpService.getGenerator(totp, keychain, { username });
    expect(generator && totpService.generateToken(generator).token).toBe(generateCode(SECRET));
    expect(sandbox.control.requests(`${devices}*/`)[0]?.body).toMatchObject({
      username,
      password: 'Zelto1234',
    });
  });

  test.each([
    ['the key of an unknown generator', 'MZXW6YTBOI======', 'refused', undefined],
    ['an invalid key', 'no key 0189!', 'refused', undefined],
    ['a lost connection', SECRET, 'unavailable', { loss: 'drop' }],
    [
      'a refusal for too many requests',
      SECRET,
      'unavailable',
      { status: 429, body: { detail: 'Slow down' } },
    ],
  ] as const)('%s leaves the previous generator unchanged', async (_what, key, outcome, fault) => {
    if (fault) sandbox.control.fault(`${devices}*/`, fault);
    expect(await importGenerator(method(), key)).toBe(outcome);
    expect(store.getState().keychain.generator).toEqual(kept);
  });

  it('makes no codes after it was set up again on another phone', async () => {
    await importGenerator(method(), SECRET);
    const codeOf = async (persistent_id: string) =>
      (await renderHook(() => useGetZeltoCode({ persistent_id }), { wrapper })).result.current;
    expect(await codeOf(method().persistent_id)).toBe(generateCode(SECRET));
    expect(await codeOf('set up since')).toBe('');
  });
});

test('keeps a code that was pasted while the previous one was checked', async () => {
  const { result } = await renderHook(() => useCodeEntry(null, { shouldClearSentCode: true }), { wrapper });
  await act(async () => result.current.changeCode('111111'));
  await act(() =>
    result.current.submit(async () => {
      result.current.changeCode('222222');
      return false;
    }),
  );
  expect(result.current.code).toBe('222222');
});

test('sends no confirmation for a second factor without an id', async () => {
  const outcome = await store.dispatch(confirm2FA({ otp: '123456' }));
  expect(outcome).toEqual({ type: 'FAILURE_CONFIRM_2FA', payload: { error: 'NO_DEVICE_ID' } });
  expect(sandbox.control.requests()).toEqual([]);
});
