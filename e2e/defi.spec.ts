import { Decimal } from 'decimal.js';
import { getInvestor } from '../sandbox/world/defi/investments.ts';
import { findProtocol } from '../sandbox/world/defi/protocols.ts';
import { expect, test } from './fixtures';
import { explanationCloseButton, openScreen, signIn } from './signIn';
import { button, field, text } from './steps.ts';
import { simulatePhoneSleep } from './visibility.ts';

test('coins can be deposited in a protocol, earn interest there and be withdrawn again', async ({
  page,
  sandbox,
}) => {
  const control = (id: string) => page.getByTestId(id).filter({ visible: true });
  const button = (name: string) => page.getByRole('button', { name, exact: true }).filter({ visible: true });
  await signIn(page, 'argentina@zelto.test', '/products/defi');
  // Closing the terms doesn't accept them, and leads back to the home screen.
  await button('Accept').waitFor();
  await page.keyboard.press('Escape');
  await expect(page.getByRole('tab').first()).toBeVisible();
  expect(sandbox.requests('/api/v3/tycs/', 'POST')).toEqual([]);
  await openScreen(page, 'Defi');
  await button('Accept').click();
  await control('defi-group-ETH').click();
  await control('defi-protocol-LIDO').click();
  await control('investment_detail_defi_cashin_button').click();

  const amount = control('input-defi-amount');
  await amount.fill('900');
  await expect(page.getByText("You don't have enough balance").filter({ visible: true })).toBeVisible();
  await expect(control('btn-defi-continue')).toBeDisabled();
  await amount.fill('0.02');
  await control('btn-defi-continue').click();
  // Otherwise the handler that closes explanations would press the result's button, which has the same text.
  await page.removeLocatorHandler(explanationCloseButton(page));
  await control('btn-defi-confirm').dblclick();
  await expect(page.getByText("You've made your deposit!")).toBeVisible();
  await expect(page.getByText('0,02 ETH').filter({ visible: true })).toBeVisible();
  expect(sandbox.requests('/defi/api/v1/investments', 'POST')).toHaveLength(1);
  await button('Got it').click();

  await control('btn-defi-current-yields').click();
  await control('defi-offer-STETH-LIDO').click();
  await expect(page.getByText(/^0,020*\sETH$/).filter({ visible: true })).toBeVisible();
  await control('investment_detail_defi_cashout_button').click();
  await control('btn-defi-use-all').click();
  await control('btn-defi-continue').click();
  await expect(page.getByText('0,019994 ETH').filter({ visible: true })).toBeVisible();
  await control('btn-defi-confirm').click();
  await expect(page.getByText("You've withdrawn your deposit")).toBeVisible();
  await button('Got it').click();
  await expect(control('btn-defi-movements')).toBeVisible();
  await expect(control('btn-defi-current-yields')).toBeHidden();

  await control('btn-defi-movements').click();
  await expect(control('defi-movement-DEP')).toBeVisible();
  await control('defi-movement-WIT').click();
  await expect(page.getByText('Transaction ID').filter({ visible: true })).toBeVisible();
});

test('withdrawing everything takes the balance at that moment, even if the protocol is no longer offered', async ({
  page,
  sandbox,
}) => {
  const email = 'defi@zelto.test';
  sandbox.fault('/defi/api/v1/providers', { status: 200, body: { results: [] }, times: 'always' });
  await page.clock.install();
  await signIn(page, email, '/products/defi/opportunities/lido/steth');
  await field(page, 'investment_detail_defi_cashout_button').click();
  await field(page, 'btn-defi-use-all').click();
  await field(page, 'btn-defi-continue').click();
  await page.removeLocatorHandler(explanationCloseButton(page));
  await field(page, 'btn-defi-confirm').waitFor();

  // The customer deposits more on another device.
  const investor = getInvestor(sandbox.customer(email), sandbox.world);
  const held = investor.investments.find(({ protocol }) => protocol === 'LIDO');
  investor.increase(String(held?.id), new Decimal('0.002'));
  const all = String(held?.balance).replace('.', ',');
  await expect(text(page, `${all} ETH`)).toBeHidden();
  await page.clock.fastForward(65_000);
  await expect(text(page, `${all} ETH`)).toBeVisible();
  await field(page, 'btn-defi-confirm').click();
  await button(page, 'Got it').waitFor();
  const [{ body } = { body: undefined }] = sandbox.requests('/defi/api/v1/withdraw', 'POST');
  expect(body).toMatchObject({ complete_withdrawal: true });
});

test('withdraws the chosen one of two investments in the same coin and protocol', async ({
  page,
  sandbox,
}) => {
  const email = 'defi@zelto.test';
  const investor = getInvestor(sandbox.customer(email), sandbox.world);
  investor.invest('ETH', 'LIDO', new Decimal('0.01'));
  const chosen = String(investor.investments.at(-1)?.id);
  await signIn(page, email);
  await openScreen(page, 'DefiProvidersAndInvestmentsList', { id: 1 });
  await field(page, 'defi-offer-STETH-LIDO').last().click();
  await field(page, 'investment_detail_defi_cashout_button').click();
  await field(page, 'btn-defi-use-all').click();
  await field(page, 'btn-defi-continue').click();
  await page.removeLocatorHandler(explanationCloseButton(page));
  await field(page, 'btn-defi-confirm').click();
  await button(page, 'Got it').waitFor();
  expect(sandbox.requests('/defi/api/v1/withdraw', 'POST')).toMatchObject([{ body: { investment: chosen } }]);
});

test('a protocol that accepts no more deposits still allows withdrawals', async ({ page, sandbox }) => {
  const assets = [{ currency: 'STETH', apy: '3.8', temporarily_disabled: true }];
  const body = { results: [{ name: 'LIDO', assets }] };
  sandbox.fault('/defi/api/v1/providers', { status: 200, body, times: 'always' });
  await signIn(page, 'defi@zelto.test', '/products/defi/opportunities/lido/steth');
  await expect(field(page, 'investment_detail_defi_cashin_button')).toBeDisabled();
  await field(page, 'investment_detail_defi_cashout_button').click();
  await field(page, 'input-defi-amount').waitFor();
});

test('the yield on the confirmation of a deposit is updated without a notice', async ({ page }) => {
  await page.clock.install();
  await signIn(page, 'defi@zelto.test', '/products/defi/opportunities/lido/steth');
  await field(page, 'investment_detail_defi_cashin_button').click();
  await field(page, 'input-defi-amount').fill('0.002');
  await field(page, 'btn-defi-continue').click();
  await field(page, 'btn-defi-confirm').waitFor();
  const [asset] = findProtocol('LIDO')?.assets ?? [];
  const apy = asset?.apy;
  Object.assign(asset ?? {}, { apy: '3.83' });
  await page.clock.runFor(45_000);
  await expect(text(page, /3,83/)).toBeVisible();
  await expect(text(page, /has changed/)).toBeHidden();
  Object.assign(asset ?? {}, { apy });
});

test("offers that can't be loaded aren't requested without end, and don't prevent a withdrawal", async ({
  page,
  sandbox,
}) => {
  const offers = '/defi/api/v1/providers';
  const toWithdrawal = async () => {
    await field(page, 'btn-defi-current-yields').click();
    await field(page, 'defi-offer-STETH-LIDO').click();
    await field(page, 'investment_detail_defi_cashout_button').click();
    await field(page, 'btn-defi-use-all').click();
  };
  await signIn(page, 'defi@zelto.test');
  await openScreen(page, 'DefiCashinAndCashout', { isCashin: true, crypto: 'STETH', protocol: 'LIDO' });
  await field(page, 'input-defi-amount').fill('0,01');
  await field(page, 'btn-defi-continue').click();
  await page.removeLocatorHandler(explanationCloseButton(page));
  await field(page, 'btn-defi-confirm').waitFor();
  sandbox.fault(offers, { status: 503, body: '', times: 'always' });
  sandbox.clearRequests();
  await field(page, 'btn-defi-confirm').click();
  await button(page, 'Got it').click();
  await toWithdrawal();
  expect(sandbox.requests(offers).length).toBeLessThan(5);

  // A newly started application has no offers left from an earlier response.
  await signIn(page, 'defi@zelto.test', '/products/defi');
  await toWithdrawal();
  await field(page, 'btn-defi-continue').click();
  // Otherwise the handler that closes explanations would press the result's button, which has the same text.
  await page.removeLocatorHandler(explanationCloseButton(page));
  await field(page, 'btn-defi-confirm').click();
  await expect(text(page, "You've withdrawn your deposit")).toBeVisible();
});

test('keeps the typed amount when an offer disappears for a while', async ({ page, sandbox }) => {
  await page.clock.install();
  await signIn(page, 'defi@zelto.test');
  await openScreen(page, 'DefiCashinAndCashout', { isCashin: true, crypto: 'STETH', protocol: 'LIDO' });
  const amount = field(page, 'input-defi-amount');
  await amount.fill('0,01');
  sandbox.fault('/defi/api/v1/providers', { status: 200, body: { results: [] }, times: 'always' });
  await simulatePhoneSleep(page, 90_000);
  await text(page, 'This method is not available at this time').waitFor();
  await expect(amount).toBeHidden();
  sandbox.clearFaults();
  await simulatePhoneSleep(page, 90_000);
  await expect(amount).toHaveValue('0,01');
});
