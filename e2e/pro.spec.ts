import type { Page } from '@playwright/test';
import { getOrders, isOpen, states } from '../sandbox/world/trading/orders';
import { expect, test } from './fixtures';
import { explanationCloseButton, openScreen, signIn } from './signIn';
import { button, field, text } from './steps';

async function placeLimitOrder(page: Page, price: string, total: string) {
  // Typed key by key like a customer does, because later keys change what the first ones mean: the point in
  // "58." separates decimals, the one in "58.000" thousands.
  await field(page, 'order-unit_price').clear();
  await field(page, 'order-unit_price').pressSequentially(price);
  await field(page, 'order-total_amount').fill(total);
  await field(page, 'place-order').click();
  await field(page, 'confirm-order').click();
}

test("money moved to the market buys at the customer's price, and cancelling an order returns its money", async ({
  page,
  sandbox,
}) => {
  sandbox.setTradePrice('BTC_USDT', 60_005);
  sandbox.customer('sms@zelto.test').account.reference_currency = 'USD';
  await signIn(page, 'sms@zelto.test');
  await page.getByRole('tab', { name: 'Trade' }).click();
  await field(page, 'presentation-skip').click();
  await field(page, 'trade-balances').click();
  await field(page, 'btn-trade-transfer').click();
  await field(page, 'transfer-currency').click();
  // Shown in the account's currency, not in the reference currency of the totals.
  await expect(field(page, 'balance-choice-USDT')).toContainText('ARS');
  await field(page, 'balance-choice-USDT').click();
  await field(page, 'change-currency-button').click();
  await field(page, 'transfer-amount').fill('100');
  sandbox.endNext('sms@zelto.test', 'REF');
  await field(page, 'btn-trade-transfer-screen').click();
  await text(page, 'An error occurred').waitFor();
  await button(page, 'Retry').click();
  await field(page, 'transfer-amount').fill('100');
  await button(page, 'Continue').click();
  await text(page, 'Successful transfer!').waitFor();
  await button(page, 'Back to Home').click();

  await page.getByRole('tab', { name: 'Trade' }).click();
  await field(page, 'pair-BTC_USDT').click();
  await placeLimitOrder(page, '58.000', '40');
  await text(page, 'Orders: 1').waitFor();
  sandbox.setTradePrice('BTC_USDT', 57_000);
  await text(page, 'Orders: 0').waitFor();

  await placeLimitOrder(page, '50000', '60');
  await button(page, 'Cancel').click();
  await page.getByRole('dialog').getByRole('button', { name: 'Yes, cancel it' }).click();
  await text(page, 'Orders: 0').waitFor();

  await openScreen(page, 'ZeltoTradeBalances');
  await expect(field(page, 'trade-balance-USDT')).toContainText('60,00');
  await expect(field(page, 'trade-balance-BTC')).toContainText('0,00068');
});

test('an order with thousand separators in its price is placed without leaving errors, and a lost response is reported once', async ({
  page,
  sandbox,
}) => {
  sandbox.customer('trader@zelto.test').account.country = 'MX';
  sandbox.setTradePrice('BTC_USDT', 66_005);
  await signIn(page, 'trader@zelto.test', '/products/zeltotrade/operate/BTC_USDT/buy');
  await text(page, 'Orders: 1').waitFor();
  const order = async (price: string, share: string) => {
    await field(page, 'order-unit_price').clear();
    await field(page, 'order-unit_price').pressSequentially(price);
    await field(page, `share-${share}`).click();
    await field(page, 'place-order').click();
    await field(page, 'confirm-order').click();
  };
  await order('60.000', '75');
  await text(page, 'Orders: 2').waitFor();
  await expect(field(page, 'order-unit_price')).toHaveValue('60.000');
  const shortage = page.getByText("You don't have enough balance");
  await expect(shortage).toHaveCount(0);
  await field(page, 'order-unit_price').fill('61,000');
  await expect(field(page, 'order-unit_price')).toHaveValue('61.000');
  await expect(shortage).not.toHaveCount(0);

  const lost = { processed: true, loss: 'drop', times: 'always' } as const;
  for (const path of ['create_order/', 'my_orders/list']) sandbox.fault(`/v2/market/${path}`, lost);
  sandbox.fault('/trade/balance/', lost);
  await page.removeLocatorHandler(explanationCloseButton(page));
  await order('62.000', '50');
  await expect(page.getByRole('dialog')).toContainText("We didn't get an answer");
  await field(page, 'order-unit_price').waitFor();
  // Checked at once, because a waiting assertion would also pass after the message has disappeared by itself.
  expect(await page.getByText(/Connection problem/).count()).toBe(0);
});

test("if the balances can't be reloaded after an order, the form keeps what was typed and offers a retry instead of the old balance", async ({
  page,
  sandbox,
}) => {
  await signIn(page, 'trader@zelto.test', '/products/zeltotrade/operate/BTC_USDT/buy');
  await expect(field(page, 'share-50')).toBeEnabled();
  sandbox.fault('/trade/balance/', { status: 503, body: '', times: 'always' });
  await placeLimitOrder(page, '50000', '60');
  const retry = field(page, 'order-balance-retry');
  await retry.waitFor();
  await expect(field(page, 'order-total_amount')).toHaveValue('60');
  await expect(field(page, 'share-50')).toBeDisabled();
  sandbox.clearFaults();
  await retry.click();
  await expect(field(page, 'share-50')).toBeEnabled();
  await expect(retry).toBeHidden();
});

test("an order that is cancelled while its fee is reloaded isn't sent, and the next one is", async ({
  page,
  sandbox,
}) => {
  const orders = () => sandbox.requests('/v2/market/create_order/').map(({ body }) => body);
  await page.clock.install();
  await signIn(page, 'trader@zelto.test', '/products/zeltotrade/operate/BTC_USDT/buy');
  await field(page, 'place-order').waitFor();
  // A fee this old is loaded again before the order is sent.
  await page.clock.fastForward(70_000);
  const fee = sandbox.hold('/trade/user-trading-fees');
  await placeLimitOrder(page, '50000', '60');
  await fee.arrived;
  await button(page, 'Cancel').click();
  await field(page, 'confirm-order').waitFor({ state: 'hidden' });
  fee.release();
  await placeLimitOrder(page, '50000', '40');
  await expect.poll(orders).toEqual([expect.objectContaining({ request_price: 40 })]);
});

test('a market order can be confirmed although its price keeps moving, without a notice about each change', async ({
  page,
  sandbox,
}) => {
  await signIn(page, 'trader@zelto.test', '/products/zeltotrade/operate/BTC_USDT/buy');
  await field(page, 'order-type').click();
  await field(page, 'order-type-2').click();
  for (const total of ['100', '90']) {
    await field(page, 'order-total_amount').fill(total);
    await expect(field(page, 'place-order')).toBeEnabled();
  }
  await field(page, 'place-order').click();
  await field(page, 'confirm-order').waitFor();
  expect(await page.getByText(/The price or the fee has changed/).count()).toBe(0);
  await field(page, 'confirm-order').click();
  await expect.poll(() => sandbox.requests('/v2/market/create_order/').length).toBe(1);
});

test('the order book follows the market when the clock of the device is set back', async ({
  page,
  sandbox,
}) => {
  await page.clock.install();
  sandbox.setTradePrice('BTC_USDT', 60_000);
  await signIn(page, 'trader@zelto.test', '/products/zeltotrade/operate/BTC_USDT/buy');
  await text(page, '60.010,00').waitFor();
  await page.clock.setSystemTime(await page.evaluate(() => Date.now() - 3_600_000));
  sandbox.setTradePrice('BTC_USDT', 50_000);
  await text(page, '50.010,00').waitFor();
});

test('an order that is filled at once is reported as placed and then as executed', async ({
  page,
  sandbox,
}) => {
  sandbox.setTradePrice('BTC_USDT', 50_000);
  await signIn(page, 'trader@zelto.test', '/products/zeltotrade/operate/BTC_USDT/buy');
  await placeLimitOrder(page, '52000', '100');
  await text(page, "You've created your order").waitFor();
  await text(page, 'Your buy order has been executed').waitFor();
});

test("cancelling an order that has just been filled doesn't cancel the one that takes its place in the list", async ({
  page,
  sandbox,
}) => {
  const cancels = page.getByTestId(/^cancel-order-\d/).filter({ visible: true });
  await page.clock.install();
  sandbox.setTradePrice('BTC_USDT', 60_000);
  await signIn(page, 'trader@zelto.test', '/products/zeltotrade/operate/BTC_USDT/buy');
  await placeLimitOrder(page, '59000', '20');
  await expect(cancels).toHaveCount(2);
  await cancels.first().scrollIntoViewIfNeeded();
  const { x = 0, y = 0 } = (await cancels.first().boundingBox()) ?? {};
  // The clock is paused, so that the press comes right after the list has moved, however slow the machine is.
  await page.clock.pauseAt(await page.evaluate(() => Date.now() + 1000));
  sandbox.setTradePrice('BTC_USDT', 58_000);
  await expect.poll(() => page.clock.runFor(50).then(() => cancels.count())).toBe(1);
  await page.mouse.click(x + 5, y + 5);
  await page.clock.resume();
  // This click would fail if the press before had opened a dialog over the button.
  await cancels.click();
  await page.getByRole('dialog').waitFor();
});

test('the screen of an open order shows when the order is executed', async ({ page, sandbox }) => {
  await signIn(page, 'trader@zelto.test', '/menu/myOrders');
  await field(page, 'tag-order-filter-1').click();
  await field(page, 'trade-orders').getByRole('button', { name: /SOL/ }).click();
  await expect(field(page, 'order-status')).toHaveText('Open');
  sandbox.setTradePrice('SOL_USDT', 20);
  await expect(field(page, 'order-status')).toHaveText(/Executed/);
});

test('filters narrow a long order history, down to an order that can still be cancelled', async ({
  page,
  sandbox,
}) => {
  // A customer with a second factor isn't interrupted by the offer to set one up.
  sandbox.customer('trader@zelto.test').factors = sandbox.customer('sms@zelto.test').factors;
  const [partlyFilled] = getOrders(sandbox.customer('trader@zelto.test'), sandbox.world).filter(
    (order) => isOpen(order) && order.pair.code === 'ETH_USDT',
  );
  Object.assign(partlyFilled ?? {}, { state: states.partlyExecuted });
  await signIn(page, 'trader@zelto.test', '/menu/myOrders');
  const orders = field(page, 'trade-orders').getByRole('button');
  await field(page, 'tag-order-filter-3').click();
  await orders.first().click();
  await expect(field(page, 'order-status')).toHaveText('Canceled');
  await button(page, 'Back').click();

  await field(page, 'tag-order-filter-0').click();
  await field(page, 'clear-filters').click();
  await field(page, 'tag-order-filter-opened-orders').click();
  await field(page, 'filter-pair').click();
  await field(page, 'pair-ETH_USDT').click();
  await field(page, 'change-pair-button').click();
  await field(page, 'button-filter').click();
  await expect(orders).toHaveCount(1);
  await orders.click();
  await field(page, 'norvela-button-orders-detail').click();
  await page.getByRole('dialog').getByRole('button', { name: 'Yes, cancel it' }).click();
  await expect(text(page, 'You have no orders to show')).toBeVisible();
});

test("a customer who isn't allowed to trade is told why only in the market, and one without an identity check is asked for it", async ({
  page,
  context,
  sandbox,
}) => {
  await signIn(page, 'new@zelto.test', '/menu/trade');
  await expect(text(page, 'Activate your account')).toBeVisible();
  await field(page, 'btn-trade-gate-close').click();
  await expect(field(page, 'total-balance')).toBeVisible();

  sandbox.refuseTrader('sms@zelto.test');
  await signIn(page, 'sms@zelto.test');
  await text(page, 'Last activity').waitFor();
  await page.getByRole('tab', { name: 'Trade' }).click();
  const notice = page.getByRole('heading', { name: 'Your Trade account is under review' });
  await expect(notice).toBeVisible();
  await field(page, 'btn-trade-gate-close').click();
  await expect(field(page, 'total-balance')).toBeVisible();

  // When the device is online again, the market's summary is loaded again, but the trade tab doesn't repeat
  // its failed requests while it lies behind a purchase.
  await button(page, 'Buy').click();
  await text(page, 'Bank transfer').waitFor();
  sandbox.clearRequests();
  await context.setOffline(true);
  await context.setOffline(false);
  await expect.poll(() => sandbox.requests('/trade/v2/market/summary/')).not.toEqual([]);
  await expect(text(page, 'Bank transfer')).toBeVisible();
  expect(sandbox.requests('/trade/*').filter(({ path }) => !path.endsWith('/summary/'))).toEqual([]);

  await openScreen(page, 'ZeltoTradeBalances');
  await expect(notice).toBeVisible();
  await field(page, 'btn-trade-gate-close').click();
  await expect(field(page, 'total-balance')).toBeVisible();
  expect(sandbox.requests('/trade/*').length).toBeLessThan(20);
});
