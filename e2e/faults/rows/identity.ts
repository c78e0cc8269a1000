import { readFile } from 'node:fs/promises';
import { join } from 'node:path';
import type { Page } from '@playwright/test';
import type { Control } from '../../../sandbox/control.ts';
import { applicants } from '../../../sandbox/services/kyc/applicant.ts';
import { startValidation } from '../../../sandbox/world/validations.ts';
import { openScreen, signIn } from '../../signIn.ts';
import type { Row } from '../row.ts';
import { button, field, lastCode, text } from '../steps.ts';

const MAIL = 'new@zelto.test';

interface Way {
  country: keyof typeof applicants;
  /** Titles of the earlier steps, which are already filled in. */
  past: string[];
  hasPhone?: boolean;
}

/** Goes to a step of the identity check. The answers come from an earlier check that was refused. */
const toStep =
  ({ country, past, hasPhone = false }: Way) =>
  async (page: Page, { customer, world }: Control) => {
    const applicant = customer(MAIL);
    applicant.account.country = country;
    const validation = startValidation(country === 'BR' ? 'SHORT' : 'FULL', applicant, world);
    const { personal, address, occupation } = applicants[country];
    Object.assign(validation.answers, personal, address, occupation, { terms_conditions: true });
    Object.assign(validation, { isPhoneValidated: hasPhone, status: 'DIS' });
    await signIn(page, MAIL);
    await openScreen(page, 'AccountValidation');
    await button(page, 'Begin').click();
    for (const title of past) {
      await text(page, title).waitFor();
      await button(page, 'Continue').click();
    }
  };

const PERSONAL = 'Personal data';
const ADDRESS = "What's your address?";
const WORK = 'Tell us about your work';
const proceed = (page: Page) => button(page, 'Continue').click();
const phone = (page: Page) => page.getByRole('textbox', { name: 'Phone', exact: true });
const toPhone = toStep({ country: 'UY', past: [PERSONAL, ADDRESS, WORK] });
const code = (page: Page) => field(page, 'input-otp');

export const rows: Row[] = [
  {
    name: 'identity: beginning',
    path: '/api/v3/accounts/startvalidation/',
    method: 'POST',
    isIdempotent: true,
    open: async (page) => {
      await signIn(page, MAIL);
      await button(page, 'Activate account').click();
      await button(page, 'Begin').click();
      await page.getByTestId('check-terms').click();
      await page.getByTestId('check-law').click();
    },
    ready: (page) => field(page, 'check-law'),
    send: proceed,
    success: (page) => text(page, PERSONAL),
  },
  {
    name: 'identity: personal data',
    path: '/api/v2/validations/*/personal/',
    method: 'PUT',
    isIdempotent: true,
    open: toStep({ country: 'BR', past: [] }),
    ready: (page) => field(page, 'input-first_name'),
    send: proceed,
    success: (page) => text(page, "What's your CEP?"),
    kept: (page) => [field(page, 'input-first_name'), 'Nora'],
  },
  {
    name: 'identity: address',
    path: '/api/v2/validations/*/address/',
    method: 'PUT',
    isIdempotent: true,
    open: toStep({ country: 'UY', past: [PERSONAL] }),
    ready: (page) => field(page, 'input-address_number'),
    send: proceed,
    success: (page) => text(page, WORK),
    kept: (page) => [field(page, 'input-address_number'), '123'],
  },
  {
    name: 'identity: work',
    path: '/api/v2/validations/*/extra/',
    method: 'PUT',
    isIdempotent: true,
    open: toStep({ country: 'UY', past: [PERSONAL, ADDRESS] }),
    ready: (page) => field(page, 'choose-net_income'),
    send: proceed,
    success: phone,
  },
  {
    name: 'identity: phone',
    path: '/api/v2/validations/*/phone/',
    method: 'PUT',
    isIdempotent: true,
    open: async (page, sandbox) => {
      await toPhone(page, sandbox);
      await phone(page).fill('099 123 456');
    },
    ready: phone,
    send: proceed,
    success: code,
    kept: (page) => [phone(page), '099 123 456'],
  },
  {
    name: 'identity: phone code',
    path: '/api/v1/validations/*/phone/',
    method: 'POST',
    open: async (page, sandbox) => {
      await toPhone(page, sandbox);
      await phone(page).fill('99123456');
      await proceed(page);
    },
    ready: code,
    send: async (page, sandbox) => {
      // After a refusal the code has to be typed anew before it can be sent.
      await code(page).clear();
      await code(page).fill(lastCode(sandbox, MAIL));
      await proceed(page);
    },
    success: (page) => page.frameLocator('iframe').getByRole('button', { name: 'Verify' }),
  },
  {
    name: 'identity: photo',
    path: '/api/v2/validations/*/photos/',
    method: 'PUT',
    isIdempotent: true,
    open: async (page, sandbox) => {
      // Only secure pages have cameras. On others, such as the empty page, `mediaDevices` is missing.
      await page.addInitScript(() => {
        if (navigator.mediaDevices)
          navigator.mediaDevices.getUserMedia = () => Promise.reject(new DOMException('', 'NotFoundError'));
      });
      await toStep({ country: 'MX', past: [PERSONAL, ADDRESS, WORK] })(page, sandbox);
      const chooser = page.waitForEvent('filechooser');
      await button(page, 'Choose a photo').click();
      const buffer = await readFile(join(import.meta.dirname, '../../idCard.mjpeg'));
      await (await chooser).setFiles({ name: 'photo.jpg', mimeType: 'image/jpeg', buffer });
    },
    ready: (page) => button(page, 'Take photo'),
    send: (page) => button(page, 'Take photo').click(),
    success: (page) => text(page, 'Are your name and address easy to read?'),
  },
  {
    name: 'identity: handing over',
    path: '/api/v1/validations/*/to_review/',
    method: 'POST',
    open: toStep({ country: 'BR', past: [PERSONAL, "What's your CEP?"], hasPhone: true }),
    ready: (page) => field(page, 'input-address_number'),
    send: proceed,
    success: (page) => text(page, 'All set, Nora!'),
  },
];
