import { signIn } from '../../signIn.ts';
import type { Row } from '../row.ts';
import { field } from '../steps.ts';

export const rows: Row[] = [
  {
    name: 'a new Web3 wallet',
    path: '/orvane/accounts/1/v1/createAccount',
    open: (page) => signIn(page, 'uruguay@zelto.test', '/bottombar/products/orvane'),
    ready: (page) => field(page, 'orvane-create-account'),
    send: async (page) => {
      // After a refused session it lies over the form.
      const retry = field(page, 'reconnect-button');
      if (await retry.isVisible()) await retry.click();
      const terms = page.getByRole('checkbox');
      if (!(await terms.isChecked())) await terms.click();
      await field(page, 'orvane-create-account').click();
    },
    success: (page) => field(page, 'total'),
  },
];
