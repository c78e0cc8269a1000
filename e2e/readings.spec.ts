import type { Page } from '@playwright/test';
import Decimal from 'decimal.js';
import { getUnreadableAccounts } from '../sandbox/services/vorrel/balances.ts';
import { everyWidget, getHomeLayout } from '../sandbox/services/vorrel/home.ts';
import { createVirtualCard } from '../sandbox/world/card/holders.ts';
import { countTowardsLimits } from '../sandbox/world/limits.ts';
import { expect, test } from './fixtures.ts';
import { openScreen, signIn, typePin } from './signIn.ts';
import { button, field, text, typeOnKeypad } from './steps.ts';
import { setVisibility, simulatePhoneSleep } from './visibility.ts';

/** A gateway's 503 response, which has no message for the customer. */
const UNAVAILABLE = { status: 503, body: '', times: 'always' } as const;

const home = (page: Page) => openScreen(page, 'BottomTabNavigator', { screen: 'Dashboard' });

test("a verified customer isn't sent to the identity check while the account can't be loaded", async ({
  page,
  sandbox,
}) => {
  sandbox.fault('/api/v3/accounts/me/', UNAVAILABLE);
  await signIn(page, 'argentina@zelto.test');
  const prompt = text(page, 'Activate your account');
  for (const operation of ['Buy', 'Add money']) {
    await button(page, operation).click();
    await home(page);
  }
  for (const screen of ['SettingsPersonalData', 'AccountState', 'Limits']) {
    await openScreen(page, screen);
    await expect(button(page, 'Try again')).toBeVisible();
    // If the prompt had been opened before, it would still cover this screen.
    await expect(prompt).toBeHidden();
  }
  sandbox.clearFaults();
  await button(page, 'Try again').click();
  await expect(field(page, 'limits-buy')).toBeVisible();
});

test('the prompt for the identity check disappears once the check is done', async ({ page, sandbox }) => {
  const email = 'new@zelto.test';
  await page.clock.install();
  await signIn(page, email);
  const prompt = text(page, 'Activate your account');
  await expect(prompt).toBeVisible();
  // The identity check is completed on another device or by support.
  const schemas = [{ schema: 'FULL', status: 'OK', kyc_id: null }];
  Object.assign(sandbox.customer(email).account, { validation_level: 4, schemas });
  await simulatePhoneSleep(page, 45_000);
  await expect(prompt).toBeHidden();
});

test("a card whose balance can't be loaded doesn't show 0, and a card that was replaced elsewhere can be frozen", async ({
  page,
  sandbox,
}) => {
  const email = 'tarjeta@zelto.test';
  sandbox.fault('/card-ar/api/v1/balances/', UNAVAILABLE);
  await signIn(page, email);
  await expect(text(page, /•••• \d{4}/)).toBeVisible();
  await expect(text(page, /^0\s/)).toBeHidden();
  sandbox.clearFaults();
  await openScreen(page, 'Card');

  // The card is replaced on another device. The first press is refused and loads the new card, the second
  // press freezes it.
  const holder = sandbox.customer(email);
  await field(page, 'btn-pause').waitFor();
  sandbox.stopCard(email, 'deleted');
  createVirtualCard('ZQD', holder, sandbox.world);
  await field(page, 'btn-pause').click();
  await field(page, 'btn-pause').click();
  await expect(text(page, 'Frozen card')).toBeVisible();
});

test("the card's list of currencies shows no error while the balances are loading", async ({
  page,
  sandbox,
}) => {
  await signIn(page, 'tarjeta@zelto.test');
  const held = sandbox.hold('/card-ar/api/v1/balances/');
  await openScreen(page, 'CurrencyOfPaymentCard');
  await field(page, 'card-currency-of-payment-card-open-bottom-sheet').click();
  const sheet = page.getByRole('dialog').filter({ visible: true });
  await expect(sheet).toBeVisible();
  await expect(sheet.getByRole('button', { name: 'Try again' })).toBeHidden();
  held.release();
  await expect(sheet.getByRole('radio').first()).toBeVisible();
});

test('after a day in the background, the home screen is up to date', async ({ page, sandbox }) => {
  const email = 'tarjeta@zelto.test';
  sandbox.stopCard(email, 'deleted');
  await page.clock.install();
  await signIn(page, email);
  const total = page.getByTestId('total-balance').last();
  await expect(total).toContainText(/\d/);
  const yesterday = await total.innerText();
  const offer = text(page, 'Request your Zelto Card');
  await expect(offer).toBeVisible();
  // The customer gets a card on another device.
  createVirtualCard('ZQD', sandbox.customer(email), sandbox.world);
  sandbox.advance({ hours: 24 });
  sandbox.receive(email, '1000000', 'ARS', 'bank-transfer-cvu');
  await setVisibility(page, 'hidden');
  await page.clock.fastForward('24:00:00');
  await setVisibility(page, 'visible');
  await typePin(page);
  await expect(total).not.toHaveText(yesterday.replace('\n', ''));
  await expect(text(page, /1\.000\.000,00/)).toBeVisible();
  const today = await page.evaluate(() => new Date().getDate());
  await expect(text(page, `Yields of the day ${today}:`)).toBeVisible();
  await expect(offer).toBeHidden();
});

test("if open orders can't be reloaded, the home screen says so and offers to try again", async ({
  page,
  sandbox,
}) => {
  const rows = everyWidget.filter(
    ({ modules: [widget] }) => widget?.code === 'orderstrade' && widget.size === 'medium',
  );
  getHomeLayout(sandbox.customer('trader@zelto.test'), sandbox.world).rows = rows;
  await page.clock.install();
  await signIn(page, 'trader@zelto.test');
  const orders = text(page, 'Open orders').locator('..');
  await expect(orders).toContainText(/\d/);
  sandbox.fault('/v2/market/my_orders/list', UNAVAILABLE);
  sandbox.clearRequests();
  await page.clock.fastForward(310_000);
  await expect.poll(() => sandbox.requests('/v2/market/my_orders/list')).not.toEqual([]);
  await expect(text(page, 'Your orders: We were unable to load')).toBeVisible();
  await expect(orders).toBeHidden();
  sandbox.clearFaults();
  await field(page, 'button-recharge-order-widget').click();
  await expect(orders).toContainText(/\d/);
});

test('a customer who comes back offline can go on typing and sees no errors of the screens beneath', async ({
  page,
  context,
}) => {
  await page.clock.install();
  await signIn(page, 'argentina@zelto.test');
  await expect(text(page, 'Last activity')).toBeVisible();
  await openScreen(page, 'CashInAmount', { gateway: 'mercadopago' });
  await typeOnKeypad(page, '1500');
  const lost = page.waitForEvent('requestfailed', (request) => request.url().includes('/transactions/?'));
  await context.setOffline(true);
  await simulatePhoneSleep(page, 65_000);
  await lost;
  await typeOnKeypad(page, '0');
  await expect(text(page, '$ 15.000')).toBeVisible();
  // Checked at once, because a waiting assertion would also pass after the message has disappeared by itself.
  expect(await text(page, 'We couldnt load this content').isVisible()).toBe(false);
});

test("a home screen whose layout couldn't be loaded is complete at the next visit", async ({
  page,
  sandbox,
}) => {
  sandbox.fault('/api/bff/mobile/views/home/', UNAVAILABLE);
  await signIn(page, 'argentina@zelto.test');
  await expect(button(page, 'Retry')).toBeVisible();
  sandbox.clearFaults();
  await openScreen(page, 'Limits');
  await home(page);
  await expect(text(page, 'Last activity')).toBeVisible();
});

test('a home screen that was opened during an outage recovers by itself afterwards', async ({
  page,
  sandbox,
}) => {
  await page.clock.install();
  sandbox.fault('/main/*', UNAVAILABLE);
  sandbox.fault('/vorrel/*', UNAVAILABLE);
  await signIn(page, 'argentina@zelto.test');
  await expect(text(page, 'We were unable to load this information')).toBeVisible();
  sandbox.clearFaults();
  await page.clock.runFor(60_000);
  await expect(text(page, 'Last activity')).toBeVisible();
});

test("errors of the home screen aren't shown over the result of a payment", async ({ page, sandbox }) => {
  await signIn(page, 'argentina@zelto.test');
  const receiver = { first_name: 'Bruna', last_name: 'Carvalho', qz_tag: 'brunacarvalho' };
  await openScreen(page, 'TagConfirm', { receiver, currency: 'BTC', amount: '0.001', reason: '' });
  await button(page, 'Send').waitFor();
  // The payment can only be sent once the receiver has been looked up.
  await expect.poll(() => sandbox.requests('/api/v3/contacts/search/').at(-1)?.status).toBe(200);
  sandbox.fault('*', { method: 'GET', ...UNAVAILABLE });
  sandbox.clearRequests();
  await button(page, 'Send').click();
  // The home screen is mounted again beneath the result, and its requests fail.
  await expect.poll(() => sandbox.requests('/v2/pairs/favorites').at(-1)?.status).toBe(503);
  await expect(text(page, 'Successful transfer!')).toBeVisible();
  await expect(text(page, /error/)).toBeHidden();
});

test('after a payment, balances and activity are hidden until they can be loaded again', async ({
  page,
  sandbox,
}) => {
  await signIn(page, 'argentina@zelto.test');
  const total = page.getByTestId('total-balance').last();
  await expect(total).toContainText(/\d/);
  await expect(text(page, 'Last activity')).toBeVisible();
  const receiver = { first_name: 'Bruna', last_name: 'Carvalho', qz_tag: 'brunacarvalho' };
  await openScreen(page, 'TagConfirm', { receiver, currency: 'BTC', amount: '0.001', reason: '' });
  await button(page, 'Send').waitFor();
  const changed = [
    '/api/v3/balance/',
    '/api/v1/balances/',
    '/api/v3/transactions/',
    '/api/v3/transactions/limits/',
  ];
  for (const path of changed) sandbox.fault(path, { method: 'GET', ...UNAVAILABLE });
  await button(page, 'Send').click();
  await expect(text(page, 'Successful transfer!')).toBeVisible();
  await home(page);
  await expect(total).toBeHidden();
  await expect(text(page, 'Last activity')).toBeHidden();
  await openScreen(page, 'Swap', { currencyFrom: 'BTC', currencyTo: 'ETH' });
  await expect(button(page, 'Try again')).toBeVisible();
  await expect(button(page, 'Use max')).toBeHidden();
  sandbox.clearFaults();
  await button(page, 'Try again').click();
  await expect(button(page, 'Use max')).toBeVisible();
});

test("a payment goes through even if the account and its limits can't be reloaded", async ({
  page,
  sandbox,
}) => {
  await page.clock.install();
  await signIn(page, 'argentina@zelto.test');
  const gateway = 'bank-transfer-cvu';
  await openScreen(page, 'CashOutConfirm', { gateway, bankAccount: 'julieta.acosta', amount: '20000' });
  await text(page, 'Julieta Acosta').waitFor();
  await openScreen(page, 'Limits');
  await field(page, 'limits-withdrawal').waitFor();
  await page.goBack();
  for (const path of ['/api/v3/accounts/me/', '/api/v3/transactions/limits/'])
    sandbox.fault(path, UNAVAILABLE);
  await simulatePhoneSleep(page, 90_000);
  await field(page, 'btn-cash-out-confirm-continue').click();
  await field(page, 'btn-result-home').waitFor();

  await openScreen(page, 'CashInAmount', { gateway: 'mercadopago' });
  await typeOnKeypad(page, '1500');
  await expect(field(page, 'btn-cash-in-amount-continue')).toBeEnabled();
  // The limits are still known, but not how much of them is used up, so a dash is shown for that.
  await openScreen(page, 'Limits');
  await field(page, 'limits-withdrawal').click();
  await expect(text(page, /^Daily limit: \d/)).toBeVisible();
  await expect(text(page, /^-$/)).toBeVisible();
});

test("a wallet that the exchange couldn't read isn't shown as empty", async ({ page, sandbox }) => {
  const unreadable = getUnreadableAccounts(sandbox.customer('argentina@zelto.test'), sandbox.world);
  unreadable.add('qz_wallet');
  await signIn(page, 'argentina@zelto.test');
  await openScreen(page, 'SendCryptoSelectCrypto');
  await button(page, 'Try again').waitFor();
  unreadable.clear();
  await button(page, 'Try again').click();
  await expect(text(page, 'Bitcoin')).toBeVisible();
});

test('a swap is checked against what is currently left of the limits', async ({ page, sandbox }) => {
  const email = 'argentina@zelto.test';
  await page.clock.install();
  await signIn(page, email);
  await openScreen(page, 'Swap', { currencyFrom: 'BTC', currencyTo: 'ETH' });
  await page.getByRole('textbox', { name: 'You give' }).fill('0.001');
  // A swap on another device uses up part of the limits.
  const otherSwap = { gateway: 'balance', action: 'SWAP', amount: new Decimal(20_000) } as const;
  countTowardsLimits(otherSwap, sandbox.customer(email), sandbox.world);
  await page.clock.fastForward(45_000);
  await button(page, 'Preview swap').click();
  await expect(text(page, /limit/)).toBeVisible();
  await expect(button(page, 'Confirm swap')).toBeDisabled();
});
