import { waitFor } from '@testing-library/react-native';
import { transactionsConstants } from '@/store/constants/transactionsConstants';
import { store } from '@/store/store';
import { endpoints } from '../endpoints';
import { type ApiEvents, connectApi } from '../host';
import { ApiFailure } from '../request/answer';
import { testSandbox } from '../testing/testSandbox';
import { getBalances } from './balanceActions';
import { send, setAmount, setCurrency, setUser } from './tagActions';
import {
  cancelTransaction,
  createTxn,
  createTxnReset,
  getNextTransactionsAppended,
  getTransactionById,
  getTransactions,
  swapPromise,
  type TransactionBody,
} from './transactionsActions';

const sandbox = testSandbox();
const path = '/api/v3/transactions/';
const { CREATE_TRANSACTION_SUCCESS, CREATE_TRANSACTION_FAILURE } = transactionsConstants;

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
  const quote = await store.dispatch(
    swapPromise<{ uuid: string }>({
      from_currency: 'ARS',
      to_currency: 'BTC',
      amount: '10000',
      amount_currency: 'ARS',
    }),
  );
  if (quote instanceof ApiFailure) throw quote;
  return {
    txn_type: 'BUY',
    amount: '10000',
    currency_pair: 'BTC_ARS',
    promise: quote.uuid,
    gateway: 'balance',
    gateway_data: {},
  };
}

const payments = () => sandbox.control.requests(path, 'POST');

test('makes one payment if the button is pressed twice, even if the screen was left in between', async () => {
  const body = await purchase();
  const first = store.dispatch(createTxn(body));
  store.dispatch(createTxnReset());
  const outcomes = await Promise.all([first, store.dispatch(createTxn(body))]);
  expect(outcomes.map(({ status }) => status)).toEqual(['done', 'skipped']);
  expect(payments()).toHaveLength(1);
  expect(store.getState().transactions).toMatchObject({ createIsLoading: false, createTxnSuccess: true });
});

test('sends money to a handle once, with the amount in plain digits', async () => {
  store.dispatch(setUser({ first_name: 'Ana', last_name: 'Suárez', qz_tag: 'mateolopez' }));
  store.dispatch(setCurrency('BTC'));
  store.dispatch(setAmount(0.0000001));
  const outcomes = await Promise.all([store.dispatch(send('')), store.dispatch(send(''))]);
  expect(outcomes).toEqual(['CAN', undefined]);
  expect(payments().map(({ body }) => body)).toEqual([expect.objectContaining({ amount: '0.0000001' })]);
});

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
  expect(await store.dispatch(createTxn(body))).toMatchObject({
    status: 'unknown',
    type: CREATE_TRANSACTION_FAILURE,
  });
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
  await store.dispatch(createTxn(body));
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
  const outcome = await store.dispatch(createTxn(await purchase()));
  expect(outcome?.type).toBe(CREATE_TRANSACTION_SUCCESS);
  expect(payments()).toHaveLength(1);
});

test('reports a trade to analytics with its pair and its value', async () => {
  await store.dispatch(createTxn(await purchase()));
  const { id, txn_money } = store.getState().transactions.txn ?? {};
  expect(events.button_buy_completed).toHaveBeenCalledTimes(1);
  expect(events.tradeEvent).toHaveBeenCalledWith('BUY', 'ARS', 'BTC', txn_money, id);
  expect(events.purchase).toHaveBeenCalledWith(txn_money, id);
});

test.each([
  { what: 'a reason', status: 409, body: { detail: 'Quote expired' }, reason: 'Quote expired' },
  { what: 'field errors', status: 400, body: { code: 'x', promise: ['Too old'] }, reason: 'Too old' },
  { what: 'a nested field error', status: 400, body: { bank: { code: 'x', cbu: ['No'] } }, reason: 'No' },
  { what: 'only a list of texts', status: 400, body: ['Too little'], reason: 'Too little' },
  { what: 'a text for engineers', status: 429, body: { detail: 'Throttled' }, reason: 'alert_500_error' },
  { what: 'no text', status: 403, body: {}, reason: 'error_handler_title' },
  { what: 'status 401 and no text', status: 401, body: {}, reason: 'error_handler_title' },
])(
  'gives the caller a text for a refusal with $what, and shows nothing itself',
  async ({ status, body, reason }) => {
    const showAlert = jest.fn();
    connectApi({ showAlert });
    sandbox.control.failNext(path, status, body, { method: 'POST' });
    const outcome = await store.dispatch(createTxn({ txn_type: 'SELL', amount: '1' }));
    expect(outcome).toMatchObject({ status: 'refused', reason, payload: { error: reason } });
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

test('shows a cancelled payment in the list, even if the list is still fresh', async () => {
  await store.dispatch(getTransactions());
  const deposit = { amount: '10000', currency: 'ARS', gateway: 'mercadopago', gateway_data: {} };
  await store.dispatch(createTxn({ txn_type: 'DEPOSIT', ...deposit }));
  const id = store.getState().transactions.txn?.id ?? '';
  expect(await store.dispatch(getTransactionById(id))).toMatchObject({
    payload: { data: { status: 'PEN' } },
  });
  await store.dispatch(cancelTransaction(id));
  await store.dispatch(getTransactions());
  expect(store.getState().transactions.data.data[0]).toMatchObject({ id, status: 'CAN' });
});

test('resolves with the failure and its status if a quote is refused', async () => {
  sandbox.control.failNext(endpoints.promiseSwap, 409, { detail: 'Used' });
  expect(await store.dispatch(swapPromise({}))).toMatchObject({ status: 409 });
});
