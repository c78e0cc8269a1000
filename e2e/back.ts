import type { BrowserContext, Page, WebSocketRoute } from '@playwright/test';
import type { Control } from '../sandbox/control';
import type { RunningSandbox } from '../sandbox/server';

/** Where the build looks for its back ends. */
const BUILT_IN_SANDBOX = 'http://localhost:4010';

const asFeed = (address: string) => address.replace('http', 'ws');

/** Playwright can't send a websocket elsewhere, so both ends are joined here. */
function join(feed: WebSocketRoute, sandbox: string): void {
  const server = new WebSocket(feed.url().replace(asFeed(BUILT_IN_SANDBOX), asFeed(sandbox)));
  const opened = new Promise((resolve) => server.addEventListener('open', resolve));
  feed.onMessage((text) => opened.then(() => server.send(text)));
  feed.onClose(() => server.close());
  server.addEventListener('message', ({ data }) => feed.send(data));
}

const sandboxes = new WeakMap<BrowserContext, RunningSandbox>();

/** Pages keep the address that they were built with; their requests go to this sandbox. */
export async function leadTo(sandbox: RunningSandbox, context: BrowserContext): Promise<void> {
  sandboxes.set(context, sandbox);
  await context.route(`${BUILT_IN_SANDBOX}/**`, (route) =>
    route.continue({ url: route.request().url().replace(BUILT_IN_SANDBOX, sandbox.url) }),
  );
  await context.routeWebSocket(`${asFeed(BUILT_IN_SANDBOX)}/**`, (feed) => join(feed, sandbox.url));
}

/** What steers the sandbox behind a page. */
export function controlOf(page: Page): Control {
  const sandbox = sandboxes.get(page.context());
  if (!sandbox) throw new Error('This page has no sandbox: take `test` from e2e/fixtures.ts');
  return sandbox.control;
}
