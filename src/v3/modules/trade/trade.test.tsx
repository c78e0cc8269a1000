import { act, fireEvent, screen } from '@testing-library/react-native';
import { toDecimal } from '@zelto/core-library';
import { testSandbox } from '@/api/testing/testSandbox';
import { navigationService, openRoute } from '@/app/shared/navigation';
import { loadTradeCurrencies } from '@/money/market/market';
import { refreshAll } from '@/money/resources/refresh';
import { store } from '@/store/store';
import { getScreenName, joinTexts, press, readTexts, type, waitForText } from '@/testing/customer';
import { fillInTradeTransfer } from '@/testing/payments';
import { PRICE_EXPIRY_MS, sleep, update, wait, waitFor } from '@/testing/phone';
import { renderRoute } from '@/testing/renderRoute';
import { getAvailableBalance, getTrader, getTradingEvents } from '../../../../sandbox/world/trading/accounts';
import {
  BUY,
  getOrders,
  isOpen,
  kinds,
  type OrderKind,
  SELL,
  states,
} from '../../../../sandbox/world/trading/orders';
import { getTickets } from '../../../../sandbox/world/trading/tickets';
import { transfer } from '../../../../sandbox/world/trading/transfers';

const sandbox = testSandbox();
const trader = 'trader@zelto.test';
const CREATE_ORDER = '/trade/v2/market/create_order/';
const TRANSFER = '/api/v3/balance/internal-movement/';

beforeEach(async () => {
  await sandbox.signIn(trader);
  sandbox.control.setTradePrice('BTC_USDT', 64_000);
});

/** The customer's available balance on the trading account, as the exchange has booked it. */
const getBalance = (ticker: string): number =>
  getAvailableBalance(sandbox.control.customer(trader), ticker, sandbox.control.world).toNumber();

async function openPair(order_type: 'buy' | 'sell', pair_code = 'BTC_USDT'): Promise<void> {
  const params = { pair_code, order_type };
  await renderRoute({ name: 'ZeltoTradeCurrencyResume', params });
}

/** Fills in the order form and presses its button. Returns the texts of the screen in one line. */
async function fillInOrder(kind: OrderKind, fields: Record<string, string>): Promise<string> {
  await press('order-type');
  await press(`order-type-${kind}`);
  for (const [field, text] of Object.entries(fields)) await type(`order-${field}`, text);
  return joinTexts(await press('place-order'));
}

/** Confirms the order and waits until the form is there again. Returns its texts in one line. */
async function confirmOrder(): Promise<string> {
  await press('confirm-order');
  return joinTexts(await waitForText(/^Available/));
}

test('a buyer gets the orders that the confirmation has described', async () => {
  await openPair('buy');
  const [dollars, bitcoins] = [getBalance('USDT'), getBalance('BTC')];
  const market = await fillInOrder(kinds.market, { total_amount: '100,5' });
  expect(market).toContain('Total to pay (USDT) 100,50 USDT Estimated fee (BTC) 0,00000628 BTC');
  expect(market).toContain('Total to receive ≈ 0,00156378 BTC');
  expect(await confirmOrder()).toContain('Orders: 1');
  expect(getBalance('USDT')).toBeCloseTo(dollars - 100.5, 2);
  expect(getBalance('BTC')).toBeCloseTo(bitcoins + 0.00156378, 8);

  const limit = await fillInOrder(kinds.limit, { unit_price: '60.000', total_amount: '50' });
  expect(limit).toContain('Total to pay (USDT) 50,00 USDT');
  expect(await confirmOrder()).toContain('Orders: 2');
  const trailing = await fillInOrder(kinds.trailingStop, {
    trailing_stop: '2,5',
    unit_price: '66.000',
    amount: '0,001',
  });
  expect(trailing).toContain('Variation 2,5% Limit (USDT) 66.000,00 USDT Amount (BTC) 0,00100000 BTC');
  expect(await confirmOrder()).toContain('Orders: 3');
  const order = { pair: 'BTC_USDT', type: BUY };
  expect(sandbox.getSent(CREATE_ORDER)).toEqual([
    { ...order, subtype: kinds.market, unit_price: 64_010, request_price: 100.5 },
    { ...order, subtype: kinds.limit, unit_price: 60_000, request_price: 50, fill_or_kill: false },
    { ...order, subtype: kinds.trailingStop, unit_price: 66_000, amount: 0.001, distance: 2.5 },
  ]);
});

test('in Mexico, points in typed prices and amounts are read as decimal points', async () => {
  sandbox.control.customer(trader).account.country = 'MX';
  sandbox.control.setTradePrice('UNI_USDT', 7.77);
  await openPair('buy', 'UNI_USDT');
  await fillInOrder(kinds.stopLimit, { stop_loss: '7.795', unit_price: '7.805', amount: '1.250' });
  await confirmOrder();
  expect(sandbox.getSent(CREATE_ORDER)).toMatchObject([
    { stop_price: 7.795, unit_price: 7.805, amount: 1.25 },
  ]);
});

test.each([
  ['with a confirmation', { isConfirmed: true, isProfileMissing: false }],
  ['without a confirmation', { isConfirmed: false, isProfileMissing: false }],
  [
    'with a confirmation, since the settings cannot be loaded,',
    { isConfirmed: true, isProfileMissing: true },
  ],
])(
  'a sale %s is not sent at the price that was shown before the phone slept',
  async (_with, { isConfirmed, isProfileMissing }) => {
    const { settings } = getTrader(sandbox.control.customer(trader), sandbox.control.world);
    settings.confirm_new_orders = isConfirmed;
    if (isProfileMissing) sandbox.control.failNext('/trade/v2/user/profile', 503, {}, { times: 'always' });
    await openPair('sell');
    const dollars = getBalance('USDT');
    await press('order-type');
    await press(`order-type-${kinds.market}`);
    const first = joinTexts(await type('order-amount', '0,001'));
    expect(first).toContain('Estimated price 64.000,00 USDT');
    if (isConfirmed) expect(joinTexts(await press('place-order'))).toContain('Total to receive ≈ 63,74 USDT');
    sandbox.control.setTradePrice('BTC_USDT', 50_000);
    sleep(PRICE_EXPIRY_MS);
    const button = isConfirmed ? 'confirm-order' : 'place-order';
    const second = joinTexts(await press(button));
    expect(second).toContain('Estimated price 50.000,00 USDT');
    if (isConfirmed) expect(second).toContain('Total to receive ≈ 49,80 USDT');
    expect(sandbox.getSent(CREATE_ORDER)).toEqual([]);
    await press(button);
    await waitFor(() => expect(getBalance('USDT')).toBeCloseTo(dollars + 49.8, 2));
    await waitForText(/^Available/);
  },
);

test.each([
  ['closes the confirmation', true, () => fireEvent.press(screen.getByLabelText('Close'))],
  ['changes the amount', false, () => fireEvent.changeText(screen.getByTestId('order-amount'), '0,002')],
])('places no order if the customer %s while the price is checked', async (_what, isConfirmed, change) => {
  const { settings } = getTrader(sandbox.control.customer(trader), sandbox.control.world);
  settings.confirm_new_orders = isConfirmed;
  await openPair('sell');
  await press('order-type');
  await press(`order-type-${kinds.market}`);
  await type('order-amount', '0,001');
  if (isConfirmed) await press('place-order');
  sleep(PRICE_EXPIRY_MS);
  const check = sandbox.control.hold('/trade/market/order/price/estimate');
  const placing = press(isConfirmed ? 'confirm-order' : 'place-order');
  await check.arrived;
  await change();
  check.release();
  await placing;
  expect(sandbox.getSent(CREATE_ORDER)).toEqual([]);
});

test('a refused order can be placed again, and one without a response is placed only once', async () => {
  await openPair('sell');
  const bitcoins = getBalance('BTC');
  await fillInOrder(kinds.stopLimit, { stop_loss: '60.000', unit_price: '59.000', amount: '0,001' });
  sandbox.control.failNext(CREATE_ORDER, 409, { message: 'Not now' });
  expect(await confirmOrder()).toContain('Not now');

  await press('place-order');
  sandbox.control.clearRequests();
  sandbox.control.fault(CREATE_ORDER, { late: 5000, loss: 'drop' });
  await press('confirm-order');
  await press('place-order');
  await waitForText(/Orders: 2/);
  expect(sandbox.getSent(CREATE_ORDER)).toMatchObject([
    { type: SELL, subtype: kinds.stopLimit, unit_price: 59_000, stop_price: 60_000, amount: 0.001 },
  ]);
  expect(getBalance('BTC')).toBeCloseTo(bitcoins - 0.001, 8);
});

test('another pair has an empty order form, and orders of its own that can be cancelled', async () => {
  await openPair('buy');
  const dollars = getBalance('USDT');
  await type('order-unit_price', '60.000');
  await type('order-total_amount', '100');
  await press('pair-switch');
  const ether = joinTexts(await press('pair-ETH_USDT'));
  expect(ether).toContain('Limit Unit price (USDT) Amount (ETH) 25% 50% 75% 100% Total (USDT) Fill or kill');
  expect(ether).toMatch(/Orders: 1 Buy .* Amount 0,045\d+ ETH/);
  await press('Cancel');
  expect(joinTexts(await press('Yes, cancel it'))).toContain('Orders: 0');
  // Each of the customer's open orders has reserved 120 dollars.
  expect(getBalance('USDT')).toBeCloseTo(dollars + 120, 1);
});

test('orders that failed to load can be loaded again, even if the request for the previous pair ends later', async () => {
  const path = '/trade/v2/market/my_orders/list';
  await openPair('buy', 'SOL_USDT');
  sandbox.control.fault(path, { late: 5000 });
  sandbox.control.fault(path, { status: 503 });
  for (const pair of ['BTC_USDT', 'ETH_USDT']) {
    await fireEvent.press(screen.getByTestId('pair-switch'));
    await update(() => jest.advanceTimersByTimeAsync(500));
    await fireEvent.press(screen.getByTestId(`pair-${pair}`));
  }
  expect(joinTexts(await press('Try again'))).toMatch(/^ETH.* Orders: 1 /);
});

test('above the chart, the pair can be changed only once its order book is loaded', async () => {
  await openPair('buy');
  const book = sandbox.control.hold('/market/order-book/level-2/BTC_USDT');
  const opening = press('pair-other-screen');
  await book.arrived;
  expect(screen.queryByTestId('pair-switch')).toBeNull();
  book.release();
  await opening;
  expect(screen.getByTestId('pair-switch')).toBeOnTheScreen();
});

test('on the chart screen, another pair has its own price, not the last live price of the previous pair', async () => {
  const feed = { send: jest.fn(), close: jest.fn(), onmessage: jest.fn() };
  jest.spyOn(globalThis, 'WebSocket').mockReturnValue(feed as never);
  await openPair('buy');
  await press('pair-other-screen');
  const body = { last: '70001', first: '35000.5' };
  await update(async () => feed.onmessage({ data: JSON.stringify({ topic: 'ticker@BTC_USDT', body }) }));
  expect(joinTexts(await readTexts())).toMatch(/^BTC\/USDT 100,00% 70\.001,00 /);
  await press('pair-switch');
  const ether = joinTexts(await press('pair-ETH_USDT'));
  expect(ether).toMatch(/^ETH\/USDT -?\d,\d+% 3\.\d{3},\d\d /);
  // Neither the order book nor the summary has a price of bitcoins.
  expect(ether).not.toMatch(/\d\d\.\d{3},/);
});

// Buttons above the list of orders.
const ALL_FILTERS = 'tag-order-filter-0';
const OPEN_ORDERS = 'tag-order-filter-1';

/** Returns the coins of the listed orders, the newest order first. */
const getOrderedCoins = (texts: string[]) =>
  [...joinTexts(texts).matchAll(/Amount [\d.,]+ (\w+)/g)].map(([, coin]) => coin);

test('an order can be cancelled again if the response was lost, and then disappears from the open orders', async () => {
  await renderRoute({ name: 'ZeltoTradeOrders' });
  expect(getOrderedCoins(await press(OPEN_ORDERS))).toEqual(['SOL', 'ETH', 'BTC']);
  expect(joinTexts(await press(/ ETH$/))).toMatch(/Pair ETH\/USDT .* Total remaining 0,045\d+ ETH/);
  sandbox.control.fault('/trade/v2/market/my_orders/', { method: 'DELETE', loss: 'drop' });
  await press('norvela-button-orders-detail');
  expect(joinTexts(await press('Yes, cancel it'))).toMatch(/^Order details .* Open /);
  await press('norvela-button-orders-detail');
  expect(getOrderedCoins(await press('Yes, cancel it'))).toEqual(['SOL', 'BTC']);
});

test('an order stays on the screen, and is the one that is cancelled, when the order opened before has loaded', async () => {
  const { customer, world } = sandbox.control;
  const orders = getOrders(customer(trader), world);
  await renderRoute({ name: 'ZeltoTradeOrders' });
  await press(OPEN_ORDERS);
  // With ten newer orders, the open ones are no longer among the latest, so each is loaded in a second request.
  orders.unshift(...orders.filter((order) => !isOpen(order)).slice(0, 10));
  const reload = sandbox.control.hold('/trade/v2/market/my_orders/list');
  const opening = press(/ SOL$/);
  await reload.arrived;
  await act(async () => navigationService.goBack());
  await fireEvent.press(screen.getByText(/ ETH$/));
  reload.release();
  await opening;
  expect(joinTexts(await readTexts())).toMatch(/^Order details .* Pair ETH\/USDT/);
  await press('norvela-button-orders-detail');
  expect(getOrderedCoins(await press('Yes, cancel it'))).toEqual(['SOL', 'BTC']);
});

test('the card of an open order shows at once how much of it has been executed', async () => {
  const feed = sandbox.connectTradeFeed();
  const { customer, tradeSubscriptions, world } = sandbox.control;
  const order = getOrders(customer(trader), world).find(
    (candidate) => isOpen(candidate) && candidate.pair.code === 'BTC_USDT',
  );
  await openPair('buy');
  expect(joinTexts(await readTexts())).toContain('Executed 0,00%');
  await waitFor(() => expect(tradeSubscriptions().flatMap(({ topics }) => topics)).toContain('order_status'));
  if (order) Object.assign(order, { executed: order.amount.div(2), state: states.partlyExecuted });
  getTradingEvents(world).emit(`${order?.owner.uuid}:order`, { id: order?.id, status: 'executed_partially' });
  await waitFor(async () => expect(joinTexts(await readTexts())).toContain('Executed 50,00%'));
  feed.restore();
});

test('the history shows all orders, or only those that match the filters', async () => {
  await renderRoute({ name: 'ZeltoTradeOrders' });
  await fireEvent(screen.getByTestId('trade-orders'), 'endReached');
  const orders = getOrders(sandbox.control.customer(trader), sandbox.control.world);
  expect(getOrderedCoins(await readTexts())).toHaveLength(orders.length);

  await press(OPEN_ORDERS);
  await press(ALL_FILTERS);
  await press('filter-pair');
  await press('ETH/USDT');
  await press('change-pair-button');
  // Removes the filter for open orders again.
  await press('tag-order-filter-opened-orders');
  await press('tag-order-filter-executed-orders');
  await press('tag-order-filter-sell');
  const sales = joinTexts(await press('button-filter'));
  expect(sales).toMatch(/^My orders Open Executed Canceled Type Sell .* ETH Executed 100,00%/);
  expect(sales).not.toMatch(/Buy|SOL|BTC| 0,00%/);
});

test('moves money to the trading account and back, each time what the screen says', async () => {
  const { customer, world } = sandbox.control;
  // Seven of the ten transfers that are allowed each day.
  const earlierTransfers = Array(7).fill({ currency: 'USDT', at: world.clock.now() });
  getTrader(customer(trader), world).transfers.push(...earlierTransfers);
  await renderRoute({ name: 'ZeltoTradeTransfer' });
  const dollars = getBalance('USDT');
  await press('transfer-currency');
  await press('USDT');
  expect(joinTexts(await press('change-currency-button'))).toContain('You have 3 transactions remaining');
  await type('transfer-amount', '100,5');
  sandbox.control.failNext(TRANSFER, 409, { detail: 'Not now' });
  expect(joinTexts(await press('btn-trade-transfer-screen'))).toContain(
    'An error occurred It was not possible to complete the transfer at this time. Please try again later.',
  );
  expect(joinTexts(await press('Retry'))).toContain('Amount USDT ≈ 0,00 ARS');
  await type('transfer-amount', '100,5');
  await press('btn-trade-transfer-screen');
  expect(getBalance('USDT')).toBeCloseTo(dollars + 100.5, 6);
  const another = joinTexts(await press('Make another transfer'));
  expect(another).toContain('Amount USDT ≈ 0,00 ARS Balance: 405,8483054 USDT');
  expect(another).toContain('You have 2 transactions remaining');

  await press('btn-transfer-switch');
  await press('transfer-use-all');
  const late = sandbox.control.hold(TRANSFER, { processed: true });
  const sending = press('btn-trade-transfer-screen');
  await late.arrived;
  navigationService.openOverHome({ name: 'Rates' });
  late.release();
  await sending;
  expect(joinTexts(await readTexts())).toMatch(/^Prices .* Successful transfer!/);
  expect(getBalance('USDT')).toBeCloseTo(0, 6);
  const transfer = { currency: 'USDT', amount: '100.5', origin: 'zelto', destiny: 'vexmarq' };
  expect(sandbox.getSent(TRANSFER)).toEqual([
    transfer,
    transfer,
    { currency: 'USDT', amount: expect.any(String), origin: 'vexmarq', destiny: 'zelto' },
  ]);
});

/** Opens a transfer of bitcoins to the trading account from the list of its balances, whose texts it returns. */
async function openTransfer(amount: string): Promise<string> {
  const balances = joinTexts(await renderRoute({ name: 'ZeltoTradeBalances' }));
  await press('btn-trade-transfer');
  await fillInTradeTransfer('BTC', amount);
  return balances;
}

test('after a transfer without a response, the balances are shown once the outcome is known', async () => {
  expect(await openTransfer('0,001')).toMatch(/BTC Bitcoin 0,0015\d+/);
  sandbox.control.fault(TRANSFER, { late: 3000, loss: 'drop' });
  expect(joinTexts(await press('btn-trade-transfer-screen'))).toContain("We didn't get an answer");
  expect(joinTexts(await press('My balance'))).not.toContain('BTC');
  expect(
    joinTexts(await waitForText('Your earlier transaction was recorded and appears in your account')),
  ).toMatch(/BTC Bitcoin 0,0025\d+/);
});

test.each([
  ['was made', { late: 3000, loss: 'drop' }, 'Successful transfer!'],
  ['has failed', { status: 500 }, "Your earlier transaction didn't go through"],
] as const)(
  'the result of a transfer without a response says that it %s as soon as this is known',
  async (_outcome, fault, result) => {
    await openTransfer('0,001');
    sandbox.control.fault(TRANSFER, fault);
    expect((await press('btn-trade-transfer-screen'))[0]).toBe("We didn't get an answer");
    await waitFor(async () => expect((await readTexts())[0]).toBe(result));
  },
);

test('a transfer whose response is lost leaves no form behind that would send it again', async () => {
  await openTransfer('0,001');
  const loss = { processed: true, loss: 'drop' } as const;
  sandbox.control.fault(TRANSFER, loss);
  await press('btn-trade-transfer-screen');
  await act(async () => navigationService.goBack());
  // The form is there, but without the amount.
  expect(joinTexts(await readTexts())).toContain('Amount BTC ≈ 0,00 ARS');

  await type('transfer-amount', '0,002');
  const transfer = sandbox.control.hold(TRANSFER, loss);
  const sending = press('btn-trade-transfer-screen');
  await transfer.arrived;
  openRoute({ name: 'Rates' });
  transfer.release();
  await sending;
  await act(async () => navigationService.goBack());
  expect(getScreenName()).toBe('ZeltoTradeBalances');
  expect(sandbox.getSent(TRANSFER)).toHaveLength(2);
});

test('the form of a transfer shows no error when everything is loaded again while the market is down', async () => {
  sandbox.control.fault('/trade/*', { status: 503, times: 'always' });
  await renderRoute({ name: 'ZeltoTradeTransfer' });
  // By then, the message about the first load has disappeared.
  await wait(10_000);
  await act(async () => refreshAll());
  await wait(2000);
  expect(await readTexts()).not.toContain('An unexpected error has occurred');
});

test('the market opens without the categories of its currencies, and shows them once they can be loaded', async () => {
  sandbox.control.fault('/trade/v2/crypto/metadata/', { status: 503, times: 'always' });
  const market = await renderRoute({ name: 'ZeltoTradeOrderBook' });
  expect(market).toContain('BTC/USDT');
  expect(market).not.toContain('DeFi');
  await press('pair-BTC_USDT');
  sandbox.control.clearFaults();
  sleep(PRICE_EXPIRY_MS);
  await act(async () => navigationService.goBack());
  expect(await readTexts()).toContain('DeFi');
  expect(await press('DeFi')).toContain('UNI/USDT');
});

test('the list of pairs keeps its live prices when the categories of the currencies arrive late', async () => {
  sandbox.control.failNext('/trade/v2/crypto/metadata/', 503);
  const feed = sandbox.connectTradeFeed();
  await renderRoute({ name: 'ZeltoTradeOrderBook' });
  await waitFor(() => expect(sandbox.control.tradeSubscriptions()).not.toEqual([]));
  sandbox.control.setTradePrice('BTC_USDT', 50_000);
  await waitForText('50.010,00 USDT');
  // Otherwise the next live price would hide an old one.
  feed.restore();
  sandbox.control.closeTradeFeeds();
  await act(() => store.dispatch(loadTradeCurrencies()));
  expect(await waitForText('DeFi')).toContain('50.010,00 USDT');
});

test('balances stay live after the connection has closed and its ticket has expired', async () => {
  const feed = sandbox.connectTradeFeed();
  await renderRoute({ name: 'ZeltoTradeBalances' });
  const { customer, world, closeTradeFeeds, tradeSubscriptions } = sandbox.control;
  const waitForSubscription = async (earlier = 0) => {
    await waitFor(() => expect(tradeSubscriptions().length).toBeGreaterThan(earlier));
    await wait(2000);
  };
  await waitForSubscription();
  sandbox.control.failNext('/trade/v2/trader/ticket/', 503);
  closeTradeFeeds();
  await waitForSubscription(tradeSubscriptions().length);
  expect(await readTexts()).not.toContain('An unexpected error has occurred');
  getTickets(world).clear();
  closeTradeFeeds();
  await waitForSubscription(tradeSubscriptions().length);
  expect(await readTexts()).toContain('USDT');
  transfer(
    { amount: toDecimal(getBalance('USDT')), currency: 'USDT', toTrade: false },
    customer(trader),
    world,
  );
  await waitFor(async () => expect(await readTexts()).not.toContain('USDT'));
  feed.restore();
});
