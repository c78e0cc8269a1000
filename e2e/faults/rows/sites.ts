import type { Page } from '@playwright/test';
import { connectSite } from '../../dapp.ts';
import type { Row } from '../row.ts';
import { field } from '../steps.ts';

/** Connects a site that sends a request. How the site handles the response doesn't matter. */
const asked = (method: string, paramsFor: (account: string) => unknown[]) => async (page: Page) => {
  const { account, ask } = await connectSite(page, 'argentina@zelto.test');
  ask(method, paramsFor(account)).catch(() => undefined);
};
const approve = (page: Page) => field(page, 'approve-pairing-button').and(page.locator(':enabled'));

export const rows: Row[] = [
  {
    name: 'a signature for a site',
    path: '/orvane/accounts/1/v1/personalSign',
    open: asked('personal_sign', (account) => ['0x486f6c61', account]),
    ready: (page) => field(page, 'message-to-sign'),
    send: (page) => approve(page).click(),
    success: (page) => field(page, 'total'),
  },
  {
    name: 'a transaction for a site',
    movesMoney: 'unseen',
    path: '/orvane/accounts/1/v1/signAndSend',
    method: 'POST',
    open: asked('eth_sendTransaction', (account) => [{ from: account, to: account, value: '0x1' }]),
    ready: (page) => field(page, 'dapp-amount'),
    send: (page) => approve(page).click(),
    success: (page) => field(page, 'total'),
    isOver: true,
  },
];
