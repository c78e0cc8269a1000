import type { BrowserContext, Page } from '@playwright/test';
import type { Control } from '../sandbox/control.ts';
import { startSandbox } from '../sandbox/server.ts';
import { serve } from '../scripts/serve.ts';

/** Where the build looks for its back ends. */
const BUILT_IN_SANDBOX = 'http://localhost:4010';

/** The build in dist/web with a sandbox of its own, so that journeys run side by side. */
export interface Site {
  url: string;
  sandboxUrl: string;
  control: Control;
  close(): Promise<void>;
}

export async function openSite(): Promise<Site> {
  const sandbox = await startSandbox();
  const { url, server } = await serve(process.env.ZELTO_BUILD ?? 'dist/web', {
    change: (script) => script.replaceAll(BUILT_IN_SANDBOX, sandbox.url),
  });
  return {
    url,
    sandboxUrl: sandbox.url,
    control: sandbox.control,
    async close() {
      server.close();
      server.closeAllConnections();
      await sandbox.close();
    },
  };
}

const sites = new WeakMap<BrowserContext, Site>();

export const belongsTo = (site: Site, context: BrowserContext) => sites.set(context, site);

export function siteOf(page: Page): Site {
  const site = sites.get(page.context());
  if (!site) throw new Error('This page has no sandbox: take `test` from e2e/fixtures.ts');
  return site;
}
