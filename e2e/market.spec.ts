import type { Control } from '../sandbox/control';
import { expect, test } from './fixtures';
import { openScreen, signIn } from './signIn';
import { field } from './steps';

/** Returns the topics to which the application is still subscribed. */
function followed(sandbox: Control): string[] {
  const topics: string[] = [];
  for (const { method, topics: named } of sandbox.tradeSubscriptions())
    for (const topic of named) {
      if (method === 'subscribe') topics.push(topic);
      else topics.splice(topics.indexOf(topic), 1);
    }
  return topics;
}

test('the market shows live prices, subscribes to each only once, and says when they are outdated', async ({
  page,
  sandbox,
}) => {
  await signIn(page, 'trader@zelto.test', '/');
  const price = field(page, 'pair-ETH_USDT');
  // The last trade was at the best bid or at the best ask, which are one price step apart, so either may be
  // shown.
  for (const [last, shown] of [
    [3_210, /3\.21[01],/],
    [3_456, /3\.45[67],/],
  ] as const) {
    await page.getByRole('tab', { name: 'Trade' }).click();
    await price.waitFor();
    sandbox.setTradePrice('ETH_USDT', last);
    await expect(price).toContainText(shown);
    expect(new Set(followed(sandbox)).size).toBe(followed(sandbox).length);
    await page.getByRole('tab', { name: 'Home' }).click();
  }
  await page.getByRole('tab', { name: 'Trade' }).click();
  await price.click();
  await field(page, 'pair-other-screen').click();
  await field(page, 'sell-button').click();
  await expect(field(page, 'order-side').getByRole('radio', { name: 'Sell' })).toBeChecked();

  sandbox.closeTradeFeeds();
  await expect(page.getByText('Prices may be out of date').last()).toBeVisible();
  await expect(page.getByText('Prices may be out of date')).toHaveCount(0);
  sandbox.setTradePrice('ETH_USDT', 2_900);
  await expect(page.getByTestId('book-buy').filter({ visible: true }).first()).toContainText('2.900');

  await openScreen(page, 'ZeltoTradeBalances');
  await field(page, 'trade-total').waitFor();
  sandbox.closeTradeFeeds();
  await expect(page.getByText('This balance may be out of date')).toBeVisible();
});

test('a link opens its pair, and no pair shows the order book or the stop price of another one', async ({
  page,
  sandbox,
}) => {
  const late = sandbox.hold('/market/order-book/level-2/BTC_USDT');
  await signIn(page, 'trader@zelto.test', '/products/zeltotrade/operate/BTC_USDT/sell');
  await late.arrived;
  await field(page, 'pair-switch').click();
  await field(page, 'pair-ETH_USDT').click();
  await expect(field(page, 'pair-switch')).toContainText('ETH/USDT');
  late.release();
  const best = page.getByTestId('book-sell').filter({ visible: true }).first();
  await expect(best).toContainText('3.');
  await best.click();
  await expect(field(page, 'order-unit_price')).toHaveValue(/^3\.\d{3}/);
  await expect(field(page, 'place-order')).toHaveText('Preview sale');

  await field(page, 'order-type').click();
  await field(page, 'order-type-3').click();
  await field(page, 'order-stop_loss').fill('3000');
  await field(page, 'pair-switch').click();
  await field(page, 'pair-BTC_USDT').click();
  await expect(field(page, 'order-stop_loss')).toHaveValue('');
});
