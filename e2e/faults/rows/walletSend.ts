import { expect } from '@playwright/test';
import { signIn } from '../../signIn.ts';
import type { Row } from '../row.ts';
import { field } from '../steps.ts';

export const rows: Row[] = [
  {
    name: 'a transfer of the Web3 wallet',
    movesMoney: 'unseen',
    result: 'Wallet',
    path: '/orvane/accounts/1/v1/signAndSend',
    method: 'POST',
    async open(page) {
      await signIn(page, 'argentina@zelto.test', '/bottombar/products/orvane');
      const token = field(page, 'send-ETH');
      // An explanation that comes at the first visit can take the press.
      await expect(async () => {
        // On a busy machine the tokens come after the try that has asked for them.
        if (await token.isVisible()) return;
        await page.getByRole('button', { name: 'Send', exact: true }).click({ timeout: 5_000 });
        await token.waitFor({ timeout: 5_000 });
      }).toPass();
      await token.click();
      await page.getByRole('searchbox').last().fill('ana.eth');
      await page.keyboard.press('Enter');
      await field(page, 'destination-result').click();
      await field(page, 'send-amount').fill('0.1');
      await page.clock.runFor(1_000);
      await field(page, 'continue-trx-button').click();
    },
    ready: (page) => field(page, 'send-trx-button'),
    send: (page) => field(page, 'send-trx-button').click(),
    success: (page) => field(page, 'success-go-back-button'),
  },
];
