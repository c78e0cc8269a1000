import type { Page } from '@playwright/test';
import { expect, test } from './fixtures';
import { openScreen, signIn } from './signIn';
import { button, field, text } from './steps';

/** Makes every request for a screen's script fail from now on. */
const cut = (page: Page, script: string) =>
  page.route(`**/${script}-*.js`, (route) => route.abort('internetdisconnected'));
const reconnect = (page: Page, script: string) => page.unroute(`**/${script}-*.js`);

const retry = (page: Page) => button(page, 'Retry');

test("a screen whose script can't be loaded reports a connection problem, and opens once that is solved", async ({
  page,
}) => {
  await signIn(page, 'trader@zelto.test');
  await cut(page, 'TokenGenerator');
  await openScreen(page, 'TokenGenerator');
  await field(page, 'btn-missing-screen-leave').click();
  // Opening the screen again has the same effect as its retry button.
  await reconnect(page, 'TokenGenerator');
  await openScreen(page, 'TokenGenerator');
  await expect(field(page, 'btn-missing-screen-retry')).toBeHidden();
  await field(page, 'back-id-onpress').click();

  await cut(page, 'ZeltoTradeOrderBook');
  await page.getByRole('tab', { name: 'Trade' }).click();
  await expect(text(page, 'Connection problem')).toBeVisible();
  await retry(page).click();
  await expect(retry(page)).toBeVisible();
  await expect(page.getByRole('tab', { name: 'Home' })).toBeVisible();
  await reconnect(page, 'ZeltoTradeOrderBook');
  await retry(page).click();
  await expect(text(page, 'BTC/ARS')).toBeVisible();
});

test("a payment is reported as received even if the script of its result screen can't be loaded", async ({
  page,
  sandbox,
}) => {
  await cut(page, 'SwapResult');
  await signIn(page, 'argentina@zelto.test');
  await openScreen(page, 'Swap', { currencyFrom: 'ARS', currencyTo: 'BTC' });
  await page.getByRole('textbox', { name: 'You give' }).last().fill('15000');
  await button(page, 'Preview swap').click();
  await button(page, 'Confirm swap').click();
  await expect(text(page, 'We have received your transaction')).toBeVisible();
  await reconnect(page, 'SwapResult');
  await retry(page).click();
  await expect(field(page, 'btn-swap-result-home')).toBeVisible();
  expect(sandbox.requests('/api/v3/transactions/', 'POST')).toHaveLength(1);
});

test('a payment shows its result, and no error, even if nothing more can be loaded after the press', async ({
  page,
  sandbox,
}) => {
  const loaded = page.waitForResponse('**/TransactionResult-*.js');
  await signIn(page, 'argentina@zelto.test');
  await openScreen(page, 'CashOutConfirm', {
    gateway: 'bank-transfer-cvu',
    bankAccount: 'julieta.acosta',
    amount: '20000',
  });
  await text(page, 'Julieta Acosta').waitFor();
  await loaded;
  await page.route('**/_expo/**', (route) => route.abort());
  sandbox.fault('*', { method: 'GET', status: 503, times: 'always' });
  await field(page, 'btn-cash-out-confirm-continue').click();
  await field(page, 'btn-result-home').waitFor();
  const error = text(page, 'There was an error').waitFor({ timeout: 3_000 });
  await expect(error).rejects.toThrow();
});
