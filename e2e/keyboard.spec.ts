import type { Page } from '@playwright/test';
import { expect, test } from './fixtures';
import { openScreen, signIn } from './signIn';

/**
 * Waits until dialogs that open by themselves have appeared and were closed by the handler of `signIn`. They
 * would take the focus from the screen.
 */
async function settle(page: Page) {
  for (let times = 0; times < 3; times += 1) {
    await page.clock.fastForward(5_000);
    await expect(page.getByRole('dialog')).toHaveCount(0);
  }
}

/**
 * Presses the Tab key until it has gone round the page. Returns the name of each element that had the focus,
 * with what is wrong about it.
 */
async function stops(page: Page): Promise<string[]> {
  const visited: string[] = [];
  const start = await page.evaluateHandle(() => ({ visited: new Set(), last: undefined }));
  for (let count = 0; count < 120; count += 1) {
    await page.keyboard.press('Tab');
    const stop = await start.evaluate((round: { visited: Set<unknown>; last?: Element }) => {
      const element = document.activeElement;
      if (round.visited.has(element)) return undefined;
      // After the last element of a page the browser starts again from the top.
      if (!(element instanceof HTMLElement) || element === document.body) {
        round.last = undefined;
        return '';
      }
      round.visited.add(element);
      const { left, top, right, bottom } = element.getBoundingClientRect();
      const seen = document.elementFromPoint((left + right) / 2, (top + bottom) / 2);
      // A heading that has the focus shows no outline, so it is reported as unseen.
      const isFramed = element.getAttribute('tabindex') !== '-1';
      const isSeen = isFramed && seen && (element.contains(seen) || seen.contains(element));
      const before = round.last?.getBoundingClientRect();
      const isBefore = before && (bottom <= before.top || (right <= before.left && top < before.bottom));
      round.last = element;
      const name = element.getAttribute('aria-label') ?? element.textContent;
      return `${name}${isSeen ? '' : ' (unseen)'}${isBefore ? ' (out of order)' : ''}`;
    });
    if (stop === undefined) return visited;
    if (stop) visited.push(stop);
  }
  return visited;
}

/** Checks one round with the Tab key. Repeats it if an explanation has opened meanwhile. */
async function checkTabOrder(page: Page, expected: string[], prepare = settle) {
  await expect(async () => {
    await prepare(page);
    const visited = await stops(page);
    expect(visited).toEqual(expect.arrayContaining(expected));
    expect(visited.filter((stop) => /\((unseen|out of order)\)/.test(stop))).toEqual([]);
  }).toPass({ timeout: 30_000 });
}

/** Waits until the bottom sheet has slid in. */
const waitForBottomSheet = (page: Page) => page.clock.fastForward(1_000);

const heading = (page: Page, name: string) => page.getByRole('heading', { name, exact: true });

test('the Tab key reaches only visible elements, in reading order, and the title names the open screen', async ({
  page,
}) => {
  await page.clock.install();
  await signIn(page, 'argentina@zelto.test');
  // Checked before the clock is moved on, because the application waits only ten seconds for the heading that
  // names the page.
  await expect(page).toHaveTitle('Home – Zelto');
  await settle(page);
  await checkTabOrder(page, ['Profile', 'Buy', 'Home', 'Balances']);

  await page.getByRole('tab', { name: 'Balances' }).focus();
  await page.keyboard.press('Enter');
  await page.getByRole('dialog').getByRole('button', { name: 'Close' }).click();
  await page.getByRole('tab', { name: 'Wallet' }).click();
  const row = page.getByTestId('balance-row-BTC');
  await row.waitFor();
  await expect(page).toHaveTitle('Balances – Zelto');
  await settle(page);
  await checkTabOrder(page, ['About your balances', 'Hide amounts', 'Trade', 'Balances']);

  await row.focus();
  await page.keyboard.press('Enter');
  await expect(heading(page, 'My balance')).toBeFocused();
  await settle(page);
  await checkTabOrder(page, ['Back', 'Buy', 'Activity']);
  await page.getByTestId('currency-action-SWAP').press('Enter');
  await expect(page).toHaveTitle('Swap – Zelto');
  await settle(page);
  await checkTabOrder(page, ['Back', 'Switch currencies']);

  await page.goBack();
  await expect(page.getByTestId('currency-action-SWAP')).toBeFocused();
  await page.goBack();
  await expect(row).toBeFocused();

  // Inside a bottom sheet, the Tab key goes from the first control to the last.
  await page.getByTestId('dropdown-reference-currency').press('Enter');
  await page.getByTestId('select-currency-BTC').waitFor();
  await checkTabOrder(page, ['Bitcoin (BTC)'], waitForBottomSheet);
  await page.getByTestId('select-currency-BTC').press('Space');
  await expect(page.getByRole('dialog')).toHaveCount(0);
  await expect(page.getByTestId('dropdown-reference-currency')).toHaveText('BTC');
  await page.getByRole('button', { name: 'About your balances' }).press('Enter');
  await expect(page.getByRole('dialog').getByRole('heading').first()).toBeFocused();
  await checkTabOrder(page, [], waitForBottomSheet);
  await page.keyboard.press('Escape');
  await expect(page.getByRole('dialog')).toHaveCount(0);

  for (const [tab, part] of [
    ['Orvane', 'Top dApps'],
    ['Card', 'Zelto Card'],
  ] as const) {
    await page.getByRole('tab', { name: tab, exact: true }).press('Enter');
    await heading(page, part).waitFor();
    await settle(page);
    await checkTabOrder(page, [tab]);
  }
  await openScreen(page, 'Rates');
  await page.getByTestId('rates-tag-Reward').waitFor();
  await settle(page);
  await checkTabOrder(page, ['Reward']);
  await openScreen(page, 'PaySelectCurrency', { bill: {} });
  await page.getByTestId('balance-choice-BTC').waitFor();
  // The second round begins where the first one has scrolled to.
  await checkTabOrder(page, ['Back']);
  await checkTabOrder(page, ['Back']);
  await openScreen(page, 'Settings');
  await expect(page).toHaveTitle('Profile – Zelto');
  await settle(page);
  await checkTabOrder(page, ['Back']);
});

test('the Tab key reaches every token of a long list, in the second round too', async ({ page }) => {
  await signIn(page, 'brasil@zelto.test', '/bottombar/products/orvane');
  await page.getByRole('tab', { name: 'Tokens' }).waitFor();
  await openScreen(page, 'SelectTokens');
  await page.getByTestId('send-MKR').waitFor();
  const tokens = async () => (await stops(page)).filter((name) => name.includes('USD'));
  const all = await tokens();
  expect(all.length).toBeGreaterThan(40);
  expect(await tokens()).toHaveLength(all.length);
});

test('the focus stays in the page when a screen or a button is replaced', async ({ page }) => {
  await page.clock.install();
  await signIn(page, 'argentina@zelto.test');
  await settle(page);
  // Until the Trade tab has appeared, the profile is a tab itself, and a tab's heading takes no focus.
  await page.getByRole('tab', { name: 'Trade' }).waitFor();
  await openScreen(page, 'Settings');
  await expect(heading(page, 'Profile')).toBeFocused();
  await page.keyboard.press('Escape');
  await expect(page).toHaveTitle('Home – Zelto');

  await openScreen(page, 'Swap', { currencyFrom: 'ARS', currencyTo: 'ZQD' });
  await expect(heading(page, 'Swap')).toBeFocused();
  const amount = page.getByRole('textbox', { name: 'You give' });
  await amount.fill('10000');
  // Escape keeps what was typed. When a focused button disappears, its replacement gets the focus.
  await page.keyboard.press('Escape');
  const preview = page.getByRole('button', { name: 'Preview swap' });
  await expect(preview).toBeEnabled();
  await page.clock.fastForward(1_000);
  await preview.press('Enter');
  await expect(page.getByRole('button', { name: 'Confirm swap' })).toBeFocused();
});

test('the focus moves to each question of the identity check, and its lists open with the space bar', async ({
  page,
}) => {
  await page.clock.install();
  await signIn(page, 'new@zelto.test');
  await openScreen(page, 'AccountValidation');
  // The home screen may have opened a dialog with the same offer. When that dialog closes, the focus is lost
  // and has to return to this heading.
  await expect(heading(page, "Let's activate your account")).toBeFocused();
  await page.getByTestId('btn-account-activation-begin').press('Enter');
  await expect(heading(page, 'In which country do you live?')).toBeFocused();
  await expect(page).toHaveTitle('In which country do you live? – Zelto');
  await page.getByRole('combobox', { name: 'Country' }).press('Space');
  await expect(page.getByRole('dialog').getByText('Uruguay')).toBeVisible();
});

test('returns the focus to the password after a refused login', async ({ page }) => {
  await page.goto('/');
  await page.getByTestId('btn-login').press('Enter');
  await page.getByTestId('input-email').fill('argentina@zelto.test');
  const password = page.getByTestId('input-password');
  await password.fill('Wrong1234');
  await password.press('Enter');
  await expect(page.getByRole('dialog').getByRole('heading')).toBeFocused();
  await page.keyboard.press('Escape');
  await expect(password).toBeFocused();
});
