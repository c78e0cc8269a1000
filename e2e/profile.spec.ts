import type { Page } from '@playwright/test';
import { expect, test } from './fixtures';
import { explanationCloseButton, openScreen, signIn } from './signIn';
import { button, field, text, toProfile } from './steps.ts';

const CUSTOMER = 'sms@zelto.test';

const png = Buffer.from(
  'iVBORw0KGgoAAAANSUhEUgAAAAEAAAABCAYAAAAfFcSJAAAADUlEQVR42mNk+M9QDwADhgGAWjR9awAAAABJRU5ErkJggg==',
  'base64',
);

/**
 * Opens the profile and removes the handler that closes explanations. A customer with a second factor gets
 * none there, and the handler would press buttons of the same name in the dialogs that are tested here.
 */
async function openProfile(page: Page) {
  await toProfile(page, CUSTOMER);
  await page.removeLocatorHandler(explanationCloseButton(page));
}

test('the profile redeems a promotion code, saves the tax status and changes the language', async ({
  page,
  sandbox,
}) => {
  await openProfile(page);
  await field(page, 'btn-settings-promo').click();
  await field(page, 'input-promo').fill('NADA');
  await field(page, 'btn-submit-promo').click();
  await expect(text(page, 'The code does not exist or you have used it already.')).toBeVisible();
  await field(page, 'input-promo').fill('SATOSHI');
  await field(page, 'btn-submit-promo').click();
  await expect(text(page, /0,0005\sBTC/)).toBeVisible();
  await field(page, 'btn-submit-promo').click();

  await field(page, 'btn-settings-tax-payer').click();
  await button(page, /Yes, I'm a registered/)
    .or(page.getByRole('radio', { name: /Yes/ }))
    .click();
  await field(page, 'input-cuit').fill('20123456785');
  await expect(field(page, 'btn-change-taxpayer-info')).toBeDisabled();
  await field(page, 'input-cuit').fill('20123456786');
  await field(page, 'btn-change-taxpayer-info').click();
  await expect(text(page, "We've saved your tax status")).toBeVisible();
  expect(sandbox.customer(CUSTOMER).account).toMatchObject({
    registered_tax_payer: true,
    cuit: '20123456786',
  });
  // An incomplete tax number that is no longer shown doesn't prevent saving.
  await field(page, 'btn-settings-tax-payer').click();
  await field(page, 'input-cuit').fill('2012');
  await page.getByRole('radio', { name: /No/ }).click();
  await field(page, 'btn-change-taxpayer-info').click();
  await field(page, 'btn-settings-promo').waitFor();
  expect(sandbox.customer(CUSTOMER).account).toMatchObject({
    registered_tax_payer: false,
    cuit: '20123456786',
  });

  await field(page, 'dropdown-language').click();
  await field(page, 'select-option-pt').click();
  await expect(text(page, 'Códigos promocionais')).toBeVisible();
  // Screen readers choose their voice by this attribute.
  await expect(page.locator('html')).toHaveAttribute('lang', 'pt');
  await field(page, 'btn-settings-logout').click();
  await field(page, 'btn-confirm-logout').click();
  await expect(page.getByTestId('btn-login')).toBeVisible();
});

test('a support ticket with a screenshot keeps its text until it has been sent', async ({
  page,
  sandbox,
}) => {
  const path = '/api/v1/cx/tickets/';
  await openProfile(page);
  await field(page, 'btn-settings-ticket').click();
  await field(page, 'input-subject').fill('My password');
  await field(page, 'input-body').fill('I cannot change it any more');
  await page.getByTestId('input-select').first().click();
  await field(page, 'select-option-My account').click();
  await page.getByTestId('input-select').nth(1).click();
  await field(page, 'select-option-My details').click();
  let chooser = page.waitForEvent('filechooser');
  await button(page, /Attach a screenshot/).click();
  await (await chooser).setFiles({ name: 'notes.txt', mimeType: 'text/plain', buffer: Buffer.from('notes') });
  await expect(text(page, /We couldn't open this file/)).toBeVisible();
  chooser = page.waitForEvent('filechooser');
  await button(page, /Attach a screenshot/).click();
  await (await chooser).setFiles({ name: 'screen.png', mimeType: 'image/png', buffer: png });
  await expect(text(page, 'screen.png')).toBeVisible();

  sandbox.failNext(path, 403, {}, { method: 'POST' });
  await field(page, 'btn-send').click();
  await expect(text(page, /We couldn't send your message/)).toBeVisible();
  await expect(field(page, 'input-body')).toHaveValue('I cannot change it any more');
  await page.getByTestId('back-id-onpress').last().click();
  await button(page, 'Keep writing').click();

  await field(page, 'btn-send').click();
  await field(page, 'btn-understood').click();
  await expect(field(page, 'btn-settings-ticket')).toBeVisible();
  expect(sandbox.requests(path, 'POST').at(-1)?.body).toMatchObject({
    category: 'My details',
    attach: [expect.stringMatching(/^data:image\/jpeg;base64,/)],
  });
});

test('the reward of a mission can be claimed, and a friend can be reminded once', async ({
  page,
  sandbox,
}) => {
  const reminders = '/api/v4/internal/referral/notify-referred/';
  await openProfile(page);
  await field(page, 'card-zlt-info').click();
  await field(page, 'btn-claim-first_buy').click();
  await expect(field(page, 'done-first_buy')).toBeVisible();
  await field(page, 'btn-claim-airdrop').click();
  await expect(text(page, /185,00\sZLT/)).toBeVisible();
  expect(sandbox.requests('*/claim/', 'POST')).toHaveLength(2);

  await field(page, 'mission-first_ref').click();
  await field(page, 'card-onppress-history').click();
  await button(page, /Pedro A/).click();
  await button(page, 'Send a reminder').click();
  await expect(button(page, /Pedro A/)).toHaveCount(0);
  await expect(button(page, /Julia M/)).toBeVisible();
  expect(sandbox.requests(reminders, 'POST').map(({ body }) => body)).toEqual([
    { referred_id: 'f-2', notification_type: 'first_swap' },
  ]);
});

test('closing an account is confirmed only if the exchange accepts the request', async ({
  page,
  sandbox,
}) => {
  const path = '/api/v1/cx/tickets/close-account/';
  await openProfile(page);
  await field(page, 'btn-settings-disassociate').click();
  const close = field(page, 'disassociate-account-semantic-attention-button');
  await expect(close).toBeDisabled();
  await field(page, 'checkbox-close-account').click();
  sandbox.failNext(path, 403, { detail: 'You still have money here.' }, { method: 'POST' });
  await close.click();
  await expect(page.getByText('You still have money here.')).toBeVisible();
  await button(page, 'OK').click();
  await expect(text(page, 'We got your request')).toHaveCount(0);
  await close.click();
  await field(page, 'disassociate-account-modal-success-button').click();
  await expect(field(page, 'btn-settings-disassociate')).toBeVisible();
});

test.describe('on a device with biometrics', () => {
  test.use({ hasTouch: true });

  test('biometrics stay on if the customer cancels turning them off', async ({ page }) => {
    page.on('dialog', (dialog) => dialog.accept());
    await signIn(page, CUSTOMER);
    await openScreen(page, 'UnlockSettings');
    const biometrics = field(page, 'switch-biometrics');
    await biometrics.click();
    await field(page, 'btn-biometric-configure').click();
    await page.getByRole('tab').first().waitFor();
    await openScreen(page, 'UnlockSettings');
    await expect(biometrics).toBeChecked();
    await biometrics.click();
    await button(page, 'Cancel').click();
    await expect(biometrics).toBeChecked();
    await biometrics.click();
    await field(page, 'btn-delete-biometrics').click();
    await page.getByRole('tab').first().waitFor();
    await openScreen(page, 'UnlockSettings');
    await expect(biometrics).not.toBeChecked();
  });
});
