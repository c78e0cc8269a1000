import { expect, type Page } from '@playwright/test';
import type { Control } from '../../sandbox/control.ts';
import { explanationCloseButton, openScreen, signIn } from '../signIn.ts';

/** Screens below the top one stay in the page, so the last visible match is the right one. */
export const field = (page: Page, testId: string) =>
  page.getByTestId(testId).filter({ visible: true }).last();
export const button = (page: Page, name: string | RegExp) =>
  page.getByRole('button', { name, exact: true }).filter({ visible: true }).last();
export const text = (page: Page, words: string | RegExp) =>
  page.getByText(words).filter({ visible: true }).last();
export async function typeOnKeypad(page: Page, keys: string) {
  for (const key of keys) await field(page, `input-keyboard-${key}`).click();
}
export const codeField = (page: Page) => field(page, 'two-factor-screen-otp-input');

/**
 * Opens a link from an e-mail on this test's server, because the link's host is the application's usual
 * address.
 */
export const openMailLink = (page: Page, link = '') => page.goto(link.replace(/^https?:\/\/[^/]+/, ''));
/**
 * Skips four minutes, for buttons that count down before they can be pressed again. That is enough even after
 * the clock was set back.
 */
export const skipCountdown = (page: Page) => page.clock.fastForward(240_000);
export const lastCode = (sandbox: Control, email: string) =>
  sandbox.lastMessage(email, 'sms')?.code ?? '111111';

export async function toLogin(page: Page) {
  await page.goto('/');
  await page.getByTestId('btn-login').click();
}

export async function typeLogin(page: Page, email: string) {
  await field(page, 'input-email').fill(email);
  await field(page, 'input-password').fill('Zelto1234');
  await page.keyboard.press('Enter');
}

export async function logIn(page: Page, email: string) {
  await toLogin(page);
  await typeLogin(page, email);
}

export async function toProfile(page: Page, email = 'argentina@zelto.test') {
  await signIn(page, email);
  // An explanation that opens at this moment can catch the click.
  const row = field(page, 'btn-settings-2fa');
  await expect(async () => {
    // On a busy machine the profile may appear only after the attempt that opened it has timed out.
    if (await row.isVisible()) return;
    await page.getByTestId('btn-home-profile').filter({ visible: true }).click({ timeout: 5_000 });
    await row.waitFor({ timeout: 5_000 });
  }).toPass();
}

/** Fills in a new bank account in Argentina, up to the button that saves it. */
export async function fillBankAccount(page: Page) {
  await signIn(page, 'argentina@zelto.test');
  await openScreen(page, 'BankAccounts');
  await field(page, 'btn-add-bank-account').click();
  await field(page, 'input-cuit').fill('27283463789');
  await field(page, 'input-bank-name').fill('Banco del Cerro');
  await field(page, 'input-select').click();
  await field(page, 'select-option-ahorro').click();
  await field(page, 'input-cbu').fill('0170123420000001234567');
}

/** Goes from the wallet's home screen to a swap that is ready for its preview. */
export async function fillWalletSwap(page: Page) {
  await button(page, 'Swap').click();
  await field(page, 'swap-from').click();
  await field(page, 'swap-token-DAI').click();
  await field(page, 'swap-to').click();
  await field(page, 'swap-token-UNI').click();
  await field(page, 'swap-amount').fill('15');
}

/** Goes from the offer of an account in dollars to its payment. */
export async function toUsdPayment(page: Page, country = 'argentina') {
  await signIn(page, `${country}@zelto.test`, '/bankaccount/onboarding');
  await field(page, 'ob-create-usd-continue').click();
  // Otherwise the handler that closes explanations would press the button that leaves the payment, which has
  // the same text.
  await page.removeLocatorHandler(explanationCloseButton(page));
  await field(page, 'checkbox-terms-condition').click();
  await field(page, 'btn-terms-condition-usd').click();
}
