import type { BrowserContext, Page } from '@playwright/test';
import type { Control } from '../sandbox/control.ts';
import { startSandbox } from '../sandbox/server.ts';
import { serve } from '../scripts/serve.ts';

/** The address of the back ends in a build. `openSite` replaces it. */
const BUILT_IN_SANDBOX = 'http://localhost:4010';

/** The build in dist/web, served with its own sandbox so that tests can run in parallel. */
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

export const assignSite = (site: Site, context: BrowserContext) => sites.set(context, site);

export function siteOf(page: Page): Site {
  const site = sites.get(page.context());
  if (!site) throw new Error('This page has no sandbox: take `test` from e2e/fixtures.ts');
  return site;
}
