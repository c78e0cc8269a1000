import { act } from '@testing-library/react-native';
import { toDecimal } from '@zelto/core-library';
import dayjs from 'dayjs';
import { getUser } from '@/api/actions/userActions';
import { testSandbox } from '@/api/testing/testSandbox';
import { ModalsInfoStore, ModalsType } from '@/app/shared/modalsInfo';
import { navigationService, openRoute } from '@/app/shared/navigation';
import { refreshAll } from '@/money/resources/refresh';
import { plainStorage } from '@/platform/plainStorage';
import { store } from '@/store/store';
import { getScreenName, joinTexts, parseAmount, press, readTexts, type } from '@/testing/customer';
import { alerts, pressBackKey, sleep, wait, waitFor } from '@/testing/phone';
import { renderRoute } from '@/testing/renderRoute';
import { getUnreadableAccounts } from '../../../../sandbox/services/vorrel/balances';
import { everyWidget, getHomeLayout } from '../../../../sandbox/services/vorrel/home';
import { getInvestor } from '../../../../sandbox/world/defi/investments';
import { getTrader } from '../../../../sandbox/world/trading/accounts';
import { getOpenOrders } from '../../../../sandbox/world/trading/orders';

const sandbox = testSandbox();
const argentine = 'argentina@zelto.test';

// Otherwise a dialog that suggests a second factor may cover the home screen.
beforeEach(() => ModalsInfoStore.markAsRead(ModalsType.twofa));

type Route = Parameters<typeof renderRoute>[0];
async function open(route: Route): Promise<string> {
  return joinTexts(await renderRoute(route));
}

/** Returns the amount that the pattern captures. */
const readAmount = (texts: string, pattern: RegExp): number => parseAmount(pattern.exec(texts)?.[1]);

test('widgets show the same amounts as the screens that they open', async () => {
  // The prices stay the same.
  sandbox.control.world.clock.stop();
  const investor = 'defi@zelto.test';
  await sandbox.signIn(investor);
  const home = await open({ name: 'BottomTabNavigator' });
  const defi = joinTexts(await press('Go to DeFi'));
  await act(async () => navigationService.goHome());
  const swap = joinTexts(await press('Swap for ZQD'));
  // The widget proposes to swap the whole balance.
  const pesos = sandbox.getBalance(investor, 'ARS').toNumber();
  expect(readAmount(swap, /([\d.,]+) ARS Balance/)).toBeCloseTo(pesos, 2);
  const balance = await open({ name: 'Balance' });
  const pairs = [
    [readAmount(home, /Funds in DeFi ([\d.,]+) ARS/), readAmount(defi, /Total balance ARS ([\d.,]+) ARS/)],
    [readAmount(home, /equivalent to: ≈ ([\d.,]+) ZQD/), readAmount(swap, /([\d.,]+) ZQD Balance/)],
    [readAmount(home, /Total balance ([\d.,]+) ARS/), readAmount(balance, /Total balance ARS ([\d.,]+) ARS/)],
  ];
  for (const [onWidget = 0, onScreen = 0] of pairs) expect(onWidget).toBeCloseTo(onScreen, 6);
});

test('offers to reload a layout that has only widgets of newer versions', async () => {
  await sandbox.signIn(argentine);
  const { customer, world } = sandbox.control;
  const layout = getHomeLayout(customer(argentine), world);
  layout.rows = layout.rows.slice(0, 1).map((row) => ({
    ...row,
    modules: row.modules.map((widget) => ({ ...widget, code: 'from_the_future' })),
  }));
  expect(await open({ name: 'BottomTabNavigator' })).toContain('Retry');
});

test("shows no error if the layout and the second factors can't be loaded after an unlock", async () => {
  await sandbox.signIn(argentine);
  const paths = ['/api/bff/mobile/views/home/', '/api/2fa/devices/'];
  for (const path of paths) sandbox.control.fault(path, { status: 503, body: '', times: 'always' });
  await open({ name: 'BottomTabNavigator' });
  for (const path of paths) expect(sandbox.control.requests(path)).not.toHaveLength(0);
  expect(alerts).toEqual([]);
});

test("shows no error if reminders and promotions can't be reloaded when the customer is back home", async () => {
  await sandbox.signIn(argentine);
  await open({ name: 'BottomTabNavigator' });
  const paths = ['/api/v3/reminders/', '/api/v4/content/contents/'];
  for (const path of paths) sandbox.control.fault(path, { status: 503, body: '', times: 'always' });
  sandbox.control.clearRequests();
  await press('Buy');
  await pressBackKey();
  await readTexts();
  for (const path of paths) expect(sandbox.control.requests(path)).toHaveLength(1);
  expect(alerts).toEqual([]);
});

test('if the cashback is refused after the customer has left the home screen, the next screen shows no error', async () => {
  await sandbox.signIn('tarjeta@zelto.test');
  const policy = sandbox.control.hold('*/cashback-policy/', { status: 403, body: '' });
  const opening = open({ name: 'BottomTabNavigator' });
  await policy.arrived;
  await act(async () => openRoute({ name: 'Swap' }));
  policy.release();
  const texts = await opening;
  expect(texts).toContain('Preview swap');
  expect(texts).not.toContain('An unexpected error has occurred');
});

test('shows no error over the result of a payment if the cashback is refused meanwhile', async () => {
  await sandbox.signIn('tarjeta@zelto.test');
  await open({ name: 'BottomTabNavigator' });
  // By then, the cashback is loaded again.
  sleep(11 * 60_000);
  await act(async () => openRoute({ name: 'PayPaymentId' }));
  await type('input-payment-id', 'LIBRERIA');
  const policy = '*/cashback-policy/';
  sandbox.control.fault(policy, { status: 403, body: '', times: 'always' });
  sandbox.control.clearRequests();
  await press('Pay');
  await waitFor(() => expect(getScreenName()).toBe('PaySuccess'));
  expect(await readTexts()).not.toContain('An unexpected error has occurred');
  expect(sandbox.control.requests(policy)).not.toHaveLength(0);
});

test('shows no error at home if the cashback is refused when everything is loaded again after a payment', async () => {
  await sandbox.signIn('tarjeta@zelto.test');
  await open({ name: 'BottomTabNavigator' });
  const policy = '*/cashback-policy/';
  sandbox.control.failNext(policy, 429);
  sandbox.control.clearRequests();
  await act(async () => refreshAll());
  expect(await readTexts()).not.toContain('An unexpected error has occurred');
  expect(sandbox.control.requests(policy)).toHaveLength(1);
});

test('asks for a new login after 90 seconds if the exchange refuses the prices even with a renewed token', async () => {
  await sandbox.signIn(argentine);
  sandbox.control.fault('/api/v3/rates/', { status: 401, body: '', times: 'always' });
  await open({ name: 'BottomTabNavigator' });
  // In steps, so that each request gets its response in time.
  for (let seconds = 0; seconds < 90; seconds += 10) await wait(10_000);
  await readTexts();
  expect(getScreenName()).toBe('StorageBrokenModal');
});

test("names the orders if they can't be reloaded when the customer is back home after a payment", async () => {
  const trader = 'trader@zelto.test';
  await sandbox.signIn(trader);
  const { customer, world } = sandbox.control;
  getHomeLayout(customer(trader), world).rows = everyWidget.filter(
    ({ modules: [widget] }) => widget?.code === 'orderstrade',
  );
  await open({ name: 'BottomTabNavigator' });
  await act(async () => openRoute({ name: 'PayPaymentId' }));
  await type('input-payment-id', 'LIBRERIA');
  sandbox.control.fault('*/my_orders/list*', { status: 503, body: '', times: 'always' });
  await press('Pay');
  const home = await press('Go to Home');
  expect(home).toContain('Your orders: We were unable to load this information');
  expect(home).not.toContain('An unexpected error has occurred');
  sandbox.control.clearFaults();
  getTrader(customer(trader), world).isRefused = true;
  expect(await press('Retry')).toContain('Your orders: Your Trade account is under review');
});

test('all orders on the market can be cancelled from the home screen, also after failures', async () => {
  const trader = 'trader@zelto.test';
  await sandbox.signIn(trader);
  const { customer, world } = sandbox.control;
  const isOrderWidget = ({ modules: [widget] }: (typeof everyWidget)[number]) =>
    widget?.code === 'orderstrade' && widget.size === 'medium';
  getHomeLayout(customer(trader), world).rows = everyWidget.filter(isOrderWidget);
  const countOrders = () =>
    [...getOpenOrders(world)].filter(({ owner }) => owner === customer(trader)).length;
  expect(await open({ name: 'BottomTabNavigator' })).toContain(
    '3 Open orders SOL/USDT 0% ETH/USDT 0% BTC/USDT 0%',
  );
  await press('SOL/USDT');
  await press('Cancel all orders');
  const cancellation = '/trade/user/market/order';
  sandbox.control.failNext(cancellation, 409, { message: 'Not now' });
  expect(joinTexts(await press('Yes, cancel them'))).toMatch(/3 Open orders .* Not now/);
  await press('Cancel all orders');
  sandbox.control.fault(cancellation, { method: 'DELETE', status: 504 });
  const uncertain = joinTexts(await press('Yes, cancel them'));
  expect(uncertain).toContain('3 Open orders');
  expect(uncertain).not.toContain('You canceled all your orders');
  await press('SOL/USDT');
  await press('Cancel all orders');
  sandbox.control.failNext(cancellation, 409, { message: 'Not now' });
  sandbox.control.failNext('*/my_orders/list*', 503);
  expect(await press('Yes, cancel them')).toContain('Not now');
  await press('Retry');
  await press('Cancel all orders');
  expect(joinTexts(await press('Yes, cancel them'))).toMatch(/0 Open orders .* You canceled all your orders/);
  expect(countOrders()).toBe(0);
});

test('a pair that is pressed on the home screen opens, even if its currencies could not be loaded before', async () => {
  const trader = 'trader@zelto.test';
  await sandbox.signIn(trader);
  const { customer, world } = sandbox.control;
  getHomeLayout(customer(trader), world).rows = everyWidget.filter(
    ({ modules: [widget] }) => widget?.code === 'quotes',
  );
  sandbox.control.fault('/trade/v2/settings/currencies/', { status: 503, times: 'always' });
  await open({ name: 'BottomTabNavigator' });
  sandbox.control.clearFaults();
  expect(joinTexts(await press('quote-ETH'))).toMatch(/^ETH\/USDT .* Preview purchase/);
});

test('balances that cannot be loaded are not shown as 0, and a total that lacks some of them is called incomplete', async () => {
  await sandbox.signIn(argentine);
  for (const path of ['*/balances/', '*/balance/'])
    sandbox.control.failNext(path, 503, {}, { times: 'always' });
  expect(await open({ name: 'CryptoDetail', params: { currency: 'BTC' } })).toContain('My balance - -');
  const unknown = await open({ name: 'Balance' });
  expect(unknown).toContain("We couldn't load your balances");
  expect(unknown).not.toContain('0,00 ARS');
  sandbox.control.clearFaults();
  const { customer, world } = sandbox.control;
  const unreadable = getUnreadableAccounts(customer(argentine), world).add('defi');
  const notice = "We couldn't load all of your balances";
  expect(await press('btn-balance-retry')).toContain(notice);
  unreadable.clear();
  const loaded = joinTexts(await press('btn-balance-complete'));
  expect(loaded).toMatch(/Total balance ARS 4\.7[\d.]+,\d\d ARS/);
  expect(loaded).not.toContain(notice);
});

test('a retry also loads the account if that failed when the session began', async () => {
  await sandbox.signIn(argentine);
  sandbox.control.failNext('*/accounts/me/', 503, {}, { times: 'always' });
  expect(await open({ name: 'BottomTabNavigator' })).toContain("We couldn't load your balances");
  sandbox.control.clearFaults();
  const loaded = joinTexts(await press('btn-balance-retry'));
  expect(loaded).toMatch(/Total balance [\d.]+,\d\d ARS .* Bitcoin BTC [\d.]+,\d\d ARS/);
});

test('shows every widget after a retry if none of them could load its data', async () => {
  sandbox.control.world.clock.stop();
  await sandbox.signIn(argentine);
  // Of several faults, the first one that matches a request applies.
  const requestsWithoutRetry = ['*/accounts/me/', '*/views/home/', '*/pnl/daily/', '*/countdown/'];
  for (const path of requestsWithoutRetry) sandbox.control.fault(path, { processed: true, times: 'always' });
  sandbox.control.fault('*', { method: 'GET', status: 503, times: 'always' });
  await renderRoute({ name: 'BottomTabNavigator' });
  sandbox.control.clearFaults();
  let texts: string[];
  do texts = await press('Retry');
  while (texts.includes('Retry'));
  // The countdown to the halving goes on.
  const withoutTime = (shown: string[]) => shown.map((text) => text.replace(/^\d+d : .*/, 'time'));
  expect(withoutTime(texts)).toEqual(withoutTime(await renderRoute({ name: 'BottomTabNavigator' })));
});

test('says on each widget that its data could not be loaded again', async () => {
  sandbox.control.world.clock.stop();
  await sandbox.signIn(argentine);
  const { customer, world } = sandbox.control;
  const widgets = ['activity', 'saving_accounts_graph', 'defi_top_protocols', 'quotes'];
  getHomeLayout(customer(argentine), world).rows = everyWidget.filter(({ modules: [widget] }) =>
    widgets.includes(widget?.code ?? ''),
  );
  const loaded = await renderRoute({ name: 'BottomTabNavigator' });
  for (const path of ['*/transactions/', '*/currency-profits/*', '*/providers', '*/market/summary/'])
    sandbox.control.fault(path, { status: 503, times: 'always' });
  await act(async () => refreshAll());
  let texts = await readTexts();
  expect(texts.filter((text) => text === 'Retry')).toHaveLength(widgets.length);
  sandbox.control.clearFaults();
  while (texts.includes('Retry')) texts = await press('Retry');
  expect(texts).toEqual(loaded);
});

test.each([
  ['the connection is lost', { loss: 'drop' }],
  ['the session has expired', { status: 401 }],
] as const)('keeps the open details of a transaction if %s', async (_what, fault) => {
  await sandbox.signIn(argentine);
  await renderRoute({ name: 'BottomTabNavigator' });
  await press('You bought');
  sandbox.control.fault('*/transactions/', { ...fault, times: 'always' });
  await act(async () => refreshAll());
  expect(await readTexts()).toContain('Transaction ID');
});

test('hides all amounts of the customer on the home screen, but not the prices of the market', async () => {
  const cardHolder = 'tarjeta@zelto.test';
  const { customer, world } = sandbox.control;
  getInvestor(customer(cardHolder), world).invest('ETH', 'COMPOUND', toDecimal('0.01'));
  await sandbox.signIn(cardHolder);
  const ownAmount = /\d (ARS|BTC|ETH|ZQD)/;
  // The prices of the market follow below. One of them also stands in the widget that offers a swap.
  const readOwnPart = (texts: string[]) =>
    joinTexts(texts.slice(0, texts.indexOf('Prices')).filter((text) => !text.startsWith('1 ZQD ≈')));
  expect(readOwnPart(await renderRoute({ name: 'BottomTabNavigator' }))).toMatch(ownAmount);
  const hidden = await press('Hide amounts');
  expect(readOwnPart(hidden)).not.toMatch(ownAmount);
  expect(joinTexts(hidden)).toContain('Deposited ***** ↑ ***** Funds in DeFi ***** Go to DeFi');
  expect(joinTexts(hidden)).toMatch(/Price 1 ZQD ≈ [\d.,]+ ARS/);
});

test('offers no new card while it is unknown whether the customer has one', async () => {
  await sandbox.signIn('tarjeta@zelto.test');
  sandbox.control.failNext('*/zelto-card-user-info/', 503);
  expect(await open({ name: 'BottomTabNavigator' })).not.toContain('Request your Zelto Card');
  expect(joinTexts(await press('Retry'))).toContain('Zelto Card •••• 7621');
});

test('shows balances and prices in the chosen currency, and for each coin its own transactions', async () => {
  await sandbox.signIn(argentine);
  // On the first visit, a dialog covers this screen.
  await open({ name: 'Balance' });
  await open({ name: 'Balance' });
  await press('dropdown-reference-currency');
  const inBitcoin = joinTexts(await press('Bitcoin (BTC)'));
  expect(inBitcoin).toMatch(/Total balance BTC 0,07\d+ BTC = 4\.7[\d.]+,\d\d ARS .* Wallet 0,07\d+ BTC/);
  await open({ name: 'Balance' });
  const wallet = /ZQD 633,\d+ ZQD ≈ 0,009\d+ BTC/;
  expect(joinTexts(await press('Total balance'))).toMatch(wallet);
  expect(await open({ name: 'Balance' })).toMatch(wallet);
  expect(await open({ name: 'Rates' })).toMatch(/Ethereum ETH 0,04\d+ BTC/);
  expect(await open({ name: 'CryptoDetail', params: { currency: 'ETH' } })).toMatch(
    /Sale price 0,04\d+ BTC .* You sold .* ≈ 0,01000000 ETH/,
  );
  expect(await open({ name: 'CryptoDetail', params: { currency: 'SOL' } })).toMatch(
    /Sale price 0,002\d+ BTC .* You bought .* ≈ 0,85003258 SOL/,
  );
});

test('the back key closes the application at the home screen only, and leaves other screens', async () => {
  await sandbox.signIn(argentine);
  // The home screen is rarely the first one: the customer logs in or enters the PIN before.
  await open({ name: 'Settings' });
  await act(async () => navigationService.goHome());
  await press('Total balance');
  expect(getScreenName()).toBe('Balance');
  expect(await pressBackKey()).toBe(false);
  expect(getScreenName()).toBe('BottomTabNavigator');
  expect(await pressBackKey()).toBe(true);
});

test('creates price alerts as entered, by price or by percentage, and deletes only the chosen one', async () => {
  await sandbox.signIn(argentine);
  await open({ name: 'CreateAlert', params: { currency: 'BTC' } });
  await press('alert-condition');
  await press('select-option-price');
  // A digit after a leading zero starts the decimals, but not if the zero leads since a deletion.
  expect(await type('alert-amount', '05')).toContain('0,5');
  await type('alert-amount', '105.000');
  expect(await type('alert-amount', '05.000')).toContain('05.000');
  await type('alert-amount', '70.000.000,5');
  // Choosing the same condition again keeps the amount.
  await press('alert-condition');
  await press('select-option-price');
  await press('Email');
  // The exchange may refuse an alert in a response with the status 200.
  sandbox.control.failNext('*/price-alerts/', 200, { status: 'error' }, { method: 'POST' });
  expect(await press('Create alert')).toContain('An error occurred while creating the alert');
  sandbox.control.clearRequests();
  await press('Create alert');
  expect(joinTexts(await press('alerts-BTC'))).toContain('Price above 70.000.000,50 ARS Once');
  await open({ name: 'CreateAlert', params: { currency: 'BTC' } });
  await press('alert-condition');
  await press('% downward variation');
  await type('alert-amount', '5');
  await press('Always');
  await press('Create alert');
  expect(joinTexts(await press('alerts-BTC'))).toContain('Once % downward variation 5% Always');
  const alert = { alert_currency: 'BTC', amount: '70000000.5', condition: 'price', recurrence: 'once' };
  expect(sandbox.getSent('*/price-alerts/')).toEqual([
    { ...alert, reference_currency: 'ARS', channels: ['push', 'mail'] },
    {
      ...alert,
      amount: '5',
      condition: 'below_variation',
      recurrence: 'always',
      reference_currency: 'USD',
      channels: ['push'],
    },
  ]);
  // The delete button of the last alert.
  await press(/^Delete/);
  await press('Yes, delete it');
  await open({ name: 'PriceAlerts', params: { currency: 'BTC' } });
  const left = joinTexts(await press('alerts-BTC'));
  expect(left).toContain('Price above 70.000.000,50 ARS');
  expect(left).not.toContain('5%');
});

test('takes a response without a list of price alerts for an empty list, but not a failure', async () => {
  await sandbox.signIn(argentine);
  sandbox.control.failNext('*/price-alerts/', 200, { status: 'error' });
  expect(await open({ name: 'PriceAlerts', params: { currency: 'BTC' } })).toContain('Try again');
  sandbox.control.failNext('*/price-alerts/', 200, { status: 'success' });
  // Customers without alerts read this until they allow notifications.
  expect(await press('Try again')).toContain('You need to activate the notification permissions');
});

test("late in the evening, requests the yields of the customer's day, not of the day in UTC", async () => {
  // 22:30 in Buenos Aires, when the next day has begun in UTC.
  const evening = new Date().setUTCHours(25, 30, 0, 0);
  sleep(evening - Date.now());
  await sandbox.signIn(argentine);
  await open({ name: 'CryptoDetail', params: { currency: 'ZQD' } });
  const localDay = dayjs(evening).format('YYYY-MM-DD');
  expect(sandbox.control.requests('*/currency-profits/*').map(({ query }) => query.period)).toEqual([
    localDay,
  ]);
});

test('lists a coin among the favourites after it was marked as one', async () => {
  await sandbox.signIn(argentine);
  await open({ name: 'CryptoDetail', params: { currency: 'SOL' } });
  await press('Add to favorites');
  await open({ name: 'Rates' });
  const favorites = await press(/^Favorites/);
  expect(favorites.filter((text) => /^[A-Z]{3,4}$/.test(text))).toEqual(['BTC', 'ETH', 'SOL']);
});

test('adds a claimed reward to the balance, and shows its mission as explored', async () => {
  await sandbox.signIn(argentine);
  const getTokens = () => sandbox.getBalance(argentine, 'ZLT').toNumber();
  const before = getTokens();
  await open({ name: 'ZltHome' });
  expect(joinTexts(await press('Claim'))).toContain('Explored Make your first swap');
  expect(getTokens()).toBeCloseTo(before + 100, 8);
});

test('sends a reminder to an invited friend who has not passed the identity check', async () => {
  await sandbox.signIn(argentine);
  await open({ name: 'ReferralsHistory' });
  await press('Julia M.');
  await press('Send a reminder');
  expect(sandbox.getSent('*/notify-referred/')).toEqual([
    { referred_id: 'f-1', notification_type: 'validation' },
  ]);
});

test('suggests a second factor even if the home screen is ready before the dialogs', async () => {
  await plainStorage.removeItem('MODALS_V3_INFO');
  await sandbox.signIn(argentine);
  await store.dispatch(getUser());
  expect(await open({ name: 'BottomTabNavigator' })).toContain('Protect your money with a code');
  await press('Not right now');
  expect(await open({ name: 'BottomTabNavigator' })).not.toContain('Protect your money with a code');
});
