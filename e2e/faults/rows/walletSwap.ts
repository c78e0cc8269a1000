import type { Page } from '@playwright/test';
import { signIn } from '../../signIn.ts';
import type { Row } from '../row.ts';
import { button, field } from '../steps.ts';

/** Opens the wallet's swap and fills in a token and its amount. */
async function toSwap(page: Page, from: string, amount: string) {
  await signIn(page, 'argentina@zelto.test', '/bottombar/products/orvane');
  await button(page, 'Swap').click();
  await field(page, 'swap-from').click();
  await field(page, `swap-token-${from}`).click();
  await field(page, 'swap-to').click();
  await field(page, 'swap-token-UNI').click();
  await field(page, 'swap-amount').fill(amount);
}

export const rows: Row[] = [
  {
    name: 'an order of the wallet',
    movesMoney: 'unseen',
    result: 'Wallet',
    path: '/orvane/accounts/1/v1/swap/order',
    method: 'POST',
    async open(page) {
      await toSwap(page, 'DAI', '15');
      await button(page, 'Preview swap').click();
    },
    ready: (page) => button(page, 'Confirm swap'),
    send: (page) => button(page, 'Confirm swap').click(),
    success: (page) => field(page, 'swap-see-detail'),
    closesScreen: true,
  },
  {
    name: 'a permission for the aggregator',
    movesMoney: 'unseen',
    path: '/orvane/accounts/1/v1/signAndSend',
    method: 'POST',
    async open(page) {
      await toSwap(page, 'LINK', '2');
      await button(page, 'Allow use of LINK').click();
    },
    ready: (page) => field(page, 'allowance-continue'),
    async send(page, sandbox) {
      await field(page, 'allowance-continue').click();
      sandbox.advance({ minutes: 1 });
    },
    // Once the token's use is approved, the application continues with the swap by itself.
    success: (page) => button(page, 'Preview swap'),
  },
  {
    name: "the conversion of the network's coin",
    movesMoney: 'unseen',
    path: '/orvane/accounts/1/v1/swap/classic',
    method: 'POST',
    async open(page) {
      await toSwap(page, 'ETH', '0.5');
      await button(page, 'Preview swap').click();
      await button(page, 'Review swap').click();
    },
    ready: (page) => field(page, 'native-swap-confirm'),
    async send(page, sandbox) {
      await field(page, 'native-swap-confirm').click();
      sandbox.advance({ minutes: 1 });
    },
    success: (page) => field(page, 'allowance-continue'),
    closesScreen: true,
  },
];
