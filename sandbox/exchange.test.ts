/** @jest-environment node */
import { Decimal } from 'decimal.js';
import { nodeFetch } from './testClient.ts';
import { testServer } from './testing.ts';
import { checkDestination, createAddress, createInvoice, findAddressOwner } from './world/addresses.ts';
import { getPayees } from './world/operations/pay.ts';
import { getTransactions } from './world/transactions.ts';

const sandbox = testServer();
let call: Awaited<ReturnType<typeof sandbox.caller.signedIn>>;

const txs = '/main/api/v3/transactions/';
const argentina = 'argentina@zelto.test';

beforeEach(async () => {
  call = await sandbox.caller.signedIn(argentina);
});

async function balanceOf(currency: string): Promise<Decimal> {
  const { body } = await call('/main/api/v3/balance/');
  return new Decimal(body.find((entry: { currency: string }) => entry.currency === currency).amount);
}

async function quoteSwap(from: string, to: string, amount: number, counted = from) {
  const body = { from_currency: from, to_currency: to, amount, amount_currency: counted };
  return (await call(`${txs}promises/swap/`, { body })).body;
}

const order = (quote: { action: string; currency_pair: string; uuid: string }, amount: number | string) => ({
  txn_type: quote.action,
  amount,
  currency_pair: quote.currency_pair,
  promise: quote.uuid,
  gateway: 'balance',
  gateway_data: {},
  alternative_fee: false,
});

describe('trades paid from the balance', () => {
  it.each([
    ['ARS', 'BTC', 50_000, 'ARS'],
    ['ARS', 'BTC', 0.001, 'BTC'],
    ['BTC', 'ARS', 0.002, 'BTC'],
    ['BTC', 'ARS', 90_000, 'ARS'],
    ['BTC', 'ETH', 0.002, 'BTC'],
  ])('moves exactly the amounts of the quote from %s to %s for %s %s', async (from, to, amount, counted) => {
    const [fromBefore, toBefore] = [await balanceOf(from), await balanceOf(to)];
    const quote = await quoteSwap(from, to, amount, counted);
    const { amount_from: debit, amount_to: credit } = quote.amounts ?? quote;
    expect(Number(counted === from ? debit : credit)).toBe(amount);
    const created = await call(txs, { body: order(quote, Number(debit)) });
    expect([created.status, created.body.status]).toEqual([201, 'COM']);
    expect(fromBefore.minus(await balanceOf(from)).toFixed()).toBe(debit);
    expect((await balanceOf(to)).minus(toBefore).toFixed()).toBe(credit);
  });

  it('takes the fee in the reward coin when asked to', async () => {
    const quote = await quoteSwap('ARS', 'BTC', 50_000);
    const [zlt, btc] = [await balanceOf('ZLT'), await balanceOf('BTC')];
    await call(txs, { body: { ...order(quote, 50_000), alternative_fee: true } });
    expect(zlt.minus(await balanceOf('ZLT')).toFixed()).toBe(quote.amounts_using_alt.fee_alt);
    expect((await balanceOf('BTC')).minus(btc).toFixed()).toBe(quote.amounts_using_alt.amount_to);
    expect(Number(quote.amounts_using_alt.amount_to)).toBeGreaterThan(Number(quote.amounts.amount_to));
  });

  it.each([
    ['ARS', 'BTC', 50_000, true],
    ['BTC', 'ARS', 0.002, false],
    ['BTC', 'ETH', 0.002, false],
  ])(
    'counts what a trade from %s to %s costs as a loss of the day',
    async (from, to, amount, alternative_fee) => {
      const { clock } = sandbox.control.world;
      // Prices stay the same, and it isn't midnight.
      clock.stop();
      sandbox.control.advance({ hours: 36 - new Date(clock.now()).getUTCHours() });
      const read = async () => {
        const totals = await call('/vorrel/api/v1/balances/?ref_currency=ARS&force_reload=true');
        const day = await call('/vorrel/api/v1/balances/pnl/daily/');
        const { total_reference_currency } = totals.body.data.summary;
        return [total_reference_currency, day.body.data.summary.daily_pnl].map(Number);
      };
      const [total = 0, profit = 0] = await read();
      const quote = await quoteSwap(from, to, amount);
      await call(txs, { body: { ...order(quote, amount), alternative_fee } });
      const [newTotal = 0, newProfit = 0] = await read();
      expect(newTotal).toBeLessThan(total);
      expect(newProfit - profit).toBeCloseTo(newTotal - total, 0);
    },
  );

  it('accepts a promised price only once and only until it expires', async () => {
    const ask = () =>
      call(`${txs}promises/`, { body: { currency_pair: 'BTC_ARS', alt_currency_pair: null } });
    const quote = { ...(await ask()).body, action: 'SELL' };
    sandbox.control.advance({ seconds: 25 });
    const sold = await call(txs, { body: order(quote, '0.001') });
    expect(sold.body.rate_currency).toBe(quote.sell_rate);
    expect((await call(txs, { body: order(quote, '0.001') })).status).toBe(409);
    const late = { ...(await ask()).body, action: 'BUY' };
    sandbox.control.advance({ seconds: 31 });
    expect((await call(txs, { body: order(late, 5000) })).status).toBe(409);
  });

  it.each([
    ['more than the balance', 0.05, 0.05, { amount: ['Insufficient balance'] }],
    ['more than was quoted', 0.001, 0.002, { promise: [expect.any(String)] }],
  ])('refuses %s and moves nothing', async (_what, quoted, ordered, body) => {
    const quote = await quoteSwap('BTC', 'ZQD', quoted);
    const before = await balanceOf('BTC');
    const refused = await call(txs, { body: order(quote, ordered) });
    expect([refused.status, refused.body]).toEqual([400, body]);
    expect(await balanceOf('BTC')).toEqual(before);
  });

  it('carries out a trade even if its response is lost, and refuses to repeat it', async () => {
    const quote = await quoteSwap('ARS', 'BTC', 10_000);
    const before = await balanceOf('ARS');
    sandbox.control.fault(txs, { method: 'POST', processed: true, loss: 'drop' });
    await expect(call(txs, { body: order(quote, 10_000) })).rejects.toThrow();
    expect(before.minus(await balanceOf('ARS')).toNumber()).toBe(10_000);
    expect((await call(txs, { body: order(quote, 10_000) })).status).toBe(409);
  });
});

describe('a transaction whose status is set by the test', () => {
  /**
   * Buys bitcoins for 10,000 pesos. `look` returns the transaction's status, how many pesos were debited,
   * whether bitcoins are pending, and whether bitcoins have arrived.
   */
  async function buy() {
    const [ars, btc] = [await balanceOf('ARS'), await balanceOf('BTC')];
    const quote = await quoteSwap('ARS', 'BTC', 10_000);
    const { body } = await call(txs, { body: order(quote, 10_000) });
    const look = async () => {
      const { status } = (await call(`${txs}${body.id}/`)).body;
      const coming = (await call('/main/api/v3/balance/')).body.find(
        ({ currency }: { currency: string }) => currency === 'BTC',
      ).pending;
      const left = ars.minus(await balanceOf('ARS')).toNumber();
      return [status, left, coming !== '0', (await balanceOf('BTC')).gt(btc)];
    };
    return { id: body.id, look };
  }

  it.each([
    ['HOLD', 10_000, true, false],
    ['PMA', 10_000, true, false],
    ['REF', 0, false, false],
    ['COM', 10_000, false, true],
  ] as const)('keeps the status %s and moves the money accordingly', async (status, ...money) => {
    sandbox.control.endNext(argentina, status);
    const { look } = await buy();
    sandbox.control.advance({ hours: 1 });
    expect(await look()).toEqual([status, ...money]);
  });

  it('changes its status after a few seconds, or as soon as the test asks for it', async () => {
    sandbox.control.endNext(argentina, 'PRO', 'CAN');
    const turning = await buy();
    expect((await turning.look())[0]).toBe('PRO');
    sandbox.control.advance({ seconds: 10 });
    expect((await turning.look())[0]).toBe('CAN');
    sandbox.control.endNext(argentina, 'PEN');
    const waiting = await buy();
    sandbox.control.advanceTransaction(argentina, waiting.id, 'COM');
    expect(await waiting.look()).toEqual(['COM', 10_000, false, true]);
  });
});

it('pays a merchant from a balance in another currency, and accepts each quote only once and only until it expires', async () => {
  getPayees(sandbox.control.world).set('qr-1', 'Kiosco Flores');
  const ask = async () =>
    (
      await call(`${txs}promises/pay/`, {
        body: { from_currency: 'BTC', to_currency: 'ARS', to_amount: 5000, gateway: 'coelsa' },
      })
    ).body;
  const pay = (promise: string, destination_payment_id = 'qr-1') =>
    call(txs, {
      body: { txn_type: 'PAY', gateway: 'coelsa', promise, gateway_data: { destination_payment_id } },
    });
  const before = await balanceOf('BTC');
  const { uuid, rate } = await ask();
  expect((await pay(uuid, 'qr-2')).status).toBe(400);
  const { status, body } = await pay(uuid);
  expect([status, body.status, body.destiny]).toEqual([201, 'COM', 'Kiosco Flores']);
  expect(
    before
      .minus(await balanceOf('BTC'))
      .times(rate)
      .toNumber(),
  ).toBeCloseTo(5000, -1);
  expect((await pay(uuid)).status).toBe(409);
  const late = await ask();
  sandbox.control.advance({ seconds: 50 });
  expect((await pay(late.uuid)).status).toBe(409);
  const headers = { 'x-session-id': '1', 'cache-control': 'no-cache' };
  expect(await (await nodeFetch(body.invoice_pdf, { headers })).text()).toMatch(/^%PDF/);
});

describe('deposits and withdrawals', () => {
  const fiat = (txn_type: string, amount: number, gateway: string, gateway_data = {}) => ({
    txn_type,
    amount,
    currency: 'ARS',
    gateway,
    gateway_data,
  });

  it('credits a deposit, less the fee, once it has been paid', async () => {
    const before = await balanceOf('ARS');
    const { body } = await call(txs, { body: fiat('DEPOSIT', 10_000, 'mercadopago') });
    expect(body).toMatchObject({ status: 'PEN', redirect: expect.stringMatching(/^http/) });
    expect(await balanceOf('ARS')).toEqual(before);
    sandbox.control.advance({ minutes: 2 });
    expect((await call(`${txs}${body.id}/`)).body.status).toBe('COM');
    expect((await balanceOf('ARS')).minus(before).toNumber()).toBe(9550);
  });

  it.each([
    ['cash', '10000', 'ARS', '200'],
    ['bridge', '100', 'ZQD', '1'],
  ])(
    'deducts the fee of a deposit by %s that arrives without a request',
    async (gateway, amount, ticker, fee) => {
      const before = await balanceOf(ticker);
      const { id } = sandbox.control.receive(argentina, amount, ticker, gateway);
      expect((await call(`${txs}${id}/`)).body).toMatchObject({ status: 'COM', amount, fee });
      expect((await balanceOf(ticker)).minus(before).plus(fee).toFixed()).toBe(amount);
    },
  );

  it('debits a withdrawal at once, and returns the money if it is cancelled in time', async () => {
    const before = await balanceOf('ARS');
    const [account] = (await call('/main/api/v3/bankaccounts/')).body;
    const withdraw = (amount: number, bank_account: string) =>
      call(txs, { body: fiat('WITHDRAWAL', amount, 'bank-transfer', { bank_account }) });
    expect((await withdraw(20_000, '1')).status).toBe(404);
    const [first, second] = [
      await withdraw(20_000, String(account.id)),
      await withdraw(30_000, String(account.id)),
    ];
    expect(before.minus(await balanceOf('ARS')).toNumber()).toBe(50_000);
    const cancel = (id: string) => call(`${txs}${id}/cancel/`, { body: {} });
    expect((await cancel(first.body.id)).body.status).toBe('CAN');
    expect((await cancel(first.body.id)).status).toBe(400);
    sandbox.control.advance({ minutes: 2 });
    expect((await cancel(second.body.id)).status).toBe(400);
    expect(before.minus(await balanceOf('ARS')).toNumber()).toBe(30_000);
  });

  it('counts deposits towards the daily limit, which starts anew the next day', async () => {
    const left = async () => {
      const { body } = await call(`${txs}limits/`);
      const row = body.find(({ gateway }: { gateway: string }) => gateway === 'global');
      return row.actions.find(({ action }: { action: string }) => action === 'DEPOSIT').remaining
        .daily_amount;
    };
    const deposit = (amount: number) => call(txs, { body: fiat('DEPOSIT', amount, 'mercadopago') });
    const before = await left();
    await deposit(9_000_000);
    expect(before - (await left())).toBe(9_000_000);
    await deposit(9_000_000);
    const refused = await deposit(9_000_000);
    expect([refused.status, refused.body.detail]).toEqual([409, 'Daily limit exceeded']);
    sandbox.control.advance({ days: 1 });
    expect(await left()).toBe(before);
  });
});

it('sends money to a customer by handle, with a code if the sender has a second factor', async () => {
  const sender = sandbox.caller;
  const otp = () => sandbox.control.generatorCode('methods@zelto.test');
  const token = (await sender.login('methods@zelto.test', { otp: otp() })).body.access;
  const ask = (path: string, options = {}) => sender.call(path, { token, ...options });
  const before = await balanceOf('ZQD');
  const body = {
    txn_type: 'SEND',
    amount: '12.5',
    currency: 'ZQD',
    gateway: 'balance',
    gateway_data: { to_qz_tag: 'anasuarez', reason: 'Gracias' },
  };
  const needed = { currency: 'ZQD', amount: 12.5, gateway: 'balance', txn_type: 'SEND' };
  expect((await ask(`${txs}need-otp/`, { body: needed })).body).toEqual({ needotp: true });
  expect((await ask(txs, { body })).body).toHaveProperty('otp_code');
  expect((await ask(txs, { body: { ...body, otp_code: otp() } })).status).toBe(201);
  expect((await balanceOf('ZQD')).minus(before).toNumber()).toBe(12.5);
  expect((await call(`${txs}?limit=1`)).body.data[0]).toMatchObject({
    txn_type: 'RECEIVE',
    origin: 'Martín Oviedo',
  });
});

it('knows whose address or invoice it is when a QR code contains it in capitals', () => {
  const { world, customer } = sandbox.control;
  const owner = customer(argentina);
  const { address } = createAddress(owner, 'BTC', 'bitcoin', world);
  const invoice = createInvoice({ description: '', expiresAt: world.clock.now() + 60_000 }, owner, world);
  for (const text of [address ?? '', invoice])
    expect(findAddressOwner(text.toUpperCase(), null, world)).toBe(owner);
  expect(() => checkDestination(invoice.toUpperCase(), 'lightning', owner, world)).toThrow('ADR_0412');
});

it('pages through the transactions by the address of the next page', async () => {
  const ids: string[] = [];
  let next: string | null = `${txs}?limit=10&offset=0&txn_type=DEPOSIT`;
  while (next) {
    const { body }: { body: { data: { id: string }[]; _pagination: { next: string | null } } } =
      await call(next);
    ids.push(...body.data.map(({ id }) => id));
    next = body._pagination.next?.replace(sandbox.url, '') ?? null;
  }
  const deposits = getTransactions(sandbox.control.customer(argentina), sandbox.control.world).filter(
    ({ txn_type }) => txn_type === 'DEPOSIT',
  );
  expect(ids).toEqual(deposits.map(({ id }) => id));
});

it('shows and charges the fees that the control has set, until a reset', async () => {
  const { control } = sandbox;
  const cashOut = { txn_type: 'WITHDRAWAL', amount: 1000, currency: 'ARS', gateway: 'rapipagoonline' };
  const withdraw = () => call(txs, { body: { ...cashOut, gateway_data: {} } });
  const told = async () => {
    const { body } = await call(`${txs}gateways/`);
    const { actions } = body.find(({ gateway }: { gateway: string }) => gateway === 'rapipagoonline');
    const networks = (await call('/main/api/v4/network/currency-networks/USDC/')).body.data;
    return [actions[0].enabled, actions[0].fee, networks[0].fee];
  };
  control.changeFee('rapipagoonline', 'WITHDRAWAL', '5');
  control.changeNetworkFee('ethereum', 7);
  expect(await told()).toEqual([true, '5', '7']);
  expect((await withdraw()).body.fee).toBe('50');

  control.changeFee('rapipagoonline', 'WITHDRAWAL');
  expect(await told()).toEqual([false, '1', '7']);
  expect((await withdraw()).status).toBe(400);

  control.reset();
  call = await sandbox.caller.signedIn(argentina);
  expect(await told()).toEqual([true, '1', '2']);
});

it('charts the same yields for this month by week as by month, and none for months to come', async () => {
  const today = sandbox.control.now().slice(0, 10);
  const load = async (type: 'monthly' | 'yearly') => {
    const path = `/main/api/v4/graphs/currency-profits/ZQD/?period=${today}&graph_type=${type}`;
    return (await call(path)).body.data;
  };
  const { chart } = await load('yearly');
  expect(chart).toHaveLength(Number(today.slice(5, 7)));
  expect(chart.at(-1).amount).toBeCloseTo((await load('monthly')).total_period_profit);
});
