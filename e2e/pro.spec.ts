import type { Page } from '@playwright/test';
import { expect, test } from './fixtures';
import { openScreen, signIn } from './signIn';

const shown = (page: Page, testId: string) => page.getByTestId(testId).filter({ visible: true });
const button = (page: Page, name: string | RegExp) =>
  page.getByRole('button', { name }).filter({ visible: true }).last();
const text = (page: Page, words: string | RegExp) => page.getByText(words).filter({ visible: true }).last();

async function placeLimitOrder(page: Page, price: string, total: string) {
  // Key by key, as a hand does: what the first ones mean changes with those that follow.
  await shown(page, 'order-unit_price').clear();
  await shown(page, 'order-unit_price').pressSequentially(price);
  await shown(page, 'order-total_amount').fill(total);
  await shown(page, 'place-order').click();
  await shown(page, 'confirm-order').click();
}

test('money goes to the market, buys at the price of the customer, and what was cancelled comes back', async ({
  page,
  sandbox,
}) => {
  sandbox.setTradePrice('BTC_USDT', 60_005);
  sandbox.customer('sms@zelto.test').account.reference_currency = 'USD';
  await signIn(page, 'sms@zelto.test');
  await page.getByRole('tab', { name: 'Trade' }).click();
  await shown(page, 'presentation-skip').click();
  await shown(page, 'trade-balances').click();
  await shown(page, 'btn-trade-transfer').click();
  await shown(page, 'transfer-currency').click();
  // In the money of the account, whatever currency the totals are shown in.
  await expect(shown(page, 'balance-choice-USDT')).toContainText('ARS');
  await shown(page, 'balance-choice-USDT').click();
  await shown(page, 'change-currency-button').click();
  await shown(page, 'transfer-amount').fill('100');
  await shown(page, 'btn-trade-transfer-screen').click();
  await text(page, 'Successful transfer!').waitFor();
  await shown(page, 'btn-transfer-home').click();

  await page.getByRole('tab', { name: 'Trade' }).click();
  await shown(page, 'pair-BTC_USDT').click();
  await placeLimitOrder(page, '58.000', '40');
  await text(page, 'Orders: 1').waitFor();
  sandbox.setTradePrice('BTC_USDT', 57_000);
  await text(page, 'Orders: 0').waitFor();

  await placeLimitOrder(page, '50000', '60');
  await button(page, 'Cancel').click();
  await page.getByRole('dialog').getByRole('button', { name: 'Yes, cancel it' }).click();
  await text(page, 'Orders: 0').waitFor();

  await openScreen(page, 'ZeltoTradeBalances');
  await expect(shown(page, 'trade-balance-USDT')).toContainText('60,00');
  await expect(shown(page, 'trade-balance-BTC')).toContainText('0,00068');
});

test('a long history narrows by its filters, down to what can still be cancelled', async ({
  page,
  sandbox,
}) => {
  // Nobody offers her a second factor while she reads.
  sandbox.customer('trader@zelto.test').factors = sandbox.customer('sms@zelto.test').factors;
  await signIn(page, 'trader@zelto.test', '/menu/myOrders');
  const orders = shown(page, 'trade-orders').getByRole('button');
  await shown(page, 'tag-order-filter-3').click();
  await orders.first().click();
  await expect(shown(page, 'order-status')).toHaveText('Canceled');
  await button(page, 'Back').click();

  await shown(page, 'tag-order-filter-0').click();
  await shown(page, 'clear-filters').click();
  await shown(page, 'tag-order-filter-opened-orders').click();
  await shown(page, 'filter-pair').click();
  await shown(page, 'pair-ETH_USDT').click();
  await shown(page, 'change-pair-button').click();
  await shown(page, 'button-filter').click();
  await expect(orders).toHaveCount(1);
  await orders.click();
  await shown(page, 'norvela-button-orders-detail').click();
  await page.getByRole('dialog').getByRole('button', { name: 'Yes, cancel it' }).click();
  await expect(text(page, 'You have no orders to show')).toBeVisible();
});

test('whom the market does not serve reads why, whoever is not validated what is missing', async ({
  page,
  sandbox,
}) => {
  await signIn(page, 'new@zelto.test', '/menu/trade');
  await expect(text(page, 'Activate your account')).toBeVisible();
  await shown(page, 'btn-trade-gate-close').click();
  await expect(shown(page, 'total-balance')).toBeVisible();

  sandbox.refuseTrader('sms@zelto.test');
  await signIn(page, 'sms@zelto.test');
  await text(page, 'Last activity').waitFor();
  await page.getByRole('tab', { name: 'Trade' }).click();
  await expect(page.getByRole('heading', { name: 'Tu cuenta de Trade está en revisión' })).toBeVisible();
  await shown(page, 'btn-trade-gate-close').click();
  await expect(shown(page, 'total-balance')).toBeVisible();
});
