/** @jest-environment node */
import { Decimal } from 'decimal.js';
import { testServer } from './testing.ts';
import { getBankAccounts } from './world/bankAccounts.ts';
import { currencies } from './world/currencies.ts';
import { getTransactions } from './world/transactions.ts';

const sandbox = testServer();
const txs = '/main/api/v3/transactions/';
const [mine, another] = ['argentina@zelto.test', 'colombia@zelto.test'];
let call: Awaited<ReturnType<typeof sandbox.caller.signedIn>>;
beforeEach(async () => {
  call = await sandbox.caller.signedIn(mine);
});

/** Returns balances and transaction counts of three customers, once all pending transactions have ended. */
function settled() {
  const { world, advance, customer } = sandbox.control;
  advance({ minutes: 5 });
  return [mine, another, 'brasil@zelto.test']
    .map(customer)
    .map((one) => [
      getTransactions(one, world).length,
      ...[...currencies.keys()].map((ticker) => world.books.balance(one.uuid, ticker).toFixed()),
    ]);
}

const pesos = { currency: 'ARS', gateway: 'mercadopago', gateway_data: { email: 'ana@zelto.test' } };
const toBruna = { to_qz_tag: 'brunacarvalho', reason: '' };
const gift = { gateway: 'balance', gateway_data: toBruna, txn_type: 'SEND', currency: 'BTC' };
const pay = { from_currency: 'BTC', to_currency: 'ARS', gateway: 'coelsa' };
const swap = { from_currency: 'BTC', to_currency: 'ETH', amount_currency: 'BTC' };

// Each row has a valid amount, and an amount with one decimal more than its currency allows.
test.each<[string, string, string, string, object]>([
  ['deposit', txs, '20000.5', '20000.505', { ...pesos, txn_type: 'DEPOSIT' }],
  ['withdrawal', txs, '20000.5', '20000.505', { ...pesos, txn_type: 'WITHDRAWAL' }],
  ['transfer to a payment handle', txs, '0.001', '0.001000001', gift],
  ['quote for a swap', `${txs}promises/swap/`, '0.001', '0.001000001', swap],
  ['quote for a payment', `${txs}promises/pay/`, '1500.5', '1500.505', pay],
  [
    'transfer to the trading account',
    '/main/api/v3/balance/internal-movement/',
    '0.001',
    '0.001000001',
    { currency: 'BTC', origin: 'zelto', destiny: 'vexmarq' },
  ],
])('refuses a %s with an invalid amount or too many decimals', async (_what, path, good, long, body) => {
  const field = path.includes('pay') ? 'to_amount' : 'amount';
  const ask = async (amount: unknown) => (await call(path, { body: { ...body, [field]: amount } })).status;
  const before = settled();
  const wrong = [long, Number(long), `${good}e1`, `-${good}`, -1, 0, '0.00', '', ` ${good}`, '1.000,5', null];
  expect(await Promise.all(wrong.map(ask))).toEqual(wrong.map(() => 400));
  expect(settled()).toEqual(before);
  expect(await ask(good)).toBeLessThan(300);
});

test("refuses another customer's account, quote or transaction, and amounts above the balance", async () => {
  const theirs = await sandbox.caller.signedIn(another);
  const { world, customer } = sandbox.control;
  const [account] = getBankAccounts(customer(another), world);
  const quote = (await theirs(`${txs}promises/swap/`, { body: { ...swap, amount: '0.001' } })).body;
  const sent = (await theirs(txs, { body: { ...gift, amount: '0.001' } })).body;
  const [{ amount: all }] = (await call('/main/api/v3/balance/')).body.filter(
    ({ currency }: { currency: string }) => currency === 'ARS',
  );
  const before = settled();
  const withdrawal = { ...pesos, txn_type: 'WITHDRAWAL', amount: '20000' };
  const toTheirs = { gateway: 'bank-transfer', gateway_data: { bank_account: String(account?.id) } };
  const { currency_pair, uuid: promise } = quote;
  const trade = { gateway: 'balance', gateway_data: {}, txn_type: 'SWAP', currency_pair, promise };
  const answers = [
    await call(txs, { body: { ...withdrawal, ...toTheirs } }),
    await call(txs, { body: { ...withdrawal, amount: new Decimal(all).plus('0.01').toFixed() } }),
    await call(txs, { body: { ...withdrawal, currency: 'COP' } }),
    await call(txs, { body: { ...trade, amount: '0.001' } }),
    await call(`${txs}${sent.id}/`),
    await call(`${txs}${sent.id}/cancel/`, { body: {} }),
  ];
  expect(answers.map(({ status }) => status)).toEqual([404, 400, 400, 400, 404, 404]);
  expect(settled()).toEqual(before);
});
