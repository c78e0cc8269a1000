import { test as base, type WebSocketRoute } from '@playwright/test';
import { startSandbox } from '../sandbox/server';

type Sandbox = Awaited<ReturnType<typeof startSandbox>>;

/** Where the build looks for its back ends. */
const BUILT_IN_SANDBOX = 'http://localhost:4010';

const asFeed = (address: string) => address.replace('http', 'ws');

/** Playwright can't send a websocket elsewhere, so both ends are joined here. */
function lead(feed: WebSocketRoute, sandbox: string): void {
  const server = new WebSocket(feed.url().replace(asFeed(BUILT_IN_SANDBOX), asFeed(sandbox)));
  const opened = new Promise((resolve) => server.addEventListener('open', resolve));
  feed.onMessage((text) => opened.then(() => server.send(text)));
  feed.onClose(() => server.close());
  server.addEventListener('message', ({ data }) => feed.send(data));
}

/**
 * Each worker has a sandbox of its own and each journey a fresh world in it, so journeys run side by side.
 * The page keeps the address that it was built with; its requests are led to the worker's sandbox.
 */
export const test = base.extend<{ sandbox: Sandbox['control'] }, { back: Sandbox }>({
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
      await context.route(`${BUILT_IN_SANDBOX}/**`, (route) =>
        route.continue({ url: route.request().url().replace(BUILT_IN_SANDBOX, back.url) }),
      );
      await context.routeWebSocket(`${asFeed(BUILT_IN_SANDBOX)}/**`, (feed) => lead(feed, back.url));
      await use(back.control);
    },
    { auto: true },
  ],
  baseURL: async ({ baseURL }, use) => use(process.env.ZELTO_URL ?? baseURL),
});

export { expect } from '@playwright/test';
