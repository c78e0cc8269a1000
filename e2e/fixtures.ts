import { test as base } from '@playwright/test';
import type { Control } from '../sandbox/control.ts';
import { assignSite, openSite, type Site } from './site.ts';

/** Each worker has its own sandbox, which is reset before each test. */
export const test = base.extend<{ sandbox: Control }, { site: Site }>({
  site: [
    // biome-ignore lint/correctness/noEmptyPattern: Playwright reads the fixture's needs from this pattern.
    async ({}, use) => {
      const site = await openSite();
      await use(site);
      await site.close();
    },
    { scope: 'worker' },
  ],
  baseURL: ({ site }, use) => use(site.url),
  sandbox: [
    async ({ site, context }, use) => {
      site.control.reset();
      assignSite(site, context);
      await use(site.control);
    },
    { auto: true },
  ],
});

export { expect } from '@playwright/test';
