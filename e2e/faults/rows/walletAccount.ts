import { expect, type Page } from '@playwright/test';
import type { Control } from '../../../sandbox/control.ts';
import { signIn } from '../../signIn.ts';
import type { Row } from '../row.ts';
import { button, codeField, field, lastCode } from '../steps.ts';

const CUSTOMER = 'argentina@zelto.test';

async function toDeposit(page: Page, way: RegExp) {
  await signIn(page, CUSTOMER, '/bottombar/products/orvane');
  await button(page, 'Deposit').click();
  await button(page, way).click();
}

async function toPurchase(page: Page, sandbox: Control) {
  await toDeposit(page, /^Buy crypto/);
  sandbox.customer(CUSTOMER).factors = sandbox.customer('sms@zelto.test').factors;
  await field(page, 'cash-in-fiat-amount').fill('50000');
  await field(page, 'cash-in-fiat-continue').click();
}

async function toTransfer(page: Page) {
  await toDeposit(page, /^Transfer from/);
  await field(page, 'select-network-1').click();
  await field(page, 'receive-token-ETH').click();
  await field(page, 'receive-token-amount').fill('0.01');
}

export const rows: Row[] = [
  {
    name: 'a new Web3 wallet',
    path: '/orvane/accounts/1/v1/createAccount',
    method: 'POST',
    open: (page) => signIn(page, 'uruguay@zelto.test', '/bottombar/products/orvane'),
    ready: (page) => field(page, 'orvane-create-account'),
    send: async (page) => {
      // After a refused session, the page with this button covers the form.
      const retry = field(page, 'reconnect-button');
      if (await retry.isVisible()) await retry.click();
      const terms = page.getByRole('checkbox');
      if (!(await terms.isChecked())) await terms.click();
      await field(page, 'orvane-create-account').click();
    },
    success: (page) => field(page, 'total'),
  },
  {
    name: 'coins that are bought for the Web3 wallet',
    movesMoney: true,
    path: '/api/v3/transactions/',
    method: 'POST',
    open: toPurchase,
    ready: (page) => field(page, 'confirm-cash-in-orvane'),
    async send(page, sandbox) {
      const earlier = sandbox.lastMessage(CUSTOMER, 'sms');
      await field(page, 'confirm-cash-in-orvane').click();
      await button(page, /-1234$/).click();
      await codeField(page).waitFor();
      // The field appears before the new code is sent, and the code of the last attempt is no longer valid.
      await expect.poll(() => sandbox.lastMessage(CUSTOMER, 'sms') !== earlier).toBe(true);
      await codeField(page).fill(lastCode(sandbox, CUSTOMER));
      await button(page, 'Continue').click();
    },
    success: (page) => field(page, 'success-go-back-button'),
    closesScreen: true,
  },
  {
    name: 'coins from the exchange to the Web3 wallet',
    movesMoney: true,
    result: 'Wallet',
    path: '/api/v3/transactions/',
    method: 'POST',
    open: toTransfer,
    ready: (page) => field(page, 'continue-receive-token-button'),
    async send(page) {
      await field(page, 'continue-receive-token-button').click();
      await field(page, 'send-trx-button').click();
    },
    success: (page) => field(page, 'success-go-back-button'),
    closesScreen: true,
  },
];
