import type { Page } from '@playwright/test';
import { expect, test } from './fixtures';

const wayBack = (page: Page) => page.getByRole('button', { name: 'Back' }).filter({ visible: true });
const proceed = (page: Page) => page.getByRole('button', { name: 'Continue' }).filter({ visible: true });

test.describe('on a device from Mexico', () => {
  test.use({ locale: 'en-MX' });

  test("the browser's back button leads through the steps of a sign-up, which is sent only once", async ({
    page,
    sandbox,
  }) => {
    await page.goto('/');
    await page.getByTestId('btn-register').click();
    await page.getByTestId('input-email').last().fill('nueva@zelto.test');
    const place = await wayBack(page).boundingBox();
    await proceed(page).click();
    await page.getByTestId('input-password').fill('Zelto1234');
    expect(await wayBack(page).boundingBox()).toEqual(place);
    await proceed(page).click();
    await expect(page.getByText('México')).toBeVisible();

    await page.goBack();
    await page.getByTestId('input-password').fill('Zelto1234');
    await page.goBack();
    await expect(page.getByTestId('input-email').last()).toHaveValue('nueva@zelto.test');
    await proceed(page).click();
    await page.getByTestId('input-password').fill('Zelto1234');
    await proceed(page).click();

    for (const name of ['terms', 'privacy']) await page.getByTestId(`${name}-checkbox`).click();
    const hold = sandbox.hold('/authentication/register/');
    await proceed(page).click();
    await hold.arrived;
    await page.goBack();
    hold.release();
    await expect(page.getByText('nueva@zelto.test')).toBeVisible();
    expect(sandbox.requests('/authentication/register/')).toHaveLength(1);
  });
});

test('a screen that is still loading shows a progress bar and can be left', async ({ page }) => {
  await page.route(/\/ResetPassword-/, () => undefined);
  await page.goto('/');
  await page.getByTestId('btn-login').click();
  await page.getByText('Forgot your password?').click();
  await expect(page.getByRole('progressbar', { name: 'Loading' })).toBeVisible();
  await wayBack(page).click();
  await expect(page.getByTestId('input-email')).toBeVisible();
});
