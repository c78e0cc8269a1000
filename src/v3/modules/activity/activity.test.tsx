import dayjs from 'dayjs';
import { testSandbox } from '@/api/testing/testSandbox';
import { press } from '@/testing/customer';
import { sleep } from '@/testing/phone';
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
  sandbox.control.advanceTransaction(customer, sandbox.getLastTransaction(customer)?.id ?? '', 'COM');
  expect(await press('See ticket')).toEqual(
    expect.arrayContaining([
      '4.950,00 ARS',
      `${dayjs(evening).add(1, 'day').format('DD/MM/YYYY')} 02:30hs`,
      'Ana Suárez',
      'Julieta Acosta',
    ]),
  );
});
