import { waitFor } from '@testing-library/react-native';
import { store } from '@/store/store';
import { change } from '../change';
import { endpoints } from '../endpoints';
import { type ApiEvents, connectApi } from '../host';
import { createApi } from '../request/createApi';
import { testSandbox } from '../testing/testSandbox';
import { getBalances } from './balanceActions';
import {
  getNextTransactionsAppended,
  getTransactions,
  paymentChange,
  postTrade,
  type TransactionBody,
} from './transactionsActions';

const sandbox = testSandbox();
const path = '/api/v3/transactions/';

const events: jest.Mocked<ApiEvents> = {
  errorHttpStatus429Event: jest.fn(),
  loginSuccessEventLvl4: jest.fn(),
  button_buy_completed: jest.fn(),
  confirm_buy: jest.fn(),
  tradeEvent: jest.fn(),
  purchase: jest.fn(),
  promotionSettingsEvent: jest.fn(),
  rateAppModalOpenEvent: jest.fn(),
};

beforeEach(async () => {
  jest.clearAllMocks();
  connectApi({ getEvents: () => events });
  await sandbox.signIn('argentina@zelto.test');
});

/** A purchase for 10,000 pesos at a fresh quote. */
async function purchase(): Promise<TransactionBody> {
  const api = await createApi('PROMISE_REQUEST');
  const amount = '10000';
  const quote = await api.post<{ uuid: string }>(endpoints.promiseSwap, {
    from_currency: 'ARS',
    to_currency: 'BTC',
    amount,
    amount_currency: 'ARS',
  });
  return {
    txn_type: 'BUY',
    amount,
    currency_pair: 'BTC_ARS',
    promise: quote?.data.uuid,
    gateway: 'balance',
    gateway_data: {},
  };
}

const pay = (body: TransactionBody) =>
  change(paymentChange, async () => postTrade(await createApi('CREATE_TRANSACTION_REQUEST'), body));

const payments = () => sandbox.control.requests(path, 'POST');

test.each([
  { what: 'whose response is lost', fault: { loss: 'drop' as const } },
  { what: 'for which a gateway has timed out', fault: { status: 504, body: {} } },
])('treats a payment $what as possibly made and reads the balances again', async ({ fault }) => {
  const showPaymentMessage = jest.fn();
  connectApi({ showPaymentMessage });
  const body = await purchase();
  await store.dispatch(getBalances());
  const before = store.getState().balance.data;
  sandbox.control.fault(path, { method: 'POST', processed: true, ...fault });
  expect(await pay(body)).toMatchObject({ status: 'unknown' });
  expect(showPaymentMessage.mock.calls.flat()).toContain('unknown_outcome_of_money');
  expect(store.getState().balance.data).toEqual([]);
  await waitFor(() => {
    const { balance } = store.getState();
    expect(balance.data.length).toBeGreaterThan(0);
    expect(balance.data).not.toEqual(before);
  });
  await store.dispatch(getTransactions());
  expect(store.getState().transactions.data.data[0]).toMatchObject({ txn_type: 'BUY', status: 'COM' });
  expect(payments()).toHaveLength(1);
});

test('shows the balance after a payment, even if an earlier response arrives later', async () => {
  const body = await purchase();
  const hold = sandbox.control.hold(endpoints.balanceUrl, { processed: true });
  const older = store.dispatch(getBalances());
  await hold.arrived;
  await pay(body);
  await waitFor(() => expect(sandbox.control.requests(endpoints.balanceUrl)).toHaveLength(2));
  hold.release();
  await older;
  await waitFor(() => expect(store.getState().balance.isLoading).toBe(false));

  const shown = store.getState().balance.data;
  await store.dispatch(getBalances());
  expect(shown).toEqual(store.getState().balance.data);
});

test('completes a payment even if analytics throw', async () => {
  for (const event of [events.button_buy_completed, events.tradeEvent, events.purchase]) {
    event.mockImplementationOnce(() => {
      throw new Error('no analytics');
    });
  }
  expect(await pay(await purchase())).toMatchObject({ status: 'done' });
  expect(payments()).toHaveLength(1);
});

test('reports a trade to analytics with its pair and its value', async () => {
  expect(await pay(await purchase())).toMatchObject({ status: 'done' });
  await store.dispatch(getTransactions());
  const { id, txn_money } = store.getState().transactions.data.data[0] ?? {};
  // 10,000 pesos, in dollars.
  expect(Number(txn_money)).toBeCloseTo(10, 0);
  expect(events.button_buy_completed).toHaveBeenCalledTimes(1);
  expect(events.tradeEvent).toHaveBeenCalledWith('BUY', 'ARS', 'BTC', txn_money, id);
  expect(events.purchase).toHaveBeenCalledWith(txn_money, id);
});

test.each([
  { what: 'a reason', status: 409, body: { detail: 'Quote expired' }, reason: 'Quote expired' },
  { what: 'field errors', status: 400, body: { code: 'x', promise: ['Too old'] }, reason: 'Too old' },
  { what: 'a nested field error', status: 400, body: { bank: { code: 'x', cbu: ['No'] } }, reason: 'No' },
  { what: 'only a list of texts', status: 400, body: ['Too little'], reason: 'Too little' },
  { what: 'too many requests', status: 429, body: { detail: 'Throttled' }, reason: 'Throttled' },
  { what: 'no text', status: 403, body: {}, reason: 'error_handler_title' },
  { what: 'status 401 and no text', status: 401, body: {}, reason: 'error_handler_title' },
])(
  'gives the caller a text for a refusal with $what, and shows nothing itself',
  async ({ status, body, reason }) => {
    const showAlert = jest.fn();
    connectApi({ showAlert });
    sandbox.control.failNext(path, status, body, { method: 'POST' });
    expect(await pay({ txn_type: 'SELL', amount: '1' })).toMatchObject({ status: 'refused', reason });
    expect(showAlert).not.toHaveBeenCalled();
    expect(events.tradeEvent).not.toHaveBeenCalled();
  },
);

test('appends the next page to the list, which keeps the age of its first page', async () => {
  await store.dispatch(getTransactions({ limit: 10, offset: 0 }));
  const first = store.getState().transactions;
  const clock = jest.spyOn(Date, 'now').mockReturnValue(Date.now() + 60_000);
  await store.dispatch(getNextTransactionsAppended(5));
  clock.mockRestore();
  const { data, updatedAt } = store.getState().transactions;
  expect(data.data.slice(0, 10)).toEqual(first.data.data);
  expect(data.data).toHaveLength(15);
  expect(updatedAt).toBe(first.updatedAt);
});
