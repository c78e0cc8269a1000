import { expect, test } from './fixtures';
import { signIn } from './signIn';

const VERSION_CHECK = '/api/bff/mobile/version-check/';
const verdict = (force: boolean) => ({ data: { need_update: true, force } });

test('an optional update can be skipped, and a forced one blocks the application', async ({
  page,
  sandbox,
}) => {
  sandbox.failNext(VERSION_CHECK, 200, verdict(false));
  await page.goto('/');
  await page.getByRole('button', { name: 'Skip for now' }).click();
  await page.getByRole('button', { name: 'Log in' }).click();
  await expect(page.getByTestId('input-email').last()).toBeVisible();

  sandbox.failNext(VERSION_CHECK, 200, verdict(true));
  await page.goto('/');
  await expect(page.getByRole('button', { name: 'Update now' })).toBeVisible();
  await page.keyboard.press('Escape');
  await expect(page.getByRole('button', { name: 'Update now' })).toBeVisible();
  await expect(page.getByRole('button', { name: 'Skip for now' })).toBeHidden();
  await expect(page.getByTestId('btn-login').click({ timeout: 1_000 })).rejects.toThrow('intercepts pointer');
});

test('a newer script is installed once, and a failed download changes nothing', async ({ page, sandbox }) => {
  const isShown = page.getByText('Updating the app...');
  sandbox.publishUpdate();
  sandbox.failNext('/updates/*-*/', 503);
  await page.goto('/');
  await expect.poll(() => sandbox.requests('/updates/*')).toHaveLength(2);
  await expect(isShown).toBeHidden();
  await expect(page.getByRole('button', { name: 'Log in' })).toBeVisible();

  const restarted = page.waitForEvent('load');
  await page.goto('/');
  await restarted;
  await expect(isShown).toBeVisible();
  await page.waitForEvent('load');
  sandbox.clearRequests();
  await expect.poll(() => sandbox.requests('/updates/*').map(({ path }) => path)).toEqual(['/updates/']);
  await expect(page.getByRole('button', { name: 'Log in' })).toBeVisible();
});

test('if the customer is already filling in a form, a newer script waits for the next start', async ({
  page,
  sandbox,
}) => {
  sandbox.publishUpdate();
  await page.goto('/api/users/reset-password/c0ffee');
  await expect.poll(() => sandbox.requests('/updates/*')).toHaveLength(2);
  await page.locator('input').fill('Zelto');
  // Longer than the application waits before a restart.
  await expect(page.waitForEvent('load', { timeout: 3_000 })).rejects.toThrow('Timeout');
  await expect(page.locator('input')).toHaveValue('Zelto');
});

test("a newer script doesn't restart the application while the customer is on a screen inside a tab", async ({
  page,
  sandbox,
}) => {
  sandbox.publishUpdate();
  const check = sandbox.hold('/updates/');
  await signIn(page, 'argentina@zelto.test', '/bottombar/products/orvane');
  await page.getByRole('button', { name: 'Send', exact: true }).filter({ visible: true }).click();
  check.release();
  await expect(page.waitForEvent('load', { timeout: 6_000 })).rejects.toThrow('Timeout');
});
