import type { Page } from '@playwright/test';
import { button, field, text } from './faults/steps';
import { expect, test } from './fixtures';
import { openScreen, signIn } from './signIn';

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

test('a page that is older than the current release reloads, but not during a payment', async ({
  page,
  sandbox,
}) => {
  await signIn(page, 'argentina@zelto.test');
  await openScreen(page, 'Swap', { currencyFrom: 'ARS', currencyTo: 'BTC' });
  await page.getByRole('textbox', { name: 'You give' }).last().fill('15000');
  await button(page, 'Preview swap').click();
  await button(page, 'Confirm swap').waitFor();

  // In the new release all scripts have other names. A request for an old name returns the start page, like
  // every path without a file.
  let starts = 0;
  await page.route('/', async (route) => {
    starts += Number(route.request().isNavigationRequest());
    const response = await route.fetch();
    await route.fulfill({
      response,
      body: (await response.text()).replace('/web/index-', '/web/new/index-'),
    });
  });
  await page.route('**/web/new/*', (route) =>
    route.continue({ url: route.request().url().replace('/new', '') }),
  );
  await page.route('**/TokenGenerator-*.js', (route) =>
    starts > 0 ? route.continue() : route.fulfill({ contentType: 'text/html', body: '<!DOCTYPE html>' }),
  );

  const payment = sandbox.hold('/api/v3/transactions/', { method: 'POST' });
  await button(page, 'Confirm swap').click();
  await payment.arrived;
  await openScreen(page, 'TokenGenerator');
  await retry(page).waitFor();
  // The page either reloads or requests the script again.
  const requested = page.waitForRequest('**/TokenGenerator-*.js');
  await retry(page).click();
  await requested;
  expect(starts).toBe(0);
  sandbox.release();
  await expect(text(page, "There's an update on your earlier transaction")).toBeVisible();

  await retry(page).click();
  await page.getByTestId('input-keyboard-1').waitFor();
  await page.keyboard.type('123456');
  await page.getByRole('tab').first().waitFor();
  await openScreen(page, 'TokenGenerator');
  await expect(field(page, 'btn-missing-screen-retry')).toBeHidden();
  expect(starts).toBe(1);
});
