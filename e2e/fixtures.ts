import { test as base } from '@playwright/test';
import { type RunningSandbox, startSandbox } from '../sandbox/server';
import { leadTo } from './back';

/** Each worker has a sandbox of its own and each journey a fresh world in it, so journeys run side by side. */
export const test = base.extend<{ sandbox: RunningSandbox['control'] }, { back: RunningSandbox }>({
  back: [
    // biome-ignore lint/correctness/noEmptyPattern: Playwright reads the fixture's needs from this pattern.
    async ({}, use) => {
      const back = await startSandbox({ port: 0 });
      await use(back);
      await back.close();
    },
    { scope: 'worker' },
  ],
  sandbox: [
    async ({ back, context }, use) => {
      back.control.reset();
      await leadTo(back, context);
      await use(back.control);
    },
    { auto: true },
  ],
  baseURL: async ({ baseURL }, use) => use(process.env.ZELTO_URL ?? baseURL),
});

export { expect } from '@playwright/test';
