import { randomUUID } from 'node:crypto';
import type { Page } from '@playwright/test';
import { SignClient } from '@walletconnect/sign-client';
import { signIn } from './signIn.ts';
import { siteOf } from './site.ts';

/** Connects a site's client to the sandbox's relay. Its data stays in memory, so each test starts empty. */
async function openDapp(sandbox: string, url: string) {
  const kept = new Map<string, unknown>();
  return SignClient.init({
    relayUrl: `${sandbox.replace('http', 'ws')}/orvane/relay`,
    projectId: '0'.repeat(32),
    metadata: { name: 'Swaps', description: '', url, icons: [] },
    storage: {
      getKeys: async () => [...kept.keys()],
      getEntries: async () => [],
      getItem: async (key) => kept.get(key) as undefined,
      setItem: async (key, value) => void kept.set(key, value),
      removeItem: async (key) => void kept.delete(key),
    },
    // With the same prefix, this client would share the connection of an earlier one.
    customStoragePrefix: randomUUID(),
    telemetryEnabled: false,
    logger: 'silent',
  });
}

/** Lets a site ask for a connection. Returns the link for the customer's wallet. */
export async function requestConnection(page: Page, url: string) {
  const dapp = await openDapp(siteOf(page).sandboxUrl, url);
  const { uri = '', approval } = await dapp.connect({
    optionalNamespaces: {
      eip155: {
        // The wallet doesn't support the last of these networks.
        chains: ['eip155:1', 'eip155:137', 'eip155:250'],
        methods: ['personal_sign', 'eth_signTypedData_v3', 'eth_signTypedData_v4', 'eth_sendTransaction'],
        events: ['accountsChanged'],
      },
    },
  });
  // Called before the customer approves: the client drops an approval that arrives earlier than this call.
  return { dapp, uri, connected: approval() };
}

/**
 * Connects a site with a customer's wallet. `open` opens the site's link in the application, where the customer
 * then approves the connection.
 */
export async function connect(page: Page, url: string, open: (link: string) => Promise<unknown>) {
  const { dapp, uri, connected } = await requestConnection(page, url);
  await open(uri);
  await page.getByText(url).waitFor();
  await page.getByTestId('approve-pairing-button').click();
  const { topic, namespaces } = await connected;
  const [, , account = ''] = namespaces.eip155?.accounts[0]?.split(':') ?? [];
  const ask = (method: string, params: unknown[], chainId = 'eip155:1') =>
    // In seconds. An unanswered request expires after five minutes by default, and would fail a later test.
    dapp.request<string>({ topic, chainId, request: { method, params }, expiry: 3_600 });
  return { dapp, topic, account, ask };
}

export const openSiteLink = (page: Page, email: string, link: string) =>
  signIn(page, email, `/wc?uri=${encodeURIComponent(link)}`);

/** Connects a site with the wallet of a customer who opens the application by the site's link. */
export const connectDapp = (page: Page, email: string, url = 'https://swaps.example') =>
  connect(page, url, (link) => openSiteLink(page, email, link));
