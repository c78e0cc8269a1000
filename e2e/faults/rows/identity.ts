import { signIn } from '../../signIn.ts';
import type { Row } from '../row.ts';
import { button, field } from '../steps.ts';

const MAIL = 'new@zelto.test';

export const rows: Row[] = [
  {
    name: 'identity: personal data',
    path: '/api/v2/validations/*/personal/',
    open: async (page, sandbox) => {
      Object.assign(sandbox.customer(MAIL).account, { country: 'BR' });
      await signIn(page, MAIL);
      await button(page, 'Activate account').click();
      await button(page, 'Begin').click();
      await page.getByTestId('check-terms').click();
      await page.getByTestId('check-law').click();
      await button(page, 'Continue').click();
      const texts = { first_name: 'Nora', last_name: 'Ibáñez', id_number: '52998224725' };
      for (const [name, given] of Object.entries(texts)) await field(page, `input-${name}`).fill(given);
      await page.getByRole('textbox', { name: 'Date of birth' }).fill('14031990');
      for (const choice of ['gender', 'nationality']) {
        await page.getByTestId(`choose-${choice}`).click();
        await page
          .getByTestId(/^(select-option|btn-selector-item)-/)
          .first()
          .click();
      }
    },
    ready: (page) => field(page, 'input-first_name'),
    send: (page) => button(page, 'Continue').click(),
    success: (page) => page.getByText("What's your CEP?"),
    kept: (page) => [field(page, 'input-first_name'), 'Nora'],
  },
];
