import { store } from '@/store/store';
import { endpoints } from '../../endpoints';
import { ApiFailure } from '../../request/answer';
import { testSandbox } from '../../testing/testSandbox';
import { send, setAmount, setCurrency, setUser } from './tagActions';
import {
  cancelTransaction,
  createTxn,
  createTxnReset,
  getTransactionById,
  getTransactions,
  swapPromise,
  type TransactionBody,
} from './transactionsActions';

const sandbox = testSandbox();
const path = '/api/v3/transactions/';

beforeEach(() => sandbox.signIn('argentina@zelto.test'));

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
