import type { Page } from '@playwright/test';

/** Simulates that the customer leaves the application (`hidden`) or comes back to it (`visible`). */
export async function setVisibility(page: Page, state: 'hidden' | 'visible') {
  await page.evaluate((visibilityState) => {
    Object.defineProperty(document, 'visibilityState', { configurable: true, get: () => visibilityState });
    document.dispatchEvent(new Event('visibilitychange'));
  }, state);
}

/** Simulates a phone that sleeps for this many milliseconds: the clock moves on, but no timer runs. */
export async function simulatePhoneSleep(page: Page, milliseconds: number) {
  await setVisibility(page, 'hidden');
  const now = await page.evaluate(() => Date.now());
  await page.clock.setSystemTime(now + milliseconds);
  await setVisibility(page, 'visible');
}
