import { milliseconds } from '../sandbox/world/clock';
import { pairRates } from '../sandbox/world/market';
import { expect, test } from './fixtures';
import { signIn } from './signIn';

test('an alert waits in the list until its price comes, and its push leads to the currency', async ({
  page,
  sandbox,
}) => {
  const button = (name: string) => page.getByRole('button', { name, exact: true }).filter({ visible: true });
  const { clock } = sandbox.world;
  const later = { hours: 6 };
  const priceAt = (age: number) => pairRates('SOL', 'ARS', age).buy;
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
  // The screen has stood there since before, with the prices of then.
  await expect.poll(() => sandbox.requests('/api/v3/rates/').length).toBeGreaterThan(0);
  await button('Price alerts').click();
  await expect(button('Create an alert')).toBeVisible();
});

test('a currency is found, followed, and watched by an alert that can be deleted again', async ({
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
  // What a failure says is that nothing has been created, and nothing has to be typed again.
  sandbox.fault('/api/v1/price-alerts/', { method: 'POST', status: 400, times: 1 });
  await button('Create alert').click();
  await expect(page.getByText('An error occurred while creating the alert')).toBeVisible();
  await expect(page.getByTestId('alert-amount')).toHaveValue('150.000,5');
  await button('Create alert').click();
  await page.getByTestId('alerts-SOL').click();
  await expect(page.getByText('150.000,50 ARS')).toBeVisible();

  await button('Delete').click();
  // A press beside the question is none on what lies behind it.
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
