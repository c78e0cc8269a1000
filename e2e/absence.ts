import type { Page } from '@playwright/test';

/** The customer leaves the application, or is back. */
export async function setVisibility(page: Page, state: 'hidden' | 'visible') {
  await page.evaluate((visibilityState) => {
    Object.defineProperty(document, 'visibilityState', { configurable: true, get: () => visibilityState });
    document.dispatchEvent(new Event('visibilitychange'));
  }, state);
}

/** The phone sleeps for so many milliseconds, in which no timer runs. */
export async function sleep(page: Page, milliseconds: number) {
  await setVisibility(page, 'hidden');
  const now = await page.evaluate(() => Date.now());
  await page.clock.setSystemTime(now + milliseconds);
  await setVisibility(page, 'visible');
}
