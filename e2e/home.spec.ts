import type { Page } from '@playwright/test';
import { getAcceptedTerms } from '../sandbox/services/main/terms';
import { getUnreadableAccounts } from '../sandbox/services/vorrel/balances';
import { expect, test } from './fixtures';
import { explanationCloseButton, signIn, toBalances } from './signIn';

const BALANCES = '/api/v1/balances/';
const PNL = '/api/v1/balances/pnl/daily/';
const total = (page: Page) => page.getByTestId('total-balance').last();

async function pullDown(page: Page) {
  await page.mouse.move(200, 100);
  await page.mouse.down();
  await page.mouse.move(200, 400, { steps: 5 });
  await page.mouse.up();
}

for (const [country, amount] of [
  ['argentina', /^\d{1,3}(\.\d{3})+,\d\dARS$/],
  ['brasil', /^BRL\d{1,3}(\.\d{3})+,\d\d$/],
  ['colombia', /^COP\d{1,3}(\.\d{3})+,\d\d$/],
  ['mexico', /^\d{1,3}(,\d{3})+\.\d\dMXN$/],
  ['espana', /^EUR\d{1,3}(\.\d{3})+,\d\d$/],
  ['uruguay', /^UYU\d{1,3}(\.\d{3})+,\d\d$/],
] as const) {
  test(`a customer from ${country} sees the total in the country's number format, and current prices`, async ({
    page,
  }) => {
    await signIn(page, `${country}@zelto.test`);
    await expect(total(page)).toHaveText(amount);
    await expect(page.getByTestId('pnl-variation')).toContainText(/\d%/);
    await expect(page.getByTestId('rate-BTC')).toContainText(/\d/);
    await expect(page.getByText('Last activity')).toBeVisible();
  });
}

test('if the home screen has no tour, the notices about bank accounts are shown at once', async ({
  page,
  sandbox,
}) => {
  const terms = 'ar_wallet_cvu_account_vad';
  const accepted = getAcceptedTerms(sandbox.customer('argentina@zelto.test'), sandbox.world).set(
    terms,
    false,
  );
  sandbox.setRemoteConfiguration({ CBU_modal_update_enabled: true });
  await signIn(page, 'argentina@zelto.test');
  await page.removeLocatorHandler(explanationCloseButton(page));
  // The offer to set up a second factor may open between the two dialogs.
  await page.addLocatorHandler(page.getByRole('button', { name: 'Not right now' }), (later) => later.click());
  const changed = page.getByRole('dialog').filter({ hasText: 'Our CBU has changed' });
  const consent = page.getByRole('dialog').filter({ hasText: 'We changed our terms and conditions' });
  await expect(changed.or(consent)).toBeVisible();
  const agree = async () => {
    // A dialog opens only after the previous one has closed.
    await consent.waitFor();
    // The text beside each box is a link to its document, so this clicks the box itself.
    for (const box of await consent.getByRole('checkbox').all())
      await box.click({ position: { x: 8, y: 12 } });
    await consent.getByRole('button', { name: 'Got it' }).click();
    await expect(consent).toHaveCount(0);
  };
  if (await consent.isVisible()) await agree();
  await changed.getByRole('button', { name: 'Got it' }).click();
  await expect(changed).toHaveCount(0);
  if (!accepted.get(terms)) await agree();
  expect(accepted.get(terms)).toBe(true);
});

test('hides and shows amounts, on the home screen and on the balances screen', async ({ page }) => {
  await signIn(page, 'argentina@zelto.test');
  await expect(total(page)).toContainText(/\d/);
  await page.getByTestId('btn-dash-balance-visible').click();
  await expect(total(page)).toHaveText(/^\*+ARS$/);
  await toBalances(page);
  await expect(page.getByTestId('balance-row-BTC')).toContainText('**');
  await page.getByTestId('btn-dash-balance-visible').last().click();
  await expect(page.getByTestId('balance-row-BTC')).toContainText('BTC');
  await expect(page.getByTestId('balance-row-BTC')).not.toContainText('*');
  await page.getByTestId('btn-back-chevron').click();
  await expect(total(page)).toContainText(/\d/);
});

test('never shows an old amount with a new reference currency', async ({ page, sandbox }) => {
  await signIn(page, 'argentina@zelto.test');
  await toBalances(page);
  await expect(total(page)).toContainText('ARS');

  const hold = sandbox.hold(BALANCES);
  await page.getByTestId('dropdown-reference-currency').click();
  sandbox.clearRequests();
  await page.getByTestId('select-currency-BTC').click();
  await hold.arrived;
  await expect(total(page)).toBeHidden();
  hold.release();
  await expect(total(page)).toHaveText(/^0,\d{8}BTC$/);
  await expect(page.getByText(/^= [\d.]+,\d\d\sARS$/).last()).toBeVisible();
  // The day's profit or loss was in the old currency, so it is requested again.
  expect(sandbox.requests(PNL)).not.toEqual([]);

  sandbox.failNext('/api/v3/accounts/reference-currency/', 500);
  await page.getByTestId('dropdown-reference-currency').click();
  await page.getByTestId('select-currency-ETH').click();
  await expect(page.getByTestId('dropdown-reference-currency')).toHaveText('BTC');
  await expect(total(page)).toContainText('BTC');
});

test('pulling down loads what has changed, and requests nothing twice', async ({ page, sandbox }) => {
  await signIn(page, 'argentina@zelto.test');
  await expect(total(page)).toContainText(/\d/);
  const before = await total(page).innerText();
  // The total is visible before the other data has been requested, so this waits for those requests.
  for (const path of [
    PNL,
    '/transactions/',
    '/history-days/15/',
    '/rates/',
    '/balance/',
    '/features/mobile/',
    '/providers',
    '/contents/',
    '/cashback-policy/',
  ]) {
    await expect
      .poll(() => sandbox.requests('*', 'GET').some((asked) => asked.path.endsWith(path)))
      .toBe(true);
  }
  sandbox.clearRequests();
  sandbox.receive('argentina@zelto.test', '1000000', 'ARS', 'bank-transfer-cvu');
  // An explanation that opens at this moment covers the home screen and catches the gesture. Playwright closes it
  // before it moves the mouse to an element.
  await expect(async () => {
    await total(page).hover();
    await pullDown(page);
    await expect.poll(() => sandbox.requests(BALANCES), { timeout: 5000 }).not.toHaveLength(0);
  }).toPass();
  await expect(total(page)).not.toHaveText(before.replace('\n', ''));
  await expect(page.getByText('1.000.000,00 ARS')).toBeVisible();
  const requests = sandbox.requests('*', 'GET').map(({ path, search }) => path + search);
  expect(requests).toEqual([...new Set(requests)]);
});

test('after the balances are refreshed, the home screen lists the new transaction too', async ({
  page,
  sandbox,
}) => {
  await signIn(page, 'argentina@zelto.test');
  await expect(page.getByText('Last activity')).toBeVisible();
  await page.getByRole('tab', { name: 'Balances' }).click();
  await page.getByRole('dialog').getByRole('button', { name: 'Close' }).click();
  sandbox.receive('argentina@zelto.test', '1000000', 'ARS', 'bank-transfer-cvu');
  sandbox.clearRequests();
  await expect(async () => {
    await pullDown(page);
    await expect.poll(() => sandbox.requests(BALANCES), { timeout: 5000 }).not.toHaveLength(0);
  }).toPass();
  await page.getByRole('tab', { name: 'Home' }).click();
  await expect(page.getByText('1.000.000,00 ARS')).toBeVisible();
});

test('if requests fail, the home screen keeps what is known and offers to retry the rest', async ({
  page,
  sandbox,
}) => {
  sandbox.failNext(BALANCES, 503, undefined, { times: 'always' });
  sandbox.failNext('/api/v3/transactions/', 503, undefined, { times: 'always' });
  sandbox.failNext('/defi/api/v1/investments', 503, undefined, { times: 'always' });
  sandbox.failNext('/api/v3/transactions/promises/swap/', 503, undefined, { times: 'always' });
  await signIn(page, 'argentina@zelto.test');
  await expect(page.getByText("We couldn't load your balances")).toBeVisible();
  // The transactions and the customer's DeFi investments are missing. The best DeFi offers are loaded.
  await expect(page.getByText('We were unable to load this information')).toHaveCount(2);
  await expect(page.getByText('1 ZQD ≈ -')).toBeVisible();
  await expect(page.getByTestId('rate-BTC')).toContainText('ARS');
  await expect(page.getByText('No recent transactions')).toBeHidden();

  sandbox.clearFaults();
  await page.getByTestId('btn-balance-retry').click();
  await expect(total(page)).toContainText(/\d/);
  await page.getByTestId('module-error-button').first().click();
  await expect(page.getByText('Last activity')).toBeVisible();
});

test('the wallet lists coins to trade and funds deposited in DeFi, and leads to DeFi', async ({ page }) => {
  await signIn(page, 'defi@zelto.test', '/balances/wallet');
  await expect(page.getByTestId('wallet-list-total-wallet')).toHaveText(/^[\d.]+,\d\dARS$/);
  await expect(page.getByTestId('balance-row-ZLT')).toBeHidden();
  await page.getByRole('button', { name: /^See all \(\d\)$/ }).click();
  await expect(page.getByTestId('balance-row-ZLT')).toBeVisible();

  await page.getByRole('button', { name: 'Funds deposited in DeFi' }).click();
  await expect(page.getByText(/withdraw them from DeFi first/)).toBeVisible();
  await page.keyboard.press('Escape');
  await page.getByRole('button', { name: 'Go to DeFi' }).click();
  await expect(page.getByTestId('btn-defi-current-yields')).toBeVisible();
});

test('says if an account is missing from the total', async ({ page, sandbox }) => {
  const unreadable = getUnreadableAccounts(sandbox.customer('argentina@zelto.test'), sandbox.world).add(
    'defi',
  );
  await signIn(page, 'argentina@zelto.test');
  await expect(total(page)).toContainText(/\d/);
  const notice = page.getByText("We couldn't load all of your balances");
  await expect(notice).toBeVisible();

  unreadable.clear();
  await page.getByTestId('btn-balance-complete').click();
  await expect(notice).toBeHidden();
});

test("a widget that can't be rendered doesn't affect the others", async ({ page }) => {
  const widget = (code: string, size: string, config: object) => ({
    numberOfColumns: 1,
    modules: [{ code, size, config }],
  });
  const rows = [widget('rates', 'large', { currencies: 'BTC' }), widget('activity', 'adapted', {})];
  await page.route('**/views/home/', (route) => route.fulfill({ json: { data: [{ name: '', rows }] } }));
  await signIn(page, 'argentina@zelto.test');
  await expect(page.getByText('Last activity')).toBeVisible();
});
