import dayjs from 'dayjs';
import { testSandbox } from '@/api/testing/testSandbox';
import { refreshQueries } from '@/app/shared/queryClient';
import { clipboard } from '@/platform/clipboard';
import { press, readTexts, scrollToEnd } from '@/testing/customer';
import { sleep, update } from '@/testing/phone';
import { renderRoute } from '@/testing/renderRoute';

const sandbox = testSandbox();
const customer = 'argentina@zelto.test';
const TRANSACTIONS = '/api/v3/transactions/';

beforeEach(() => sandbox.signIn(customer));

test('offers to load the transactions again if that has failed, in place of an empty list', async () => {
  sandbox.control.fault(TRANSACTIONS, { status: 503, times: 'always' });
  expect(await renderRoute({ name: 'ActivityClass' })).toEqual([
    'Activity',
    "We couldn't load this information",
    'Try again',
  ]);
  sandbox.control.clearFaults();
  expect(await press('Try again')).toContain('You withdrew');
});

test('keeps the list if its next page fails, and goes on with that page after a retry', async () => {
  for (let count = 0; count < 50; count += 1) sandbox.control.receive(customer, '0.1', 'ZQD');
  const end = 'No more transactions to show';
  expect(await renderRoute({ name: 'ActivityClass' })).not.toContain('You withdrew');
  sandbox.control.failNext(TRANSACTIONS, 503);
  expect(await scrollToEnd()).not.toContain(end);
  expect(await press('Retry')).toEqual(expect.arrayContaining(['You received', 'You withdrew', end]));
});

test('copies a long address completely, although the details of the transaction shorten it', async () => {
  const copy = jest.spyOn(clipboard, 'copy');
  const address = `lnbc${'7'.repeat(200)}`;
  const transaction = sandbox.control.receive(customer, '0.001', 'BTC');
  transaction.address_to = address;
  await renderRoute({ name: 'ActivityClass', params: { id: transaction.id } });
  await press('Copy Address');
  expect(copy).toHaveBeenLastCalledWith(address);
});

test('a deposit that is paid while its details are open no longer offers the payment link', async () => {
  const deposit = sandbox.control.receive(customer, '1234', 'ARS', 'mercadopago');
  Object.assign(deposit, { status: 'PEN', redirect: 'https://pay.example/checkout' });
  await renderRoute({ name: 'ActivityClass' });
  expect(await press('1.234,00 ARS')).toContain('Payment link');
  deposit.status = 'COM';
  await update(refreshQueries);
  expect(await readTexts()).not.toContain('Payment link');
});

test('shows only the transactions of the chosen currency and type, until the filters are removed', async () => {
  const all = await renderRoute({ name: 'ActivityClass' });
  await press('Filters');
  await press('ARS');
  await press('DEPOSIT');
  const filtered = await press('Apply');
  expect(filtered.filter((text) => text.startsWith('You '))).toEqual(['You deposited', 'You deposited']);
  // A coin would be sent as "currency".
  const queries = sandbox.control.requests(TRANSACTIONS).map(({ query }) => query);
  expect(queries).toContainEqual(expect.objectContaining({ fiat: 'ARS', txn_type: 'DEPOSIT' }));
  await press('ARS');
  expect(await press('DEPOSIT')).toEqual(all);
  await press('Filters');
  await press('LINK');
  expect(await press('Apply')).toContain(
    'There is nothing here! Once you have movements, they will show up here.',
  );
});

test("dates a transaction by the customer's own day and time, and the receipt by UTC", async () => {
  // In UTC, the next day has begun.
  const evening = new Date().setHours(23, 30, 0, 0);
  sleep(evening - Date.now());
  const day = dayjs(evening).format('DD/MM/YYYY');
  const params = { gateway: 'bank-transfer-cvu', bankAccount: '2850590940090418135201', amount: '5000' };
  sandbox.control.changeFee(params.gateway, 'WITHDRAWAL', '1');
  await renderRoute({ name: 'CashOutConfirm', params });
  expect(await press('btn-cash-out-confirm-continue')).toContain('Julieta Acosta');
  const details = await press('See details');
  expect(details).toEqual(expect.arrayContaining(['You withdrew', day, 'Processing', `${day} | 23:30`]));
  const id = sandbox.getLastTransaction(customer)?.id ?? '';
  sandbox.control.advanceTransaction(customer, id, 'COM');
  sleep(60_000);
  await renderRoute({ name: 'ActivityClass', params: { id } });
  expect(await press('See ticket')).toEqual(
    expect.arrayContaining([
      '4.950,00 ARS',
      `${dayjs(evening).add(1, 'day').format('DD/MM/YYYY')} 02:30hs`,
      'Ana Suárez',
      'Julieta Acosta',
    ]),
  );
});
