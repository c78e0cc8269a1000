import type { Page } from '@playwright/test';
import { createAddress } from '../sandbox/world/addresses.ts';
import { expect, test } from './fixtures.ts';
import { explanationCloseButton, openScreen, signIn, typePin } from './signIn.ts';
import { button, codeField, field, lastCode, text } from './steps.ts';
import { simulatePhoneSleep } from './visibility.ts';

const DEPOSIT = '/defi/api/v1/increase';
const deposits = {
  crypto: 'STETH',
  protocol: 'LIDO',
  isCashin: true,
  crypto_amount: '0.002',
  balance: '0.02',
};

const ok = (page: Page) => page.getByRole('button', { name: 'OK', exact: true });

async function toDeposit(page: Page) {
  await openScreen(page, 'Defi');
  await field(page, 'btn-defi-current-yields').waitFor();
  // No explanations appear from here on. The handler that closes them is removed, because it would also close
  // the alerts that the tests check.
  await page.removeLocatorHandler(explanationCloseButton(page));
  await openScreen(page, 'DefiCashinAndCashoutConfirm', deposits);
  await field(page, 'btn-defi-confirm').waitFor();
}

async function deposit(page: Page) {
  await toDeposit(page);
  await field(page, 'btn-defi-confirm').click();
}

const TRANSACTIONS = '/api/v3/transactions/';
const POST = { method: 'POST' };

async function withdraw(page: Page) {
  // The handler that closes explanations would also close the alerts that the tests check.
  await page.removeLocatorHandler(explanationCloseButton(page));
  const gateway = 'bank-transfer-cvu';
  await openScreen(page, 'CashOutConfirm', { gateway, bankAccount: 'julieta.acosta', amount: '20000' });
  await text(page, 'Julieta Acosta').waitFor();
  await field(page, 'btn-cash-out-confirm-continue').click();
}

test('after a reload, a payment without a response blocks the next one until the customer learns how it ended', async ({
  page,
  sandbox,
}) => {
  await page.clock.install();
  await signIn(page, 'argentina@zelto.test');
  const { arrived } = sandbox.hold(TRANSACTIONS, POST);
  await withdraw(page);
  await arrived;

  const questions: string[] = [];
  page.on('dialog', (dialog) => {
    questions.push(dialog.type());
    dialog.accept();
  });
  await page.reload();
  expect(questions).toEqual(['beforeunload']);
  await typePin(page);
  // The balance is hidden until the outcome of the payment is known, so this waits for the tab bar.
  await page.getByRole('tab').first().waitFor();
  await withdraw(page);
  await text(page, 'An earlier payment is still on its way').waitFor();
  expect(sandbox.requests(TRANSACTIONS, 'POST')).toHaveLength(1);

  await page.clock.fastForward(70_000);
  await text(page, "Your earlier transaction didn't go through").waitFor();
  await ok(page).click();
  await withdraw(page);
  await field(page, 'btn-result-home').waitFor();
  expect(sandbox.requests(TRANSACTIONS, 'POST')).toHaveLength(2);
});

test('a payment that is booked after its response was lost is sent only once, and every tab shows how it ended', async ({
  page,
  context,
  sandbox,
}) => {
  await signIn(page, 'argentina@zelto.test');
  const total = page.getByTestId('total-balance').last();
  await expect(total).toContainText(/\d/);
  sandbox.hold(TRANSACTIONS, { ...POST, loss: 'drop', late: 0 });
  await withdraw(page);
  await text(page, "We didn't get an answer").waitFor();
  await ok(page).click();
  await openScreen(page, 'BottomTabNavigator');
  await expect(total).toBeHidden();

  const other = await context.newPage();
  await other.goto('/');
  await typePin(other);
  await other.getByRole('tab').first().waitFor();
  for (const tab of [page, other]) {
    await withdraw(tab);
    await text(tab, 'You can make another one in').waitFor();
  }
  sandbox.release();
  for (const tab of [page, other])
    await text(tab, 'Your earlier transaction was recorded and appears in your account').waitFor();
  expect(sandbox.requests(TRANSACTIONS, 'POST')).toHaveLength(1);
  await withdraw(other);
  await field(other, 'btn-result-home').waitFor();
});

test('a lost payment response is reported even if another alert is already open', async ({
  page,
  sandbox,
}) => {
  await signIn(page, 'argentina@zelto.test');
  const { arrived } = sandbox.hold(TRANSACTIONS, { ...POST, processed: true, loss: 'drop' });
  await withdraw(page);
  await arrived;
  sandbox.failNext('/api/v3/currencies/favorites/', 400, { detail: 'No more favorites' });
  await openScreen(page, 'CryptoDetail', { currency: 'SOL' });
  await button(page, 'Add to favorites').click();
  await text(page, 'No more favorites').waitFor();
  sandbox.release();
  await expect.poll(() => sandbox.requests(TRANSACTIONS, 'GET')).not.toEqual([]);
  await ok(page).click();
  await text(page, "We didn't get an answer").waitFor();
  await ok(page).click();
  await text(page, 'Your earlier transaction was recorded and appears in your account').waitFor();
});

test('while a payment waits for its response, its screen stays and no data is reloaded', async ({
  page,
  sandbox,
}) => {
  const email = 'argentina@zelto.test';
  const { address = '' } = createAddress(
    sandbox.customer('mexico@zelto.test'),
    'USDC',
    'polygon',
    sandbox.world,
  );
  sandbox.receive(email, '50', 'USDC');
  await page.clock.install();
  await signIn(page, email);
  await openScreen(page, 'SendCryptoConfirm', {
    currency: 'USDC',
    network: 'polygon',
    address,
    amount: '40',
  });
  await field(page, 'send-confirm-accept').click();
  const balances = sandbox.hold('/api/v3/balance/', { method: 'GET' });
  await simulatePhoneSleep(page, 40_000);
  await balances.arrived;
  const { arrived, release } = sandbox.hold(TRANSACTIONS, { ...POST, processed: true });
  await field(page, 'btn-send-confirm').click();
  await arrived;
  balances.release();
  await expect.poll(() => sandbox.requests('/api/v3/balance/').at(-1)?.status).toBe(200);
  sandbox.clearRequests();
  sandbox.flip('network polygon SEND', 'off');
  sandbox.push(email, { title: 'News' });
  await page.clock.runFor(12_000);
  for (const event of ['offline', 'online'])
    await page.evaluate((name) => window.dispatchEvent(new Event(name)), event);
  await simulatePhoneSleep(page, 28_000);
  await page.clock.runFor(1_000);
  const getRequestPaths = () => sandbox.requests('/main/*', 'GET').map(({ path }) => path);
  expect(getRequestPaths()).toEqual([]);
  await expect(text(page, 'Total to debit')).toBeVisible();
  sandbox.flip('network polygon SEND', 'on');
  release();
  await text(page, 'Transfer in process').waitFor();
  await expect.poll(getRequestPaths).toContain('/main/api/v3/balance/');
});

test('after a lost payment response, the balance is hidden until it has been loaded again', async ({
  page,
  sandbox,
}) => {
  await page.clock.install();
  await signIn(page, 'defi@zelto.test');
  const total = page.getByTestId('total-balance').last();
  await expect(total).toContainText(/\d/);
  await toDeposit(page);
  sandbox.fault(DEPOSIT, { processed: true, loss: 'drop' });
  for (const path of ['/api/v1/balances/', '/defi/api/v1/investments'])
    sandbox.fault(path, { times: 'always', status: 503 });
  await field(page, 'btn-defi-confirm').click();
  await text(page, "We didn't get an answer").waitFor();
  await ok(page).click();
  await text(page, "We couldn't load this information").waitFor();
  await openScreen(page, 'BottomTabNavigator');
  await text(page, "We couldn't load your balances").waitFor();
  await expect(total).toBeHidden();
  sandbox.clearFaults();
  await page.clock.fastForward(6_000);
  await expect(total).toContainText(/\d/);
});

test('after a lost response to an order, the available balance is hidden until it has been loaded again', async ({
  page,
  sandbox,
}) => {
  await signIn(page, 'trader@zelto.test', '/products/zeltotrade/operate/BTC_USDT/buy');
  const available = text(page, /^Available$/).locator('..');
  await expect(available).toContainText(/\d/);
  await page.removeLocatorHandler(explanationCloseButton(page));
  await field(page, 'order-unit_price').fill('50000');
  await field(page, 'order-total_amount').fill('100');
  sandbox.fault('/v2/market/create_order/', { processed: true, loss: 'drop' });
  sandbox.fault('/trade/balance/', { times: 'always', status: 503 });
  await field(page, 'place-order').click();
  await field(page, 'confirm-order').click();
  await text(page, "We didn't get an answer").waitFor();
  await ok(page).click();
  const retry = field(page, 'order-balance-retry');
  await retry.waitFor();
  await expect(available).not.toContainText(/\d/);
  sandbox.clearFaults();
  await retry.click();
  await expect(available).toContainText(/\d/);
});

test('after a lost response to a transfer to the market, the next transfer waits until the balances are loaded', async ({
  page,
  sandbox,
}) => {
  await signIn(page, 'argentina@zelto.test');
  await openScreen(page, 'ZeltoTradeTransfer');
  await field(page, 'transfer-currency').click();
  await field(page, 'balance-choice-BTC').click();
  await field(page, 'change-currency-button').click();
  await field(page, 'transfer-amount').fill('0,001');
  sandbox.fault('/api/v3/balance/internal-movement/', { processed: true, loss: 'drop' });
  sandbox.fault('/api/v3/balance/zelto-trade/', { times: 'always', status: 503 });
  await field(page, 'btn-trade-transfer-screen').click();
  await button(page, 'Back to Home').click();
  await openScreen(page, 'ZeltoTradeTransfer');
  await text(page, "We couldn't load this information").waitFor();
  sandbox.clearFaults();
  await button(page, 'Try again').click();
  await field(page, 'transfer-currency').waitFor();
});

test('a payment succeeds even if the browser has lost its connection to IndexedDB', async ({ page }) => {
  await signIn(page, 'defi@zelto.test');
  await page.evaluate(() => {
    const { transaction } = IDBDatabase.prototype;
    let lost: IDBDatabase | undefined;
    IDBDatabase.prototype.transaction = function (...work) {
      if (this.name === 'zelto') lost ??= this;
      if (this === lost) throw new DOMException('The connection is closing', 'InvalidStateError');
      return transaction.apply(this, work);
    };
  });
  await deposit(page);
  await field(page, 'btn-transaction-defi-success-primary').waitFor();
});

test('a customer who leaves during a payment finds its result when going back, not the code screen', async ({
  page,
  sandbox,
}) => {
  const customer = 'argentina@zelto.test';
  sandbox.customer(customer).factors = sandbox.customer('sms@zelto.test').factors;
  await signIn(page, customer, '/bottombar/products/orvane');
  await button(page, 'Deposit').click();
  await button(page, /^Transfer from/).click();
  for (const id of ['select-network-1', 'receive-token-USDT', 'receive-token-max'])
    await field(page, id).click();
  await field(page, 'continue-receive-token-button').click();
  await field(page, 'send-trx-button').click();
  await text(page, '+54 9 11').click();
  await expect.poll(() => sandbox.lastMessage(customer, 'sms')?.code).toBeTruthy();
  const { arrived } = sandbox.hold('/api/v3/transactions/', { method: 'POST' });
  await codeField(page).fill(await lastCode(sandbox, customer));
  await button(page, 'Continue').click();
  await arrived;

  await openScreen(page, 'Swap');
  await button(page, 'Preview swap').waitFor();
  sandbox.release();
  await text(page, 'Your earlier transaction was recorded and appears in your account').waitFor();
  await field(page, 'back-id-onpress').click();
  await expect(field(page, 'success-go-back-button')).toBeVisible();
});
