import { act, renderHook } from '@testing-library/react-native';
import { getBalances } from '@/api/actions/balanceActions';
import { postTransaction } from '@/api/actions/transactionsActions';
import { connectApi } from '@/api/host';
import { createApi } from '@/api/request/createApi';
import { testSandbox } from '@/api/testing/testSandbox';
import { navigationRef, navigationService } from '@/app/shared/navigation';
import { showPaymentAlert } from '@/app/shared/pushAlert';
import { hideToastNorvela } from '@/app/shared/toast';
import { setLogged } from '@/store/appActions';
import { store } from '@/store/store';
import { useCreateTransaction } from './useCreateTransaction';

jest.mock('@/app/shared/pushAlert');

const sandbox = testSandbox();
const path = '/api/v3/transactions/';
const push = jest.spyOn(navigationService, 'push').mockReturnValue(undefined);
const close = jest.spyOn(navigationService, 'close').mockReturnValue(undefined);
const ends = { onDone: jest.fn(), onRefused: jest.fn(), onOutcomeUnknown: jest.fn() };
const heard = () => Object.values(ends).map((end) => end.mock.calls.length);

beforeEach(async () => {
  jest.clearAllMocks();
  store.dispatch(hideToastNorvela());
  connectApi({ showAlert: jest.fn(), showToast: jest.fn() });
  await sandbox.signIn('argentina@zelto.test');
  gift.gateway_data.to_qz_tag = sandbox.control.customer('mexico@zelto.test').account.qz_tag;
});

const gift = {
  txn_type: 'SEND',
  amount: '5',
  currency: 'ZQD',
  gateway: 'balance',
  gateway_data: { to_qz_tag: '', reason: '' },
};
const creation = (guarded = false) => ({
  ...ends,
  send: async (otp_code?: string) =>
    postTransaction(await createApi('CREATE_TRANSACTION_REQUEST'), { ...gift, otp_code }),
  secondFactor: guarded ? { currency: 'ZQD', amount: '1', gateway: 'balance', txnType: 'SEND' } : undefined,
});
const sent = () => sandbox.control.requests(path, 'POST').map(({ body }) => body as { otp_code?: string });
const setUp = async () => (await renderHook(() => useCreateTransaction())).result;

test('three presses on two screens create one payment, and the second screen says why it has to wait', async () => {
  const showToast = jest.fn();
  connectApi({ showToast });
  const [one, other] = [await setUp(), await setUp()];
  await act(() =>
    Promise.all([
      one.current.create(creation()),
      one.current.create(creation()),
      other.current.create(creation()),
    ]),
  );
  expect(heard()).toEqual([1, 0, 0]);
  expect(showToast.mock.calls).toEqual([['earlier_payment_under_way', 'trouble']]);
  expect(sent()).toHaveLength(1);
  expect(one.current.isCreating).toBe(false);
});

test.each([
  { what: 'a refusal', fault: { status: 400, body: { detail: 'No' } }, status: [0, 1, 0] },
  { what: 'a lost response', fault: { loss: 'drop' as const, processed: true }, status: [0, 0, 1] },
  {
    what: 'a notice instead of a transaction',
    fault: { status: 200, body: { detail: 'Soon' } },
    status: [0, 0, 1],
  },
])('$what does not count as a success', async ({ fault, status }) => {
  const screen = await setUp();
  sandbox.control.fault(path, { method: 'POST', ...fault });
  await act(() => screen.current.create(creation()));
  expect(heard()).toEqual(status);
});

test.each([
  { what: 'because of a limit', status: 409, body: { detail: 'Daily limit exceeded' }, alerts: [] },
  { what: 'with a reason', status: 400, body: { promise: ['Too late'] }, alerts: [['Too late']] },
])('a refusal $what is shown once if the screen names the reason', async ({ status, body, alerts }) => {
  const showAlert = jest.fn();
  connectApi({ showAlert, openErrorLimits: jest.fn() });
  const screen = await setUp();
  sandbox.control.fault(path, { method: 'POST', status, body });
  const send = async () => postTransaction(await createApi('CONFIRM_SWAP_REQUEST'), gift);
  await act(() => screen.current.create({ ...ends, send, showsReason: true }));
  expect(showAlert).not.toHaveBeenCalled();
  expect(jest.mocked(showPaymentAlert).mock.calls).toEqual(alerts);
});

test.each([400, 409])('a refusal (%i) is shown with its reason, and a toast follows', async (status) => {
  const showAlert = jest.fn();
  connectApi({ showAlert });
  const screen = await setUp();
  sandbox.control.fault(path, { method: 'POST', status, body: { detail: 'Too late' } });
  const send = async () => postTransaction(await createApi('CONFIRM_SWAP_REQUEST'), gift);
  await act(() => screen.current.create({ ...ends, send }));
  expect(store.getState().toast_norvela.textToast).toBe('error_handler_title');
  expect(showAlert.mock.calls).toEqual([['Too late', '']]);
});

test.each([
  { what: 'an unknown outcome', status: [0, 0, 1] },
  { what: 'an unknown outcome if the transactions cannot be loaded', isUnreadable: true, status: [0, 0, 1] },
  { what: 'a refusal if it names a limit', detail: 'Daily limit exceeded', status: [0, 1, 0] },
  { what: 'a refusal if the equal payment was made earlier', secondsBefore: 10, status: [0, 1, 0] },
])(
  'when the platform repeats a request by itself, the resulting conflict counts as $what',
  async ({ isUnreadable, detail = 'Used', secondsBefore = 0, status }) => {
    connectApi({ openErrorLimits: jest.fn() });
    await store.dispatch(getBalances());
    const screen = await setUp();
    const send = async () => {
      const api = await createApi('CONFIRM_SWAP_REQUEST');
      if (isUnreadable) sandbox.control.failNext(path, 503, {}, { method: 'GET', times: 'always' });
      else await postTransaction(api, gift);
      sandbox.control.advance({ seconds: secondsBefore });
      sandbox.control.failNext(path, 409, { detail });
      return postTransaction(api, gift);
    };
    await act(() => screen.current.create({ ...ends, send }));
    expect(heard()).toEqual(status);
  },
);

describe('when the back end requires a code', () => {
  async function guard(options = {}) {
    const screen = await setUp();
    sandbox.control.failNext(`${path}need-otp/`, 200, { needotp: true });
    await act(() => screen.current.create({ ...creation(true), ...options }));
    expect([sent(), screen.current.isCreating]).toEqual([[], false]);
    const [route, params] = push.mock.lastCall as unknown as [string, { handleAction: HandleAction }];
    expect(route).toBe('OtpActionValidatonList');
    return (code: string) => act(() => params.handleAction(code));
  }
  type HandleAction = (code: string) => Promise<boolean>;

  test('shows neither the code screen nor a toast if the session has ended', async () => {
    const screen = await setUp();
    store.dispatch(setLogged(true));
    sandbox.control.endSessions('argentina@zelto.test');
    await act(() => screen.current.create(creation(true)));
    expect(push).not.toHaveBeenCalled();
    expect(store.getState().toast_norvela.showToast).toBe(false);
  });

  test.each([
    [400, { otp_code: ['Wrong'] }],
    [401, {}],
  ])('a wrong code that is refused with status %d can be corrected', async (status, body) => {
    const submit = await guard();
    sandbox.control.failNext(path, status, body);
    expect(await submit('111111')).toBe(false);
    expect(heard()).toEqual([0, 0, 0]);
    expect(await submit('222222')).toBe(true);
    expect(sent().map(({ otp_code }) => otp_code)).toEqual(['111111', '222222']);
    expect(heard()).toEqual([1, 0, 0]);
  });

  test('if the payment asks for it, a toast also tells a wrong code, and goes when the next code is sent', async () => {
    const submit = await guard({ announcesWrongCode: true });
    sandbox.control.failNext(path, 400, { otp_code: ['Wrong'] });
    await submit('111111');
    const toast = { textToast: 'error_handler_title', showToast: true };
    expect(store.getState().toast_norvela).toMatchObject(toast);
    await submit('222222');
    expect(store.getState().toast_norvela.showToast).toBe(false);
  });

  test("after a lost response, closes only this payment's code screen, which could send the payment again", async () => {
    const routes: object[] = [{ key: 'form', name: 'TagConfirm' }];
    navigationRef.current = { getRootState: () => ({ routes }) } as never;
    push.mockImplementationOnce((name, params) => {
      const other = { ...params, handleAction: jest.fn() };
      routes.push({ key: 'own', name, params }, { key: 'other', name, params: other });
    });
    const submit = await guard();
    sandbox.control.fault(path, { method: 'POST', processed: true, loss: 'drop' });
    expect(await submit('111111')).toBe(true);
    navigationRef.current = null;
    expect(close.mock.calls).toEqual([[['own']]]);
    expect(heard()).toEqual([0, 0, 1]);
  });

  test('sends nothing if the customer leaves the code screen while the confirmed values are checked again', async () => {
    const routes: object[] = [{ key: 'form', name: 'TagConfirm' }];
    navigationRef.current = { getRootState: () => ({ routes }) } as never;
    push.mockImplementationOnce((name, params) => void routes.push({ key: 'code', name, params }));
    const isStillValid = jest.fn(async () => true);
    const submit = await guard({ isStillValid });
    isStillValid.mockImplementationOnce(async () => Boolean(routes.pop()));
    await submit('111111');
    navigationRef.current = null;
    expect([sent(), heard()]).toEqual([[], [0, 0, 0]]);
  });
});

test.each([
  ['on a slow connection pays', 150_000, 1, { showToast: false }],
  ['from before the phone was asleep sends nothing', 8 * 3_600_000, 0, { textToast: 'payment_not_sent' }],
])('a press %s', async (_, wait, payments, told) => {
  const screen = await setUp();
  const now = jest.spyOn(Date, 'now');
  const isStillValid = async () => {
    now.mockReturnValue(Date.now() + wait);
    return true;
  };
  await act(() => screen.current.create({ ...creation(), isStillValid }));
  now.mockRestore();
  expect(sent()).toHaveLength(payments);
  expect(store.getState().toast_norvela).toMatchObject(told);
});
