import { expect, type Page } from '@playwright/test';
import type { Row } from '../row.ts';
import { button, codeField, field, lastCode, logIn, text, toProfile } from '../steps.ts';

async function toPhone(page: Page) {
  await toProfile(page);
  await field(page, 'btn-settings-2fa').click();
  await page.getByText('SMS', { exact: true }).click();
  await button(page, 'Add my phone').click();
  await page.getByRole('textbox').last().fill('011 5555-1234');
}

export const rows: Row[] = [
  {
    name: 'list of second factors',
    path: '/api/2fa/methods/available/',
    open: (page) => toProfile(page),
    ready: (page) => field(page, 'btn-settings-2fa'),
    send: (page) => field(page, 'btn-settings-2fa').click(),
    success: (page) => page.getByText('SMS', { exact: true }).filter({ visible: true }),
  },
  {
    name: 'whether a new second factor needs a code',
    path: '/api/v2/2fa/actions/',
    open: toPhone,
    ready: (page) => button(page, 'Send code'),
    send: (page) => button(page, 'Send code').click(),
    success: codeField,
    kept: (page) => [page.getByRole('textbox').filter({ visible: true }).last(), '011 5555-1234'],
  },
  {
    name: 'new second factor',
    path: '/api/v2/2fa/devices/',
    method: 'POST',
    open: toPhone,
    ready: (page) => button(page, 'Send code'),
    send: (page) => button(page, 'Send code').click(),
    success: codeField,
    // A new factor becomes active only when its first code is entered, so creating it twice does no harm.
    isIdempotent: true,
  },
  {
    name: 'first code of a new second factor',
    path: '/api/2fa/devices/*/confirm/',
    method: 'PUT',
    open: async (page) => {
      await toPhone(page);
      await button(page, 'Send code').click();
      await codeField(page).waitFor();
    },
    ready: codeField,
    send: async (page, sandbox) => {
      await codeField(page).fill(lastCode(sandbox, 'argentina@zelto.test'));
      await button(page, 'Continue').click();
    },
    success: (page) => text(page, "You've activated a new 2FA method"),
  },
  {
    name: 'deleted second factor',
    path: '/api/2fa/devices/*/',
    method: 'DELETE',
    open: async (page, sandbox) => {
      await toProfile(page);
      // The last factor can't be deleted, so the customer gets several.
      sandbox
        .customer('argentina@zelto.test')
        .factors.push(...sandbox.customer('methods@zelto.test').factors);
      await field(page, 'btn-settings-2fa').click();
      await button(page, 'Push').click();
      await button(page, 'Deactivate method').click();
      sandbox.clearRequests();
      await button(page, /54 9 11/).click();
      await codeField(page).waitFor();
      // Waits for the new code, because that of an earlier attempt is no longer valid.
      await expect
        .poll(() => sandbox.requests('/api/2fa/devices/*/generate-challenge/').length)
        .toBeGreaterThan(0);
    },
    ready: codeField,
    send: async (page, sandbox) => {
      await codeField(page).fill(lastCode(sandbox, 'argentina@zelto.test'));
      await button(page, 'Continue').click();
    },
    success: (page) => text(page, "You've deactivated the 2FA method"),
  },
  {
    name: 'code generator brought over',
    path: '/api/v2/2fa/devices/*/',
    method: 'PUT',
    open: async (page) => {
      await logIn(page, 'methods@zelto.test');
      await button(page, 'Zelto').click();
      await button(page, 'Import Zelto Code').click();
    },
    ready: (page) => field(page, 'input-backup-code'),
    send: async (page) => {
      await field(page, 'input-backup-code').fill('gezd gnbv gy3t qojq gezd gnbv gy3t qojq');
      await page.getByTestId('btn-import').click();
    },
    success: codeField,
    kept: (page) => [field(page, 'input-backup-code'), 'gezd gnbv gy3t qojq gezd gnbv gy3t qojq'],
    isIdempotent: true,
  },
  {
    name: 'reasons for a lost second factor',
    path: '/api/v2/2fa/reasons/',
    open: (page) => logIn(page, 'sms@zelto.test'),
    ready: (page) => button(page, "I can't use any of these methods"),
    send: (page) => button(page, "I can't use any of these methods").click(),
    success: (page) => text(page, 'I changed or lost my phone'),
    // If the list of reasons can't be loaded, the customer types a reason instead.
    quiet: true,
  },
  {
    name: 'mail for a lost second factor',
    path: '/api/v2/2fa/reset/',
    open: async (page) => {
      await logIn(page, 'sms@zelto.test');
      await button(page, "I can't use any of these methods").click();
      await page.getByText('I changed or lost my phone').click();
    },
    ready: (page) => text(page, 'I changed or lost my phone'),
    send: (page) => button(page, 'Continue').click(),
    success: (page) => text(page, "We've sent a link to"),
  },
];
