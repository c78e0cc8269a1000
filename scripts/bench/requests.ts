import type { Page } from '@playwright/test';
import type { Control } from '../../sandbox/control.ts';

/** For how long requests are counted while the screen is idle, and again while the back ends are down. */
const MINUTES = 10;
const STEP = 5;

/**
 * Returns the requests to the exchange's back ends. Pushes and analytics are left out, because other
 * companies' services handle these and can take more requests.
 */
const getBackEndRequests = (sandbox: Control) =>
  sandbox
    .requests()
    .filter(({ method, path }) => method !== 'OPTIONS' && !/^\/(push|analytics)\//.test(path));

/** Advances the clocks of the page and the sandbox in steps, and waits for all responses after each step. */
async function advanceClocks(page: Page, sandbox: Control, minutes: number): Promise<void> {
  for (let second = 0; second < 60 * minutes; second += STEP) {
    sandbox.advance({ seconds: STEP });
    await page.clock.runFor(STEP * 1_000);
    const isAnswered = () => getBackEndRequests(sandbox).every(({ status }) => status !== undefined);
    do await new Promise((resolve) => setTimeout(resolve, 30));
    while (!isAnswered());
  }
}

/**
 * Counts the page's requests per minute, first while the page is idle and then while all back ends are down.
 * The page's clock must be installed.
 */
export async function measureRequests(
  page: Page,
  sandbox: Control,
): Promise<{ atRest: number; whileDown: number }> {
  const perMinute = async () => {
    sandbox.clearRequests();
    await advanceClocks(page, sandbox, MINUTES);
    return getBackEndRequests(sandbox).length / MINUTES;
  };
  await page.clock.pauseAt(await page.evaluate(() => Date.now() + 1_000));
  // Skips the first minute, because a screen that has just opened is still loading.
  await advanceClocks(page, sandbox, 1);
  const atRest = await perMinute();
  sandbox.fault('*', { status: 503, body: '', times: 'always' });
  const whileDown = await perMinute();
  sandbox.clearFaults();
  await page.clock.resume();
  return { atRest, whileDown };
}
