import type { Page } from '@playwright/test';
import { listLimits } from '../sandbox/world/limits';
import { getTransactions } from '../sandbox/world/transactions';
import { expect, test } from './fixtures';
import { explanationCloseButton, openScreen, signIn } from './signIn';
import { simulatePhoneSleep } from './visibility';

async function typeAmount(page: Page, digits: string) {
  for (const key of digits) await page.getByTestId(`input-keyboard-${key}`).filter({ visible: true }).click();
}

const wayBack = (page: Page) => page.getByTestId('back-id-onpress').filter({ visible: true });

test('an Argentine customer copies the account number, changes its alias and withdraws to another alias', async ({
  page,
  sandbox,
  context,
}) => {
  await context.grantPermissions(['clipboard-read', 'clipboard-write']);
  await signIn(page, 'argentina@zelto.test', '/deposit/banktransfercvu');
  await page.getByTestId('cvu-info-user-cvu').getByRole('button').click();
  await expect.poll(() => page.evaluate(() => navigator.clipboard.readText())).toMatch(/^\d{22}$/);

  await page.getByTestId('btn-cvu-info-edit-alias').click();
  const save = page.getByTestId('btn-cvu-edit-save');
  await page.getByTestId('input-cvu-alias').fill('mi alias');
  await expect(save).toBeDisabled();
  await page.getByTestId('input-cvu-alias').fill('mis.pesos-1');
  await save.click();
  await expect(page.getByText('mis.pesos-1')).toBeVisible();

  await openScreen(page, 'CashOutMethods');
  await page.getByTestId('btn-bank-transfer-cvu').click();
  await page.getByTestId('input-cash-out-account').fill('nobody');
  await page.getByTestId('btn-cash-out-bank-account').click();
  await expect(page.getByText(/couldn't find this CBU/)).toBeVisible();
  sandbox.clearRequests();
  await page.getByTestId('input-cash-out-account').fill('julieta.acosta');
  await page.getByTestId('btn-cash-out-bank-account').click();
  await page.getByTestId('btn-search-bank-account-bottom-sheet-continue').click();
  expect(sandbox.requests('/main/api/v3/bankaccounts/verify-cbu-alias/')).toHaveLength(1);

  const { uuid } = sandbox.customer('argentina@zelto.test');
  const held = () => sandbox.world.books.balance(uuid, 'ARS');
  const before = held();
  await typeAmount(page, '20000.555');
  await page.getByTestId('btn-cashout-amount-continue').click();
  await expect(page.getByText('Julieta Acosta')).toBeVisible();
  await page.getByTestId('btn-cash-out-confirm-continue').click();
  await expect(page.getByTestId('btn-result-home')).toBeVisible();
  expect(before.minus(held()).toFixed()).toBe('20000.55');

  // Once the bank has the money, the receipt is available, even on a result screen that was opened before.
  sandbox.advance({ hours: 1 });
  await page.getByRole('button', { name: 'See receipt' }).click();
  await page.getByRole('button', { name: 'See ticket' }).click();
  await expect(page.getByText('Julieta Acosta')).toBeVisible();
});

test('a Brazilian customer opens the Pix code by a link, and withdraws to a phone number', async ({
  page,
  sandbox,
}) => {
  sandbox.customer('brasil@zelto.test').account.phone = '+5511987654321';
  await signIn(page, 'brasil@zelto.test', '/deposit/pix');
  await expect(page.getByRole('img', { name: 'Pix QR code' })).toBeVisible();
  await wayBack(page).click();
  await expect(page.getByTestId('btn-pix')).toBeVisible();

  await openScreen(page, 'CashOutAccountPix', { gateway: 'pix' });
  // The form first expects a CPF, a Brazilian tax number, which has as many digits as this phone number. If
  // the phone number were taken for a CPF, the money would go to another person.
  await page.getByTestId('input-pix').fill('(11) 98765-4321');
  await expect(page.getByTestId('input-pix')).toHaveValue('+55 (11) 98765-4321');
  await page.getByTestId('btn-pix-address').click();
  await typeAmount(page, '100');
  await page.getByTestId('btn-cashout-amount-continue').click();
  await expect(page.getByText('Bruna Carvalho').filter({ visible: true })).toBeVisible();
  await expect(page.getByText('+55 (11) 98765-4321')).toBeVisible();
  await page.getByTestId('btn-cash-out-confirm-continue').click();
  await expect(page.getByTestId('btn-result-home')).toBeVisible();
  expect(sandbox.requests('/main/api/v3/transactions/', 'POST')).toHaveLength(1);
});

test("a Mexican customer types amounts with commas, and leaving a sale's receipt doesn't repeat the sale", async ({
  page,
  sandbox,
}) => {
  await signIn(page, 'mexico@zelto.test');
  await openScreen(page, 'BuyCryptoAmount', { gateway: 'balance', currency: 'BTC' });
  await page.getByTestId('input-keyboard-0').waitFor();
  await page.keyboard.type('20,000');
  await expect(page.getByText('$ 20,000', { exact: true })).toBeVisible();

  // The second sale begins on top of the first one's receipt, as when a link opens it.
  for (const coin of ['BTC', 'ETH']) {
    await openScreen(page, 'SelectCryptoGlobal', { action: 'SELL' });
    await page.getByTestId(`balance-badge-logo-${coin}`).click();
    await page.getByTestId('btn-mercadopago').click();
    await typeAmount(page, '0.01');
    await page.getByTestId('btn-cash-out-global-amount-continue').click();
    await page.getByTestId('input-mercadopago-email').fill('\u202Aana@zelto.test ');
    await page.getByTestId('btn-cash-out-global-account-continue').click();
    await expect(page.getByText('Zelto fee 2%', { exact: true })).toBeVisible();
    await page.getByTestId('btn-cash-out-global-confirm-continue').click();
    await expect(page.getByText('Successful withdrawal!')).toBeVisible();
    await expect(page.getByText(`0.01 ${coin}`, { exact: true })).toBeVisible();
    await expect(page.getByText('ana@zelto.test')).toBeVisible();
  }
  await wayBack(page).click();
  await expect(page.getByRole('tab').first()).toBeVisible();
  await expect(page.getByTestId('btn-cash-out-global-confirm-continue')).toHaveCount(0);
  const sales = sandbox.requests('/main/api/v3/transactions/', 'POST').map(({ body }) => body);
  const toAna = { gateway_data: { email: 'ana@zelto.test' } };
  expect(sales).toMatchObject([toAna, toAna]);
});

test('the reminder of a purchase at a store counter asks for no money after the purchase was cancelled', async ({
  page,
  sandbox,
}) => {
  const email = 'uruguay@zelto.test';
  await signIn(page, email);
  await openScreen(page, 'BuyCryptoDirectBuyAmount', { gateway: 'mercadopago-cash', currency: 'BTC' });
  await typeAmount(page, '2000');
  await page.getByRole('button', { name: 'Continue' }).filter({ visible: true }).click();
  const toPay = page.getByText(/at the nearest PayCash store$/);
  await expect(toPay).toBeVisible();
  const id = getTransactions(sandbox.customer(email), sandbox.world)[0]?.id ?? '';
  sandbox.advanceTransaction(email, id, 'CAN');
  await signIn(page, email, `/buy/result/${id}`);
  await expect(page.getByRole('dialog').getByText('Cancelled')).toBeVisible();
  await expect(toPay).toHaveCount(0);
});

test('a Uruguayan customer sells coins for money at Mercado Pago after a refused attempt', async ({
  page,
  sandbox,
}) => {
  await signIn(page, 'uruguay@zelto.test', '/cryptodetail/btc');
  await page.getByRole('button', { name: 'Sell' }).first().click();
  await page.getByTestId('btn-mercadopago').click();
  await typeAmount(page, '0.001');
  await page.getByTestId('btn-cash-out-global-amount-continue').click();
  await page.getByTestId('input-mercadopago-email').fill('ana@zelto.test');
  await page.getByTestId('btn-cash-out-global-account-continue').click();
  sandbox.failNext('/api/v3/transactions/', 400, { detail: 'No such account' }, { method: 'POST' });
  await page.getByTestId('btn-cash-out-global-confirm-continue').click();
  await expect(page.getByText('There was an error performing the transaction')).toBeVisible();
  await page.getByTestId('btn-cash-out-global-confirm-continue').click();
  await expect(page.getByText('Successful withdrawal!')).toBeVisible();
  // Only bank transfers take three days, so the notice about that isn't shown for Mercado Pago.
  await expect(page.getByText('bank account')).toHaveCount(0);
});

test('a Uruguayan customer can go back to the typed amount, and a refused sale takes no coins', async ({
  page,
  sandbox,
}) => {
  const { uuid } = sandbox.customer('uruguay@zelto.test');
  const held = () => sandbox.world.books.balance(uuid, 'BTC');
  // The list of the exchange's own bank accounts may be empty. The customer can send the sale all the same,
  // and the back end accepts or refuses it.
  sandbox.fault('/api/v3/bankaccounts/zelto/', { status: 200, body: [], times: 'always' });
  await signIn(page, 'uruguay@zelto.test', '/operations/sell');
  const before = held();
  await page.getByTestId('balance-badge-logo-BTC').click();
  await typeAmount(page, '0.00123456');
  const proceed = page.getByTestId('btn-cash-out-global-amount-continue');
  await proceed.click();
  await page.getByTestId('bank-account-501').click();
  await expect(page.getByText('BTC 0,00123456').last()).toBeVisible();
  await page.goBack();
  await page.goBack();
  await expect(page.getByText('BTC 0,00123456')).toBeVisible();

  sandbox.failNext('/api/v3/transactions/', 409, { detail: 'Daily limit exceeded' }, { method: 'POST' });
  await proceed.click();
  await page.getByTestId('bank-account-501').click();
  await page.getByTestId('btn-cash-out-global-confirm-continue').click();
  await expect(page.getByText('Daily limit exceeded')).toBeVisible();
  expect(held()).toEqual(before);
});

test("shows the exchange's current bank account when the customer comes back to the screen", async ({
  page,
  sandbox,
}) => {
  const old = [{ id: 1, bank_name: 'Banco de Ayer' }];
  sandbox.fault('/api/v3/bankaccounts/zelto/', { status: 200, body: old });
  await page.clock.install();
  await signIn(page, 'colombia@zelto.test');
  await openScreen(page, 'CashInBankData');
  await expect(page.getByText('Banco de Ayer')).toBeVisible();
  await simulatePhoneSleep(page, 60_000);
  await expect(page.getByText('Banco Cafetero')).toBeVisible();
});

test('a link to a deposit asks for the identity check first, as the button for deposits does', async ({
  page,
}) => {
  await signIn(page, 'new@zelto.test', '/deposit/mercadopago');
  await expect(page.getByRole('dialog').filter({ hasText: 'Activate your account' })).toBeVisible();
  await expect(page.getByTestId('btn-cash-in-amount-continue')).toHaveCount(0);
});

test('accepting the conversion of deposits sends the currency that is selected on the screen, not that of the account', async ({
  page,
  sandbox,
}) => {
  await signIn(page, 'argentina@zelto.test');
  const terms = {
    id: 1,
    link: '',
    accept_field: 'deposit_currency',
    extra: { default_currency: 'ZQD', show_dropdown: true },
  };
  // Otherwise the handler that closes explanations would press this screen's button, which has the same text.
  await page.removeLocatorHandler(explanationCloseButton(page));
  await openScreen(page, 'AutomaticConversion', { tyc: terms });
  const choice = page
    .getByTestId('dropdown-cash-in-methods-change-deposit-currency')
    .filter({ visible: true });
  await expect(choice).toContainText('ZQD');
  await choice.click();
  await page.getByTestId('select-currency-USDC').click();
  await expect(choice).toContainText('USDC');
  await page.getByRole('checkbox').filter({ visible: true }).click();
  await page.getByRole('button', { name: 'Got it' }).click();
  await expect(choice).toBeHidden();
  expect(sandbox.requests('/main/api/v3/tycs/', 'POST').map(({ body }) => body)).toEqual([
    { tyc: 1, deposit_currency: 'USDC' },
  ]);
});

test("a customer who can't accept the terms of the conversion can still leave for the home screen", async ({
  page,
  sandbox,
}) => {
  sandbox.fault('/main/api/v3/tycs/', { method: 'POST', status: 503, body: '' });
  await signIn(page, 'argentina@zelto.test');
  await page.removeLocatorHandler(explanationCloseButton(page));
  await openScreen(page, 'AutomaticConversion', { tyc: { id: 1, link: '' } });
  await page.getByRole('checkbox').filter({ visible: true }).click();
  await page.getByRole('button', { name: 'Got it' }).click();
  await page.getByRole('button', { name: 'OK' }).click();
  await page.getByRole('button', { name: 'Go to Home' }).click();
  await expect(page.getByRole('tab', { name: 'Home' })).toBeVisible();
});

test('a deposit without a limit, which services may write as "-1", takes any amount', async ({
  page,
  sandbox,
}) => {
  const email = 'argentina@zelto.test';
  sandbox.writeFiguresAsTexts();
  const limits = JSON.stringify(listLimits(sandbox.customer(email), sandbox.world), (name, value) =>
    /_(amount|qty)$/.test(name) ? -1 : value,
  );
  sandbox.fault('/api/v3/transactions/limits/', { status: 200, body: JSON.parse(limits), times: 'always' });
  await signIn(page, email);
  await openScreen(page, 'CashInAmount', { gateway: 'mercadopago' });
  await typeAmount(page, '90000000');
  await expect(page.getByTestId('btn-cash-in-amount-continue')).toBeEnabled();
});
