import { expect, test } from './fixtures';
import { openScreen, signIn } from './signIn';
import { field, text } from './steps';

test('a swap and a sale exchange the amounts that were shown', async ({ page }) => {
  const button = (name: string) => page.getByRole('button', { name, exact: true }).filter({ visible: true });
  const received = page.getByText(/^[\d.,]+\s(ZQD|ARS)$/).filter({ visible: true });
  const beginSwap = async () => {
    await button('Swap').click();
    await text(page, 'Choose currency').click();
    await text(page, 'Argentinian peso').click();
  };
  await signIn(page, 'argentina@zelto.test');
  await beginSwap();
  await page.getByRole('textbox', { name: 'You give' }).fill('15000');
  await button('Preview swap').click();
  await expect(button('Confirm swap')).toBeVisible();
  const promised = await page.getByRole('textbox', { name: 'You get' }).inputValue();
  await button('Confirm swap').click();
  await expect(received.filter({ hasText: promised }).first()).toBeVisible();

  // The swap that was begun before stays open beneath the currency's screen, and must not change the sale.
  await button('Back to Home').click();
  await beginSwap();
  await page.getByRole('textbox', { name: 'You give' }).fill('10');
  await openScreen(page, 'CryptoDetail', { currency: 'BTC' });
  await button('Sell').click();
  await expect(button('BTC')).toBeVisible();
  await button('Use max').click();
  await button('Preview swap').click();
  await button('Confirm swap').click();
  await expect(received.first()).toBeVisible();
  await button('Back to Home').click();
  await expect(button('Swap')).toBeVisible();
});

test("if the price of a purchase can't be updated, its button becomes a retry", async ({ page, sandbox }) => {
  const PRICE = '/api/v3/transactions/promises/';
  const confirm = field(page, 'btn-buy-crypto-confirm-continue');
  await page.clock.install();
  await signIn(page, 'argentina@zelto.test');
  await openScreen(page, 'BuyCryptoConfirm', { gateway: 'balance', currency: 'BTC', amount: '20000' });
  await expect(confirm).toHaveText('Buy');
  await expect(confirm).toBeEnabled();
  sandbox.fault(PRICE, { times: 'always', status: 503, body: '' });
  await page.clock.runFor(31_000);
  await expect(confirm).toHaveText('Try again');
  await expect(text(page, 'Looking for the best price')).toBeHidden();
  sandbox.clearFaults();
  await confirm.click();
  await expect(confirm).toHaveText('Buy');
  await expect(confirm).toBeEnabled();
});

test('swapping all ZLT leaves none for the fee, and the customer is told so', async ({ page }) => {
  await signIn(page, 'argentina@zelto.test');
  await openScreen(page, 'Swap', { currencyFrom: 'ZLT', currencyTo: 'ARS' });
  await page.getByRole('button', { name: 'Use max' }).filter({ visible: true }).click();
  await page.getByRole('button', { name: 'Preview swap' }).filter({ visible: true }).click();
  await expect(text(page, "You don't have enough ZLT")).toBeVisible();
});
