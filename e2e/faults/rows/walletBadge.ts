import encodeQR from 'qr';
import { signIn } from '../../signIn.ts';
import type { Row } from '../row.ts';
import { field } from '../steps.ts';

export const rows: Row[] = [
  {
    name: 'a badge of the Web3 wallet',
    path: '/orvane/accounts/1/v1/poaps/claim-hash',
    method: 'POST',
    open: (page) => signIn(page, 'argentina@zelto.test', '/bottombar/products/orvane'),
    ready: (page) => field(page, 'wallet-scan-button'),
    async send(page) {
      // After a refused session it lies over the wallet.
      const retry = field(page, 'reconnect-button');
      if (await retry.isVisible()) await retry.click();
      await field(page, 'wallet-scan-button').click();
      const chooser = page.waitForEvent('filechooser');
      await page.getByTestId('btn-camera-pick').click();
      await (await chooser).setFiles({
        name: 'code.gif',
        mimeType: 'image/gif',
        buffer: Buffer.from(encodeQR('https://badges.example/claim/maraton', 'gif', { scale: 6 })),
      });
    },
    success: (page) => page.getByText("That's it! You claimed this POAP"),
  },
];
