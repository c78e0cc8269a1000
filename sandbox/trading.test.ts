/** @jest-environment node */
import { testServer } from './testing.ts';

const sandbox = testServer();
const ana = 'argentina@zelto.test';
const teresa = 'trader@zelto.test';
const pair = 'BTC_USDT';
const [buy, sell] = [1, 2];

type Call = Awaited<ReturnType<typeof sandbox.caller.signedIn>>;

async function trader(email: string) {
  const call: Call = await sandbox.caller.signedIn(email);
  const data = async (path: string) => (await call(`/trade${path}`)).body.data;
  return {
    call,
    data,
    order: (body: object) => call('/trade/v2/market/create_order/', { body: { pair, ...body } }),
    orders: async (query = '') =>
      (await data(`/v2/market/my_orders/list?current_page=1&page_size=100${query}`)).orders,
    async balance(code: string) {
      const all = await data('/balance/');
      const { available_amount, locked_amount } = all.find(
        ({ currency_code }: { currency_code: string }) => currency_code === code,
      );
      return [available_amount, locked_amount];
    },
    move: (amount: string, currency: string, origin: string, destiny: string) =>
      call('/main/api/v3/balance/internal-movement/', { body: { amount, currency, origin, destiny } }),
  };
}

const limitBuy = (unit_price: number, request_price: number) => ({
  type: buy,
  subtype: 1,
  unit_price,
  request_price,
  fill_or_kill: false,
});
const limitSell = (unit_price: number, amount: number) => ({
  type: sell,
  subtype: 1,
  unit_price,
  amount,
  fill_or_kill: false,
});

it('matches orders of two customers inside the spread, at the price of the earlier order', async () => {
  sandbox.control.setTradePrice(pair, 50_005);
  const [first, second] = [await trader(ana), await trader(teresa)];
  await first.move('0.01', 'BTC', 'zelto', 'vexmarq');
  expect((await first.order(limitSell(50_004, 0.01))).status).toBe(200);
  expect(await first.balance('BTC')).toEqual([0, 0.01]);
  const { asks } = await first.data(`/market/order-book/level-2/${pair}`);
  expect(asks[0]).toMatchObject({ price: 50_004, amount: 0.01, users: [expect.any(String)] });

  const { body } = await second.order(limitBuy(50_006, 50.006 * 4));
  expect(body.data).toMatchObject({ status: 1, executed_amount: 0.004, total_price: 200.016 });
  expect((await first.orders())[0]).toMatchObject({ status: 2, remaining_amount: 0.006 });
  const [usdt] = await first.balance('USDT');
  expect(usdt).toBeCloseTo(200.016 * 0.9965, 4);
});

it('executes an order once its price is reached, and releases the money of a cancelled order', async () => {
  sandbox.control.setTradePrice(pair, 50_005);
  const customer = await trader(teresa);
  const [before] = await customer.balance('USDT');
  const placed = (await customer.order(limitBuy(45_000, 90))).body.data;
  expect(await customer.balance('USDT')).toEqual([expect.closeTo(before - 90, 6), expect.any(Number)]);
  const cancel = () =>
    customer.call('/trade/v2/market/my_orders/', { method: 'DELETE', body: { id: placed.id } });
  expect([(await cancel()).status, (await cancel()).status]).toEqual([200, 400]);
  expect((await customer.balance('USDT'))[0]).toBeCloseTo(before, 6);

  await customer.order(limitBuy(45_000, 90));
  sandbox.control.setTradePrice(pair, 44_000);
  expect((await customer.orders(`&pair=${pair}`))[0]).toMatchObject({
    status: 1,
    unit_price: 45_000,
    total_price: 90,
  });
});

it.each([
  [
    'a stop',
    { subtype: 3, unit_price: 48_000, amount: 0.001, stop_price: 49_000, fill_or_kill: false },
    48_900,
    1,
  ],
  [
    'a fill-or-kill stop',
    { subtype: 3, unit_price: 60_000, amount: 0.001, stop_price: 49_000, fill_or_kill: true },
    48_900,
    4,
  ],
  ['a trailing stop', { subtype: 4, unit_price: 48_000, amount: 0.001, distance: 5 }, 51_000, 1],
])('keeps %s order open until the price reaches its trigger', async (_what, body, trigger, end) => {
  const customer = await trader(teresa);
  sandbox.control.setTradePrice(pair, 50_005);
  await customer.order({ type: sell, ...body });
  const status = async () => (await customer.orders(`&pair=${pair}`))[0].status;
  expect(await status()).toBe(3);
  sandbox.control.setTradePrice(pair, 54_000);
  expect(await status()).toBe(3);
  sandbox.control.setTradePrice(pair, trigger);
  expect(await status()).toBe(end);
});

it.each([
  ['a price as text', { ...limitBuy(50_000, 100), unit_price: '50000' }, undefined],
  ['an amount instead of the total', { ...limitSell(50_000, 0.01), type: buy }, undefined],
  ['more than the balance', limitBuy(50_000, 999_999), /suficiente/],
  ['less than the minimum', limitBuy(50_000, 1), /mínimo/],
  ['a suspended coin', { ...limitBuy(7, 100), pair: 'AXS_USDT' }, /AXS/],
  ['fill or kill without a matching offer', { ...limitBuy(40_000, 100), fill_or_kill: true }, /Nadie/],
  [
    'a sale with a stop above the price',
    { ...limitSell(48_000, 0.001), subtype: 3, stop_price: 999_999 },
    /menor/,
  ],
])('refuses an order: %s', async (_what, body, message) => {
  sandbox.control.flip('currency AXS TRADE', 'off');
  const answer = await (await trader(teresa)).order(body);
  expect(answer.status).toBe(400);
  if (message) expect(answer.body.message).toMatch(message);
});

it('counts transfers with the trading account, and refuses money that an open order reserves', async () => {
  const customer = await trader(ana);
  expect((await customer.move('0.005', 'BTC', 'zelto', 'vexmarq')).status).toBe(201);
  await customer.order(limitSell(99_000, 0.004));
  expect((await customer.move('0.002', 'BTC', 'vexmarq', 'zelto')).status).toBe(400);
  expect((await customer.move('0.001', 'BTC', 'vexmarq', 'zelto')).status).toBe(201);
  expect(await customer.data('/zelto-wallet/transfer/limit?currency_code=BTC')).toEqual({
    allowed_daily_transfers: 10,
    consumed_daily_transfers: 2,
  });
});

it("lists a trader's past orders by page and by status, and returns the trading volume", async () => {
  const customer = await trader(teresa);
  const list = (page: number) =>
    customer.data(`/v2/market/my_orders/list?current_page=${page}&page_size=100`);
  const [first, second] = [await list(1), await list(2)];
  expect(first.pagination).toEqual({ current_page: 1, total_pages: 2 });
  expect([first.orders.length, second.orders.length > 10]).toEqual([100, true]);
  expect((await customer.orders('&status=3&status=2')).length).toBe(3);
  const { volume, fee_levels } = await customer.data('/user-trading-fees/fees-and-volume');
  expect([volume > 1_000, fee_levels.at(-1).max_volume]).toEqual([true, null]);
});

it('sends prices without a ticket, orders only with one, and disconnects after invalid JSON', async () => {
  const customer = await trader(teresa);
  const { ticket } = (await customer.call('/trade/v2/trader/ticket/', { body: {} })).body.data;
  const heard: { topic: string; body: Record<string, unknown> }[] = [];
  const feed = new WebSocket(`${sandbox.url.replace('http', 'ws')}/trade/feed`);
  feed.addEventListener('message', ({ data }) => heard.push(JSON.parse(String(data))));
  const hears = (topic: string) =>
    new Promise<void>((resolve) => {
      feed.addEventListener('message', () => heard.at(-1)?.topic === topic && resolve());
    });
  await new Promise((opened) => feed.addEventListener('open', opened));
  const told = hears('ticker@BTC_USDT');
  feed.send(JSON.stringify({ method: 'subscribe', topics: ['ticker@BTC_USDT', 'order_status'] }));
  await told;
  const executed = hears('order_status');
  feed.send(JSON.stringify({ method: 'subscribe', topics: ['order_status', 'balance'], ticket }));
  await hears('ticker@BTC_USDT');
  await customer.order({ type: buy, subtype: 2, unit_price: 50_000, request_price: 50 });
  await executed;
  const orders = heard.filter(({ topic }) => topic === 'order_status');
  expect(orders.map(({ body }) => body.status)).toEqual(['executed_completely']);
  const end = new Promise<CloseEvent>((closed) => feed.addEventListener('close', closed));
  feed.send('no JSON');
  expect((await end).code).toBe(1008);
});
