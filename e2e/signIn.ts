import type { Page } from '@playwright/test';
import { expect } from './fixtures';

export async function typePin(page: Page, pin = '123456'): Promise<void> {
  for (const digit of pin) await page.getByTestId(`input-keyboard-${digit}`).click();
}

/** What closes the explanations that come once. `removeLocatorHandler` of it leaves them to the test. */
export const explanations = (page: Page) =>
  page.getByRole('button', { name: /^(Not right now|Got it|OK)$/ }).first();

/** From the first screen of a new device to the home. */
export async function signIn(page: Page, email: string): Promise<void> {
  // They can come over any step.
  await page.addLocatorHandler(explanations(page), (button) => button.dispatchEvent('click'), {
    noWaitAfter: true,
  });
  await page.goto('/');
  await page.getByTestId('btn-login').click();
  await page.getByTestId('input-email').last().fill(email);
  await page.getByTestId('input-password').last().fill('Zelto1234');
  await page.keyboard.press('Enter');
  await page.getByTestId('btn-configure-pin').click();
  await typePin(page);
  await expect(page.getByText('Repeat your PIN')).toBeVisible();
  await typePin(page);
  await expect(page.getByRole('tab', { name: 'Home' })).toBeVisible();
}
