import type { Page } from '@playwright/test';
import type { Control } from '../../sandbox/control.ts';

/** So long the back ends are down, and the screen at rest is watched. */
const MINUTES = 10;
const STEP = 5;

/** The services that bring pushes and take events are others', and made for more. */
const asked = (sandbox: Control) =>
  sandbox
    .requests()
    .filter(({ method, path }) => method !== 'OPTIONS' && !/^\/(push|analytics)\//.test(path));

/** Lets time pass for page and back ends alike, and leaves each step the time for its answers. */
async function pass(page: Page, sandbox: Control, minutes: number): Promise<void> {
  for (let second = 0; second < 60 * minutes; second += STEP) {
    sandbox.advance({ seconds: STEP });
    await page.clock.runFor(STEP * 1_000);
    const isAnswered = () => asked(sandbox).every(({ status }) => status !== undefined);
    do await new Promise((resolve) => setTimeout(resolve, 30));
    while (!isAnswered());
  }
}

/** What the page asks of the back ends in a minute: as it stands there, and while all of them are down. Its clock is installed. */
export async function measureRequests(
  page: Page,
  sandbox: Control,
): Promise<{ atRest: number; whileDown: number }> {
  const perMinute = async () => {
    sandbox.clearRequests();
    await pass(page, sandbox, MINUTES);
    return asked(sandbox).length / MINUTES;
  };
  await page.clock.pauseAt(await page.evaluate(() => Date.now() + 1_000));
  // What has just opened is still reading.
  await pass(page, sandbox, 1);
  const atRest = await perMinute();
  sandbox.fault('*', { status: 503, body: '', times: 'always' });
  const whileDown = await perMinute();
  sandbox.clearFaults();
  await page.clock.resume();
  return { atRest, whileDown };
}
