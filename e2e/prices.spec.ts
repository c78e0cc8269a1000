import { milliseconds } from '../sandbox/world/clock';
import { getPairRates } from '../sandbox/world/market';
import { expect, test } from './fixtures';
import { signIn } from './signIn';

test('a price alert stays in the list until its price is reached, and its push opens the currency', async ({
  page,
  sandbox,
}) => {
  const button = (name: string) => page.getByRole('button', { name, exact: true }).filter({ visible: true });
  const { clock } = sandbox.world;
  const later = { hours: 6 };
  const priceAt = (age: number) => getPairRates('SOL', 'ARS', age).buy;
  const halfWay = priceAt(clock.age())
    .plus(priceAt(clock.age() + milliseconds(later)))
    .div(2);
  await page.clock.install();
  await signIn(page, 'argentina@zelto.test', '/cryptodetail/SOL');
  await button('Price alerts').click();
  await button('Create an alert').click();
  await page.getByTestId('alert-condition').click();
  await page.getByTestId('select-option-price').click();
  await page.getByTestId('alert-amount').fill(halfWay.toFixed(0));
  await button('Once').click();
  await button('Create alert').click();
  await page.getByTestId('alerts-SOL').waitFor();

  await page.clock.fastForward(600_000);
  sandbox.clearRequests();
  sandbox.advance(later);
  await page.getByText(sandbox.lastMessage('argentina@zelto.test', 'push')?.title ?? 'no push').click();
  await expect(button('Add to favorites')).toBeVisible();
  // The screen was already open with old prices, so it has to load them again.
  await expect.poll(() => sandbox.requests('/api/v3/rates/').length).toBeGreaterThan(0);
  await button('Price alerts').click();
  await expect(button('Create an alert')).toBeVisible();
});

test('a currency can be searched, added to the favorites and given an alert, which can be deleted again', async ({
  page,
  sandbox,
}) => {
  await signIn(page, 'argentina@zelto.test', '/prices');
  const button = (name: string) => page.getByRole('button', { name, exact: true }).filter({ visible: true });
  const row = (ticker: string) => page.getByTestId(`rate-${ticker}`).filter({ visible: true });
  await page.getByPlaceholder('Search...').fill('solan');
  await expect(row('BTC')).toHaveCount(0);
  await row('SOL').click();
  await button('Add to favorites').click();
  await expect(button('Remove from favorites')).toBeVisible();

  await button('Price alerts').click();
  await button('Create an alert').click();
  await page.getByTestId('alert-condition').click();
  await page.getByTestId('select-option-price').click();
  await page.getByTestId('alert-amount').fill('150000,5');
  await button('Once').click();
  // If the request fails, the message says that no alert was created, and the form keeps what was typed.
  sandbox.fault('/api/v1/price-alerts/', { method: 'POST', status: 400, times: 1 });
  await button('Create alert').click();
  await expect(page.getByText('An error occurred while creating the alert')).toBeVisible();
  await expect(page.getByTestId('alert-amount')).toHaveValue('150.000,5');
  await button('Create alert').click();
  await page.getByTestId('alerts-SOL').click();
  await expect(page.getByText('150.000,50 ARS')).toBeVisible();

  await button('Delete').click();
  // A press outside the dialog closes it without pressing what lies behind.
  await button('Close')
    .first()
    .click({ position: { x: 5, y: 5 } });
  await expect(page.getByRole('dialog')).toHaveCount(0);
  await button('Delete').click();
  await button('Yes, delete it').click();
  await expect(page.getByText("Don't miss out on any opportunity!")).toBeVisible();
  await page.goBack();
  await expect(button('Remove from favorites')).toBeVisible();
});
