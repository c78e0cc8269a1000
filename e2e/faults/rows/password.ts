import type { Page } from '@playwright/test';
import type { Control } from '../../../sandbox/control.ts';
import type { Row } from '../row.ts';
import { button, field, openMailLink, text, toLogin, toProfile } from '../steps.ts';

async function resetLink(page: Page, sandbox: Control) {
  await toLogin(page);
  await button(page, 'Forgot your password?').click();
  await field(page, 'input-email').fill('mexico@zelto.test');
  await button(page, 'Send').click();
  await text(page, 'You can now change your password').waitFor();
  await openMailLink(page, sandbox.lastMessage('mexico@zelto.test')?.link);
}

export const rows: Row[] = [
  {
    name: 'mail for a new password',
    path: '/auth/api/users/reset-password/',
    open: async (page) => {
      await toLogin(page);
      await button(page, 'Forgot your password?').click();
    },
    ready: (page) => button(page, 'Send'),
    send: async (page) => {
      await field(page, 'input-email').fill('mexico@zelto.test');
      await button(page, 'Send').click();
    },
    success: (page) => text(page, 'You can now change your password'),
    kept: (page) => [field(page, 'input-email'), 'mexico@zelto.test'],
  },
  {
    name: 'new password by link',
    path: '/auth/api/users/reset-password/*/',
    method: 'POST',
    open: resetLink,
    ready: (page) =>
      field(page, 'input-password').and(page.locator(':not([autocomplete="current-password"])')),
    send: async (page) => {
      await field(page, 'input-password').fill('Nueva1234');
      await button(page, 'Continue').click();
      await field(page, 'input-repeat-pass').fill('Nueva1234');
      await button(page, 'Continue').click();
    },
    success: (page) => text(page, 'Your password has been changed'),
  },
  {
    name: 'changed password',
    path: '/api/users/password/',
    method: 'PUT',
    open: (page) => toProfile(page, 'uruguay@zelto.test'),
    ready: (page) => field(page, 'btn-settings-change-password'),
    send: async (page) => {
      await field(page, 'btn-settings-change-password').click();
      for (const [testId, password] of [
        ['input-password', 'Zelto1234'],
        ['input-password', 'Nueva1234'],
        ['input-repeat-pass', 'Nueva1234'],
      ] as const) {
        await field(page, testId).fill(password);
        await button(page, 'Continue').click();
      }
    },
    success: (page) => text(page, 'Your password has been changed'),
  },
];
