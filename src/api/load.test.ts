import { errorMonitoring } from '@/platform/errorMonitoring';
import { setLogged } from '@/store/appActions';
import { accountConstants } from '@/store/constants/accountConstants';
import { USER_RESET } from '@/store/slice';
import { store } from '@/store/store';
import { aceptTermsAndConditions } from './actions/termsAndConditionsActions';
import { change } from './change';
import { endpoints } from './endpoints';
import { createLatestRequest } from './latest';
import { acceptsStoredData, type Load, load } from './load';
import { createApi } from './request/createApi';
import { testSandbox } from './testing/testSandbox';
import { emitLogout } from './userEpoch';

const sandbox = testSandbox();
const path = '/api/v3/accounts/me/';
const { GET_ACCOUNT_REQUEST, GET_ACCOUNT_SUCCESS, GET_ACCOUNT_FAILURE } = accountConstants;

type LoadOptions = Partial<Omit<Load<unknown, unknown>, 'request'>>;

const getAccount = (options: LoadOptions = {}) =>
  load({
    request: GET_ACCOUNT_REQUEST,
    success: GET_ACCOUNT_SUCCESS as never,
    failure: GET_ACCOUNT_FAILURE,
    forceFetch: true,
    send: (api) => api.get(endpoints.accountMeUrl),
    ...options,
  });

const account = () => store.getState().account;

beforeEach(() => sandbox.signIn('colombia@zelto.test'));

test('stores the response with its date and returns it to the caller', async () => {
  const loading = store.dispatch(getAccount());
  expect(account().isLoading).toBe(true);
  expect(await loading).toEqual({
    status: 'done',
    type: GET_ACCOUNT_SUCCESS,
    payload: { data: account().data, updatedAt: account().updatedAt },
  });
  expect(account()).toMatchObject({ isLoading: false, fetched: true, data: { country: 'CO' } });
});

test("drops only those entries of a list that aren't records", async () => {
  sandbox.control.failNext(path, 200, [{ id: 1 }, null, { id: 2 }]);
  const outcome = await store.dispatch(getAccount({ success: 'ADDRESS_SUCCESS' }));
  expect(outcome).toMatchObject({ payload: { data: [{ id: 1 }, { id: 2 }] } });
});

interface Failure {
  what: string;
  arm?: () => unknown;
  options?: LoadOptions;
  status?: string;
  error?: string;
}

test.each<Failure>([
  {
    what: 'refused',
    arm: () => sandbox.control.failNext(path, 400, { detail: 'No', message: 'Never' }),
    status: 'refused',
    error: 'No',
  },
  {
    what: 'refused with a message',
    arm: () => sandbox.control.failNext(path, 400, { message: 'Never' }),
    status: 'refused',
    error: 'Never',
  },
  { what: 'lost', arm: () => sandbox.control.fault(path, { loss: 'drop' }) },
  { what: 'without a session', arm: () => sandbox.control.refuseAccessTokens(), status: 'refused' },
  { what: 'not even built', options: { config: () => Promise.reject(new Error('locked')) } },
  {
    what: 'answered with something else',
    arm: () => sandbox.control.failNext(path, 200, { detail: 'Maintenance' }),
  },
])('treats a request that is $what as failed, and its slice stops loading', async (failure) => {
  failure.arm?.();
  expect(await store.dispatch(getAccount(failure.options))).toMatchObject({
    status: failure.status ?? 'unknown',
    type: GET_ACCOUNT_FAILURE,
    // If the back end sends no text, a general one is stored, so that the slice shows the failure.
    payload: { error: failure.error ?? 'error_handler_title' },
  });
  expect(account().isLoading).toBe(false);
});

test('reports a mistake of ours, and a response that lacks what the store needs, but not again after a retry', async () => {
  const loadWithNotice = () => {
    sandbox.control.failNext(path, 200, { detail: 'Maintenance' });
    return store.dispatch(getAccount());
  };
  expect([await loadWithNotice(), await loadWithNotice()]).toMatchObject([
    { status: 'unknown' },
    { status: 'unknown' },
  ]);
  expect(jest.mocked(errorMonitoring.report).mock.calls).toEqual([
    // From the request above that is not even built.
    [new Error('locked'), 'request'],
    [new Error(`The response to ${GET_ACCOUNT_REQUEST} lacks what the application needs`), 'response'],
  ]);
});

test('skips a request whose session has ended, and the slice stops loading', async () => {
  store.dispatch(setLogged(true));
  sandbox.control.endSessions('colombia@zelto.test');
  sandbox.control.refuseAccessTokens();
  expect(await store.dispatch(getAccount())).toMatchObject({ status: 'skipped' });
  expect(account()).toMatchObject({ isLoading: false, fetched: false });
  store.dispatch(setLogged(false));
});

test('ignores a response that arrives after the logout', async () => {
  const hold = sandbox.control.hold(path);
  const loading = store.dispatch(getAccount());
  await hold.arrived;
  emitLogout();
  store.dispatch({ type: USER_RESET });
  const afterLogout = store.getState();
  hold.release();
  expect(await loading).toMatchObject({ status: 'skipped' });
  expect(store.getState()).toBe(afterLogout);
});

const asItIs = () => ({
  status: 200,
  body: { ...sandbox.control.customer('colombia@zelto.test').account },
});

test('repeats a request that was sent before a change, unless it was cancelled', async () => {
  const changeHandle = async (qz_tag: string) =>
    change({}, async () => (await createApi('')).patch(endpoints.editZeltoTag, { qz_tag }));
  const late = sandbox.control.hold(path, asItIs());
  const loading = store.dispatch(getAccount());
  await late.arrived;
  await changeHandle('new.tag.1');
  late.release();
  await loading;
  expect(account().data).toMatchObject({ qz_tag: 'new.tag.1' });
  expect(sandbox.control.requests(path)).toHaveLength(2);

  const latest = createLatestRequest();
  const later = sandbox.control.hold(path, asItIs());
  const send: Load<unknown>['send'] = (api, signal) => api.get(endpoints.accountMeUrl, { signal });
  const forgotten = store.dispatch(getAccount({ latest, send }));
  await later.arrived;
  latest.forget();
  await changeHandle('new.tag.2');
  later.release();
  expect(await forgotten).toMatchObject({ status: 'skipped' });
  expect(sandbox.control.requests(path)).toHaveLength(3);
});

test('keeps the newer data when an earlier request is answered last', async () => {
  const late = sandbox.control.hold(path, asItIs());
  const loading = store.dispatch(getAccount());
  await late.arrived;
  // As if the handle had been changed on another device.
  sandbox.control.customer('colombia@zelto.test').account.qz_tag = 'new.tag.3';
  await store.dispatch(getAccount());
  late.release();
  await loading;
  expect(account().data).toMatchObject({ qz_tag: 'new.tag.3' });
});

test("doesn't store the accepted terms of a customer who has logged out meanwhile", async () => {
  const hold = sandbox.control.hold(endpoints.aceptedTermsAndConditionsUrl, { status: 200, body: {} });
  const accepting = store.dispatch(aceptTermsAndConditions(7));
  await hold.arrived;
  emitLogout();
  store.dispatch({ type: USER_RESET });
  const afterLogout = store.getState();
  hold.release();
  expect(await accepting).toBeNull();
  expect(store.getState()).toBe(afterLogout);
});

test('dispatches and sends nothing if a load is skipped', async () => {
  const before = store.getState();
  const skipped = getAccount({ skipIf: (state) => acceptsStoredData('LAZY_FETCH', state.account.data) });
  expect(await store.dispatch(skipped)).toMatchObject({ status: 'skipped' });
  expect(store.getState()).toBe(before);
  expect(sandbox.control.requests(path)).toEqual([]);
});
