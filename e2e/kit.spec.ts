import type { Page } from '@playwright/test';
import { expect, test } from './fixtures';
import { signIn } from './signIn';

const open = async (page: Page, name: string) => {
  await page.goto('/?gallery=kit');
  await page.getByTestId(`page-${name}`).click();
};

test("an amount is typed on the device's or the screen's keyboard, converted, and set to the whole balance", async ({
  page,
}) => {
  await open(page, 'Amount');
  const toggle = page.getByTestId('crypto-input-toggle-amounts');
  // Holding a key down types its digit only once.
  for (const _repeat of [1, 2, 3]) await page.keyboard.down('1');
  await page.keyboard.up('1');
  await page.keyboard.type('234,5', { delay: 0 });
  await expect(page.getByText('$ 1.234,5', { exact: true })).toBeVisible();
  await page.getByTestId('input-keyboard-0').click();
  await page.keyboard.press('Enter');
  await page.keyboard.press('Backspace');
  await page.keyboard.press('Control+1');
  await toggle.click();
  await expect(page.getByText('0,00001249 BTC', { exact: true })).toBeVisible();
  await toggle.click();
  await expect(page.getByText('$ 1.234,5', { exact: true })).toBeVisible();

  await page.getByTestId('use-all').click();
  await toggle.click();
  await expect(page.getByText('0,12345678 BTC', { exact: true })).toBeVisible();
  await page.getByTestId('input-keyboard-←').click({ delay: 700 });
  await expect(page.getByText('0 BTC', { exact: true })).toBeVisible();
});

test('an expired price closes the confirmation, but not while the sale is under way', async ({ page }) => {
  await page.clock.install();
  await open(page, 'Confirm');
  const sell = page.getByText('Sell', { exact: true });
  await sell.waitFor();
  await page.clock.fastForward(61_000);
  await expect(page.getByTestId('page-Confirm')).toBeVisible();

  await page.getByTestId('page-Confirm').click();
  await sell.click();
  await page.clock.fastForward(61_000);
  await page.clock.runFor(2_000);
  await expect(page.getByText('Confirm your sale')).toBeVisible();
});

test('a flow goes forward, goes back by the back key and the chevron, and asks before it is closed', async ({
  page,
}) => {
  await open(page, 'Flow');
  await page.getByTestId('flow-next').click();
  await expect(page.getByText('Second step')).toBeVisible();
  await page.getByTestId('flow-next').click();
  await page.getByTestId('btn-back').click();
  await page.getByRole('dialog').waitFor();
  await page.keyboard.press('Escape');
  await expect(page.getByRole('dialog')).toHaveCount(0);
  await expect(page.getByText('Third step')).toBeVisible();
  await page.keyboard.press('Escape');
  await expect(page.getByText('Second step')).toBeVisible();
  await page.getByTestId('btn-back-chevron').click();
  await expect(page.getByText('First step')).toBeVisible();

  await page.getByTestId('btn-back').click();
  await page.getByText('No, continue').click();
  await expect(page.getByRole('dialog')).toHaveCount(0);
  await page.getByTestId('btn-back').click();
  await page.getByText('Yes, cancel').click();
  await expect(page.getByTestId('page-Flow')).toBeVisible();
});

test('a letter beside the list of countries scrolls to those that begin with it', async ({ page }) => {
  await open(page, 'Inputs');
  await page.getByRole('button', { name: '+54', exact: true }).click();
  const { height = 0 } = (await page.getByTestId('alphabet').boundingBox()) ?? {};
  await page.getByTestId('alphabet').click({ position: { x: 22, y: height - 8 } });
  await expect(page.getByText('Zambia')).toBeInViewport();
});

test("customers in Argentina have to confirm the exchange's new bank details", async ({ page, sandbox }) => {
  sandbox.setRemoteConfiguration({ CBU_modal_update_confirmation_enabled: true });
  await signIn(page, 'argentina@zelto.test');
  const notice = page.getByRole('dialog').filter({ hasText: "We've changed our bank details" });
  const proceed = notice.getByRole('button', { name: 'Continue' });
  await expect(notice.getByText(/CBU: +\d{22}/)).toBeVisible();
  await expect(proceed).toBeDisabled();
  await notice.getByRole('checkbox').click();
  await proceed.click();
  await expect(notice).toHaveCount(0);
});
