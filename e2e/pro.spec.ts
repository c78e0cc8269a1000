import type { Page } from '@playwright/test';
import { button, field, text } from './faults/steps';
import { expect, test } from './fixtures';
import { openScreen, signIn } from './signIn';

async function placeLimitOrder(page: Page, price: string, total: string) {
  // Key by key, as a hand does: what the first ones mean changes with those that follow.
  await field(page, 'order-unit_price').clear();
  await field(page, 'order-unit_price').pressSequentially(price);
  await field(page, 'order-total_amount').fill(total);
  await field(page, 'place-order').click();
  await field(page, 'confirm-order').click();
}

test('money goes to the market, buys at the price of the customer, and what was cancelled comes back', async ({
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
  // In the money of the account, whatever currency the totals are shown in.
  await expect(field(page, 'balance-choice-USDT')).toContainText('ARS');
  await field(page, 'balance-choice-USDT').click();
  await field(page, 'change-currency-button').click();
  await field(page, 'transfer-amount').fill('100');
  await field(page, 'btn-trade-transfer-screen').click();
  await text(page, 'Successful transfer!').waitFor();
  await field(page, 'btn-transfer-home').click();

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

test('a long history narrows by its filters, down to what can still be cancelled', async ({
  page,
  sandbox,
}) => {
  // Nobody offers her a second factor while she reads.
  sandbox.customer('trader@zelto.test').factors = sandbox.customer('sms@zelto.test').factors;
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

test('whom the market does not serve reads why, whoever is not validated what is missing', async ({
  page,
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
  await expect(page.getByRole('heading', { name: 'Tu cuenta de Trade está en revisión' })).toBeVisible();
  await field(page, 'btn-trade-gate-close').click();
  await expect(field(page, 'total-balance')).toBeVisible();
});
