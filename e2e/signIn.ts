import { createHash } from 'node:crypto';
import { mkdir, readFile, rename, writeFile } from 'node:fs/promises';
import { type Browser, expect, type Locator, type Page } from '@playwright/test';
import { openSite, siteOf } from './site.ts';

export async function typePin(page: Page, pin = '123456'): Promise<void> {
  // The keypad of an amount may be mounted on a screen beneath, so only visible keys are pressed.
  for (const digit of pin)
    await page.getByTestId(`input-keyboard-${digit}`).filter({ visible: true }).click();
}

/**
 * The button that closes an explanation which is shown only once. `signIn` adds a handler that presses it; a
 * test that calls `removeLocatorHandler` with it has to close explanations itself.
 */
export const explanationCloseButton = (page: Page) =>
  page
    .getByRole('button', { name: /^(Not right now|Got it|OK|Ahora no|Entendido|Agora não|Entendi)$/ })
    // The wallet's offer of its scanner and the card's promotion for some weekdays only have a close button.
    .or(
      page
        .getByRole('dialog')
        .filter({ hasText: /WalletConnect|See conditions/ })
        .getByRole('button', { name: /^(Close|Cerrar|Fechar)$/ }),
    )
    .first();

/** The browser's storage after a login, and the values in it that are different for each login. */
interface Login {
  storage: string;
  deviceId: string;
  session: { id: string; access: string; refresh: string };
  origin: string;
}

/** Types the login of a customer who needs only the password, and chooses a PIN. */
export async function logIn(page: Page, email: string): Promise<void> {
  await page.getByTestId('btn-login').click();
  await page.getByTestId('input-email').last().fill(email);
  await page.getByTestId('input-password').last().fill('Zelto1234');
  await page.keyboard.press('Enter');
  await page.getByTestId('btn-configure-pin').click();
  await typePin(page);
  await page.getByText('Repeat your PIN').waitFor();
  await typePin(page);
}

/** Logs in as on a new device, and returns what that device then stores. */
async function createLogin(email: string, browser: Browser): Promise<Login> {
  const site = await openSite();
  Object.assign(site.control.customer(email), {
    factors: [],
    confirmsDeviceBy: [],
    isEmailConfirmed: true,
    isFrozen: false,
  });
  const context = await browser.newContext({
    baseURL: site.url,
    locale: 'en-US',
    viewport: { width: 390, height: 844 },
  });
  // Only the login gets a response. Otherwise the storage would contain data of this sandbox, and tests with
  // another one would find it.
  await context.route(
    ({ origin, pathname }) => origin !== site.url && !pathname.endsWith('/login/'),
    () => undefined,
  );

  const page = await context.newPage();
  await page.goto('/');
  const answered = page.waitForResponse('**/authentication/login/');
  await logIn(page, email);
  const answer = await answered;
  const session = { ...(await answer.json()), id: answer.headers()['x-session-id'] };
  const deviceId = answer.request().headers()['x-mobile-device-id'] ?? '';

  let storage = '';
  // The credentials, encrypted with the PIN, are written last.
  while (!storage.includes('credentials\\":\\"')) {
    storage = JSON.stringify(await context.storageState({ indexedDB: true }));
  }
  await context.close();
  await site.close();
  return { storage, deviceId, session, origin: site.url };
}

/** Returns the stored login of a customer. Logs in once per build and keeps it in a file for all workers. */
async function loginOf(email: string, browser: Browser, origin: string): Promise<Login> {
  // The start page is different for each build: a script's name contains a hash of its content, and the start
  // page or another script contains that name.
  const build = createHash('sha256').update(await (await fetch(origin)).text());
  const folder = `.cache/logins/${build.digest('hex').slice(0, 12)}`;
  const file = `${folder}/${email}.json`;
  const kept = await readFile(file, 'utf8').catch(() => undefined);
  if (kept) return JSON.parse(kept);
  const login = await createLogin(email, browser);
  await mkdir(folder, { recursive: true });
  // Renamed once it is complete, because another worker may read the file at any moment.
  await writeFile(`${file}.${process.pid}`, JSON.stringify(login));
  await rename(`${file}.${process.pid}`, file);
  return login;
}

/**
 * Opens the application on a device that knows the customer's login, and types the PIN. Waits for the home
 * screen, but not for the screen of a link. Works for every customer of the sandbox, even those whose login
 * asks for more than a password.
 */
export async function signIn(page: Page, email: string, link = '/'): Promise<void> {
  const browser = page.context().browser();
  if (!browser) throw new Error('A browser that keeps its profile has no room for another device');
  const { url, control } = siteOf(page);
  const { storage, deviceId, session, origin } = await loginOf(email, browser, url);
  const now = control.openSession(email, deviceId);
  const state = storage
    .replaceAll(session.id, now.id)
    .replaceAll(session.access, now.access)
    .replaceAll(session.refresh, now.refresh)
    .replaceAll(origin, url);
  // Closes the application, which would otherwise keep its storage in use.
  await page.goto('about:blank');
  await page.context().setStorageState(JSON.parse(state));
  // Explanations can cover any step of a test. If one disappears with its screen, the failed press is
  // ignored.
  const close = (button: Locator) =>
    button.dispatchEvent('click', undefined, { timeout: 2_000 }).catch(() => undefined);
  await page.addLocatorHandler(explanationCloseButton(page), close, { noWaitAfter: true });
  await page.goto(link);
  await page.getByTestId('input-keyboard-1').waitFor();
  await page.keyboard.type('123456');
  if (link === '/') await page.getByRole('tab').first().waitFor();
}

/** Opens a screen by its route name, for screens that have no link. */
export const openScreen = (page: Page, name: string, params: object = {}) =>
  page.evaluate(
    ([route, given]) =>
      (globalThis as unknown as { openScreen(...to: unknown[]): void }).openScreen(route, given),
    [name, params] as const,
  );

/** Logs out in the profile. */
export async function logOut(page: Page): Promise<void> {
  await openScreen(page, 'Settings');
  await page.getByTestId('btn-settings-logout').click();
  await page.getByTestId('btn-confirm-logout').click();
}

/** Logs out on the screen that asks for the PIN. */
export async function logOutOfLock(page: Page): Promise<void> {
  await page.getByText('Log out').click();
  await page.getByText('Yes, log out').click();
}

/** Opens the balances from the home screen and closes the explanation of the first visit. */
export async function toBalances(page: Page): Promise<void> {
  const explanation = page.getByRole('dialog', { name: 'About your balances' });
  // If another explanation opens at the same moment, the home screen ignores the press.
  await expect(async () => {
    await page.getByTestId('total-balance').last().click();
    await explanation.getByRole('button', { name: 'Close' }).click({ timeout: 10_000 });
  }).toPass();
  await page.getByTestId('balance-row-BTC').waitFor();
}
