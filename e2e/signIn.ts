import { createHash } from 'node:crypto';
import { mkdir, readFile, rename, writeFile } from 'node:fs/promises';
import type { Browser, Locator, Page } from '@playwright/test';
import { openSite, siteOf } from './site.ts';

export async function typePin(page: Page, pin = '123456'): Promise<void> {
  // The keys of an amount may lie below.
  for (const digit of pin)
    await page.getByTestId(`input-keyboard-${digit}`).filter({ visible: true }).click();
}

/** What closes the explanations that come once. `removeLocatorHandler` of it leaves them to the test. */
export const explanations = (page: Page) =>
  page
    .getByRole('button', { name: /^(Not right now|Got it|OK|Ahora no|Entendido|Agora não|Entendi)$/ })
    // The wallet's offer of its scanner has no such word, nor has the card's promotion of some weekdays.
    .or(
      page
        .getByRole('dialog')
        .filter({ hasText: /WalletConnect|See conditions/ })
        .getByRole('button', { name: /^(Close|Cerrar|Fechar)$/ }),
    )
    .first();

/** What a login leaves in the browser, and what of it is another each time. */
interface Login {
  storage: string;
  deviceId: string;
  session: { id: string; access: string; refresh: string };
  origin: string;
}

/** Logs in as somebody with a new device does, up to the PIN. */
async function logIn(email: string, browser: Browser): Promise<Login> {
  const site = await openSite();
  Object.assign(site.control.customer(email), {
    factors: [],
    confirmsDeviceBy: [],
    emailConfirmed: true,
    frozen: false,
  });
  const context = await browser.newContext({
    baseURL: site.url,
    locale: 'en-US',
    viewport: { width: 390, height: 844 },
  });
  // Nothing but the login is answered: no journey finds stored what another world has told.
  await context.route(
    ({ origin, pathname }) => origin !== site.url && !pathname.endsWith('/login/'),
    () => undefined,
  );

  const page = await context.newPage();
  await page.goto('/');
  await page.getByTestId('btn-login').click();
  await page.getByTestId('input-email').last().fill(email);
  await page.getByTestId('input-password').last().fill('Zelto1234');
  const answered = page.waitForResponse('**/authentication/login/');
  await page.keyboard.press('Enter');
  const answer = await answered;
  const session = { ...(await answer.json()), id: answer.headers()['x-session-id'] };
  const deviceId = answer.request().headers()['x-mobile-device-id'] ?? '';
  await page.getByTestId('btn-configure-pin').click();
  await typePin(page);
  await page.getByText('Repeat your PIN').waitFor();
  await typePin(page);

  let storage = '';
  // The credentials under the PIN are the last to be written.
  while (!storage.includes('credentials\\":\\"')) {
    storage = JSON.stringify(await context.storageState({ indexedDB: true }));
  }
  await context.close();
  await site.close();
  return { storage, deviceId, session, origin: site.url };
}

/** The login of a customer. It is done once for each build and then kept in a file, for all workers. */
async function loginOf(email: string, browser: Browser, origin: string): Promise<Login> {
  // The start page names the scripts, and they name each other, by their content.
  const build = createHash('sha256').update(await (await fetch(origin)).text());
  const folder = `.cache/logins/${build.digest('hex').slice(0, 12)}`;
  const file = `${folder}/${email}.json`;
  const kept = await readFile(file, 'utf8').catch(() => undefined);
  if (kept) return JSON.parse(kept);
  const login = await logIn(email, browser);
  await mkdir(folder, { recursive: true });
  // Another worker may read at any moment.
  await writeFile(`${file}.${process.pid}`, JSON.stringify(login));
  await rename(`${file}.${process.pid}`, file);
  return login;
}

/**
 * Opens the application for a customer who has logged in on this device before and types the PIN: at the home, or
 * at the screen of a link. Every customer of the sandbox can, whatever their logins ask for.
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
  // An open application would hold on to its storage.
  await page.goto('about:blank');
  await page.context().setStorageState(JSON.parse(state));
  // They can come over any step.
  // One whose screen is left at that moment has gone by itself.
  const close = (button: Locator) =>
    button.dispatchEvent('click', undefined, { timeout: 2_000 }).catch(() => undefined);
  await page.addLocatorHandler(explanations(page), close, { noWaitAfter: true });
  await page.goto(link);
  await page.getByTestId('input-keyboard-1').waitFor();
  await page.keyboard.type('123456');
  if (link === '/') await page.getByRole('tab').first().waitFor();
}

/** Opens a screen by the name of its route, for those that no link leads to. */
export const openScreen = (page: Page, name: string, params: object = {}) =>
  page.evaluate(
    ([route, given]) =>
      (globalThis as unknown as { openScreen(...to: unknown[]): void }).openScreen(route, given),
    [name, params] as const,
  );

export async function logOut(page: Page): Promise<void> {
  await openScreen(page, 'Settings');
  await page.getByTestId('btn-settings-logout').click();
  await page.getByTestId('btn-confirm-logout').click();
}

/** From the home to the balances, which explain themselves at the first visit. */
export async function toBalances(page: Page): Promise<void> {
  await page.getByTestId('total-balance').last().click();
  await page
    .getByRole('dialog', { name: 'About your balances' })
    .getByRole('button', { name: 'Close' })
    .click();
  await page.getByTestId('balance-row-BTC').waitFor();
}
