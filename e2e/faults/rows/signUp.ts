import type { Page } from '@playwright/test';
import type { Row } from '../row.ts';
import { button, field, follow, text } from '../steps.ts';

async function toCountries(page: Page) {
  await page.goto('/ref/ANA1');
  await field(page, 'input-email').fill('nueva@mail.test');
  await button(page, 'Continue').click();
  await field(page, 'input-password').fill('Nueva1234');
}

async function toSignUpEnd(page: Page) {
  await toCountries(page);
  await button(page, 'Continue').click();
  await page.getByTestId('btn-preview').click();
  await page.getByText('Colombia').click();
  await page.getByTestId('terms-checkbox').click();
  await page.getByTestId('privacy-checkbox').click();
}

export const rows: Row[] = [
  {
    name: 'countries of the sign-up',
    path: '/api/users/country/',
    open: toCountries,
    ready: (page) => field(page, 'input-password'),
    send: async (page) => {
      await field(page, 'input-password').fill('Nueva1234');
      await button(page, 'Continue').click();
    },
    success: (page) => page.getByTestId('terms-checkbox'),
  },
  {
    name: 'sign-up',
    path: '/authentication/register/',
    method: 'POST',
    open: toSignUpEnd,
    ready: (page) => page.getByTestId('terms-checkbox').filter({ visible: true }),
    send: (page) => button(page, 'Continue').click(),
    success: (page) => text(page, 'Your account is almost ready'),
    isOver: true,
  },
  {
    name: 'another mail to confirm the address',
    path: '/api/users/resend-email/',
    open: async (page) => {
      await toSignUpEnd(page);
      await button(page, 'Continue').click();
    },
    ready: (page) => field(page, 'resend-email'),
    send: async (page) => {
      await page.clock.fastForward(31_000);
      await field(page, 'resend-email').click();
    },
  },
  {
    name: 'confirmed address',
    path: '/api/users/confirm-mail/',
    open: async (page) => {
      await toSignUpEnd(page);
      await button(page, 'Continue').click();
    },
    ready: (page) => field(page, 'resend-email'),
    send: (page, sandbox) => follow(page, sandbox.lastMessage('nueva@mail.test')?.link),
    success: (page) => text(page, 'Your email is confirmed'),
  },
];
