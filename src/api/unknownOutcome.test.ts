import { errorMonitoring } from '@/platform/errorMonitoring';
import { plainStorage } from '@/platform/plainStorage';
import { settings } from '@/settings';
import { USER_RESET } from '@/store/slice';
import { store } from '@/store/store';
import { getBalances } from './actions/balanceActions';
import { paymentChange } from './actions/transactionsActions';
import { change, explainUnsentPayment } from './change';
import { endpoints } from './endpoints';
import { connectApi } from './host';
import {
  loadUnresolvedPayments,
  storeOutcome,
  storePaymentDetails,
  storePendingPayment,
} from './pendingPayments';
import { ApiFailure } from './request/answer';
import { createApi } from './request/createApi';
import { SessionManager } from './session/SessionManager';
import { answeringTimers, testSandbox } from './testing/testSandbox';
import { isInHistory } from './unknownOutcome';
import { emitLogout } from './userEpoch';

const sandbox = testSandbox();
const PATH = '/api/v3/transactions/';
const tellOfMoney = jest.fn();
const showToast = jest.fn();

beforeEach(async () => {
  jest.useFakeTimers(answeringTimers);
  jest.clearAllMocks();
  connectApi({ showPaymentMessage: tellOfMoney, showToast });
  await sandbox.signIn('argentina@zelto.test');
  await store.dispatch(getBalances());
});
afterEach(() => jest.useRealTimers());

const send = (amount?: string) => sandbox.sendByTag(amount);
const pay = () => change(paymentChange, send);
const sent = () => sandbox.control.requests(PATH, 'POST').length;
const heard = () => tellOfMoney.mock.calls.map(([title]) => title);
const balance = () => store.getState().balance.data.find(({ currency }) => currency === 'ZQD')?.amount;
const realTimeout = setTimeout;
/**
 * Advances the fake clock by seconds. The sandbox answers in real time, so each second ends only when the
 * sandbox has answered, even on a busy machine.
 */
async function pass(seconds: number) {
  for (let second = 0; second < seconds; second += 1) {
    await jest.advanceTimersByTimeAsync(1000);
    await new Promise((resolve) => realTimeout(resolve, 20));
    await fetch(settings.sandbox);
  }
}

/** The back ends process a payment for up to 65 seconds, and the last check takes up to 10. */
const SECONDS_UNTIL_UNCLEAR = 76;

const leave = async () => {
  await SessionManager.getInstance().removeTokens();
  emitLogout();
  store.dispatch({ type: USER_RESET });
};

const LOST = 'unknown_outcome_title';
const REFRESH = '/api/sso/token/refresh/';

test('hides the old balance and blocks the next payment until a payment with a lost response is booked', async () => {
  const before = balance();
  sandbox.control.fault(PATH, { method: 'POST', loss: 'drop', late: 3_000 });
  expect(await pay()).toMatchObject({ status: 'unknown' });
  expect(await pay()).toEqual({ status: 'skipped' });
  expect(showToast).toHaveBeenCalledWith('earlier_payment_under_way', 'trouble');
  const reading = store.dispatch(getBalances());
  await pass(1);
  expect([sent(), balance(), heard()]).toEqual([1, undefined, [LOST]]);

  await pass(5);
  await reading;
  expect(Number(balance())).toBe(Number(before) - 5);
  expect(heard()).toEqual([LOST, 'earlier_payment_received']);
  expect(await pay()).toMatchObject({ status: 'done' });
});

test.each([
  { what: 'never arrives', fault: { loss: 'drop' as const }, seconds: 66, end: 'absent_payment_title' },
  {
    what: 'has failed with a server error',
    fault: { status: 500 },
    seconds: 31,
    end: 'absent_payment_title',
  },
  {
    what: 'cannot be looked up, because the transactions fail to load',
    fault: { loss: 'drop' as const },
    isUnreadable: true,
    seconds: 66,
    end: 'lost_payment_title',
  },
])(
  'blocks the next payment for $seconds s after one that $what',
  async ({ fault, isUnreadable, seconds, end }) => {
    sandbox.control.fault(PATH, { method: 'POST', ...fault });
    if (isUnreadable) sandbox.control.fault(PATH, { method: 'GET', status: 503, times: 'always' });
    await pay();
    await pass(seconds - 11);
    expect([await pay(), heard()]).toEqual([{ status: 'skipped' }, [LOST]]);
    await pass(22);
    expect(heard()).toEqual([LOST, end]);
    expect(await pay()).toMatchObject({ status: 'done' });
  },
);

test('reports a payment whose outcome stays unclear, without its amount and its receiver', async () => {
  sandbox.control.fault(PATH, { method: 'POST', loss: 'drop' });
  sandbox.control.fault(PATH, { method: 'GET', status: 503, times: 'always' });
  await pay();
  await pass(SECONDS_UNTIL_UNCLEAR);
  const error = new Error('The outcome of a payment is unclear: SEND');
  expect(jest.mocked(errorMonitoring.report).mock.calls).toEqual([[error, 'payment']]);
});

const receive = () => sandbox.control.receive('argentina@zelto.test', '1', 'BTC');
const toWallet = async () => {
  await storePaymentDetails('RECEIVE', 'zelto-trade');
  return (await createApi('')).post(endpoints.txsUrl);
};

test.each([
  { what: 'the same kind from another device', meanwhile: () => send('7') },
  {
    what: 'one that was refused',
    meanwhile: () => {
      sandbox.control.endNext('argentina@zelto.test', 'REF');
      return send();
    },
  },
  { what: 'money that comes by itself', movement: toWallet, meanwhile: receive },
  {
    what: 'so much that the list ends before it',
    meanwhile: () => Array.from({ length: 10 }, receive),
  },
])('leaves the outcome of a lost payment unclear if the list shows $what', async (row) => {
  sandbox.control.fault(PATH, { method: 'POST', loss: 'drop' });
  await change<unknown>(paymentChange, row.movement ?? send);
  await row.meanwhile();
  await pass(SECONDS_UNTIL_UNCLEAR);
  expect(heard()).toEqual([LOST, 'lost_payment_title']);
});

test.each([
  ['has failed', 500],
  ['has timed out', 408],
  ['has timed out at its gateway', 504],
])('sends no second payment while a back end that %s may still book the first one', async (_what, status) => {
  sandbox.control.fault(PATH, { method: 'POST', status, late: 1_000 });
  await pay();
  // Waits until the first check has found nothing.
  await new Promise((resolve) => realTimeout(resolve, 100));
  expect(await pay()).toEqual({ status: 'skipped' });
  await pass(8);
  expect([sent(), heard()]).toEqual([1, [LOST, 'earlier_payment_received']]);
});

test('reports a lost response to a repeatable request as unclear, and blocks no later payment', async () => {
  const { arrived, release } = sandbox.control.hold(PATH, { method: 'POST', processed: true, loss: 'drop' });
  const asking = change({ ...paymentChange, isIdempotent: true }, send);
  await arrived;
  // As if another tab wanted to pay meanwhile.
  const other = await storePendingPayment();
  if ('earlier' in other) explainUnsentPayment(other.earlier);
  release();
  await asking;
  expect(tellOfMoney.mock.calls).toEqual([[LOST, 'unknown_outcome_of_change']]);
  await pass(5);
  expect(heard()).toEqual([LOST, 'lost_payment_title']);
  expect(await pay()).toMatchObject({ status: 'done' });
});

test('draws no conclusion from a list that comes from a cache', async () => {
  const begunAt = Date.now() - 70_000;
  const iso = (seconds: number) => new Date(begunAt + seconds * 1_000).toISOString();
  const look = async (txn_type: string) => {
    const data = [
      { txn_type, amount: '5', crypto_amount: '5', date_created: iso(-40) },
      { txn_type: 'SELL', date_created: iso(-90) },
    ];
    const headers = { Date: iso(-10), age: '80' };
    sandbox.control.fault(PATH, { method: 'GET', status: 200, body: { data }, headers });
    return isInHistory({ id: '1', shownAs: 'SEND', amount: '5', begunAt, until: begunAt + 65_000 });
  };
  expect([await look('BUY'), await look('SEND')]).toEqual([undefined, undefined]);
});

test.each([1, 3_600])('draws no conclusion after the clock was set back by %i s', async (seconds) => {
  await send();
  const begunAt = Date.now() + seconds * 1_000;
  const payment = { id: '1', shownAs: 'SEND', begunAt, until: begunAt + 65_000 };
  expect(await isInHistory(payment)).toBeUndefined();
});

test.each([120, -30])(
  'sends no payment twice and still reports its outcome after the clock was corrected by %i s',
  async (seconds) => {
    sandbox.control.fault(PATH, { method: 'POST', loss: 'drop', late: 3_000 });
    await pay();
    jest.setSystemTime(Date.now() + seconds * 1_000);
    // The sandbox shares this clock. The exchange's clock was right, so the correction is undone there.
    sandbox.control.advance({ seconds: -seconds });
    await pass(2);
    expect(await pay()).toEqual({ status: 'skipped' });
    await pass(5);
    expect(heard()).toEqual([LOST, 'earlier_payment_received']);
  },
);

test("doesn't mistake an earlier payment for the lost one, even if the list arrives late", async () => {
  const begunAt = Date.now();
  const iso = (seconds: number) => new Date(begunAt + seconds * 1_000).toISOString();
  const movement = { txn_type: 'SEND', amount: '5', crypto_amount: '5' };
  const look = async (bookedAfter: number) => {
    // In UTC, but without the "Z" that says so.
    const date_created = iso(bookedAfter).slice(0, -1);
    const body = { data: [{ ...movement, date_created }, { date_created: iso(-9_000) }] };
    const hold = sandbox.control.hold(PATH, { status: 200, body, headers: { Date: iso(2) } });
    jest.setSystemTime(begunAt + 2_000);
    const looking = isInHistory({ id: '1', shownAs: 'SEND', amount: '5', begunAt, until: begunAt + 65_000 });
    await hold.arrived;
    jest.setSystemTime(begunAt + 12_000);
    hold.release();
    return looking;
  };
  expect([await look(-4), await look(1)]).toEqual([undefined, true]);
});

test("doesn't report a payment as missing if an equal one is listed that another clock may have dated", async () => {
  const begunAt = Date.now();
  const ago = (seconds: number) => new Date(begunAt - seconds * 1_000).toISOString();
  const data = [
    { txn_type: 'SEND', amount: '5', crypto_amount: '5', date_created: ago(12) },
    { txn_type: 'SELL', date_created: ago(90) },
  ];
  const look = (amount: string, date = '-') => {
    sandbox.control.fault(PATH, { method: 'GET', status: 200, body: { data }, headers: { Date: date } });
    return isInHistory({ id: '1', shownAs: 'SEND', amount, begunAt, until: begunAt + 65_000 });
  };
  expect([await look('5'), await look('7')]).toEqual([undefined, false]);
  expect([await look('5', ago(0)), await look('7', ago(0))]).toEqual([undefined, false]);
  expect(await look('5', ago(-150))).toBe(false);
});

test('stops blocking the next payment within the announced time, even on a dead connection', async () => {
  sandbox.control.fault(PATH, { method: 'POST', loss: 'drop' });
  sandbox.control.fault(PATH, { method: 'GET', loss: 'silent', times: 'always' });
  await pay();
  await pass(SECONDS_UNTIL_UNCLEAR);
  expect(heard()).toEqual([LOST, 'lost_payment_title']);
});

test('finds the outcome of a lost payment after the phone was asleep, even if it wakes up offline', async () => {
  sandbox.control.fault(PATH, { method: 'POST', loss: 'drop', processed: true });
  sandbox.control.fault(PATH, { method: 'GET', loss: 'drop', times: 'always' });
  await pay();
  await pass(5);
  jest.spyOn(performance, 'now').mockReturnValue(performance.now() + 300_000);
  jest.setSystemTime(Date.now() + 300_000);
  await pass(3);
  sandbox.control.clearFaults();
  await pass(5);
  expect(heard()).toEqual([LOST, 'earlier_payment_received']);
});

test("doesn't count the renewal of the session towards the time of a payment", async () => {
  sandbox.control.setTokenLifetimes({ access: 1 });
  await sandbox.signIn('argentina@zelto.test');
  sandbox.control.setTokenLifetimes({ access: 3_600 });
  const { arrived, release } = sandbox.control.hold(REFRESH);
  sandbox.control.fault(PATH, { method: 'POST', loss: 'drop' });
  const paying = pay();
  await arrived;
  await pass(50);
  release();
  await paying;
  await pass(55);
  expect(heard()).toEqual([LOST]);
});

test.each([
  // `load` reports the `cause` to the store, which ends the loading state of the button.
  [
    'before the payment was stored on the device',
    false,
    { status: 'skipped', cause: expect.any(ApiFailure) },
    ['payment_not_sent'],
  ],
  [
    'during a second refresh, right before the request',
    true,
    { status: 'refused', reason: 'payment_not_sent' },
    [],
  ],
])(
  'if the phone was asleep for hours while the session was renewed, sends nothing until the next press: %s',
  async (_, hasFailed, end, told) => {
    sandbox.control.setTokenLifetimes({ access: 1 });
    await sandbox.signIn('argentina@zelto.test');
    sandbox.control.setTokenLifetimes({ access: 3_600 });
    if (hasFailed) sandbox.control.failNext(REFRESH, 503);
    const { arrived, release } = sandbox.control.hold(REFRESH);
    const paying = pay();
    await arrived;
    jest.setSystemTime(Date.now() + 8 * 3_600_000);
    release();
    expect([await paying, sent()]).toMatchObject([end, 0]);
    expect(heard()).toEqual(told);
    expect(await pay()).toMatchObject({ status: 'done' });
  },
);

test("doesn't send a payment if the phone was asleep while the payment was being stored on the device", async () => {
  const write = plainStorage.setItem;
  const writing = jest.spyOn(plainStorage, 'setItem').mockImplementation(async (key, text) => {
    if (text.includes('SEND')) jest.setSystemTime(Date.now() + 300_000);
    return write(key, text);
  });
  await pay();
  writing.mockRestore();
  expect(sent()).toBe(0);
});

test('after a logout, tells the outcome only to the same customer, once they have logged in again', async () => {
  sandbox.control.fault(PATH, { method: 'POST', loss: 'drop', late: 3_000 });
  await pay();
  await leave();
  await sandbox.signIn('mexico@zelto.test');
  await pass(10);
  await store.dispatch(getBalances());
  expect(heard()).toEqual([LOST]);

  await leave();
  await sandbox.signIn('argentina@zelto.test');
  await store.dispatch(getBalances());
  expect(heard()).toEqual([LOST, 'earlier_payment_received']);
});

test('tells a customer who had to wait for a payment of the Web3 wallet where to find it', async () => {
  const walletPayment = await storePendingPayment({ isOfWallet: true });
  expect(await pay()).toMatchObject({ status: 'skipped' });
  if ('end' in walletPayment) walletPayment.end('done');
  await pass(3);
  expect(heard()).toEqual(['earlier_wallet_payment_received']);
});

test('tells a customer who had to wait for a payment from another tab how it ended, and lets them pay again', async () => {
  const hold = sandbox.control.hold(PATH, { method: 'POST' });
  const paying = pay();
  await hold.arrived;
  // From here on, this test sees the payment as another tab does.
  emitLogout();
  const [other] = await loadUnresolvedPayments();
  expect(await pay()).toMatchObject({ status: 'skipped' });
  if (other) await storeOutcome(other, 'refused');
  await pass(3);
  expect(heard()).toEqual(['absent_payment_title']);
  expect(await pay()).toMatchObject({ status: 'done' });
  hold.release();
  await paying;
});
