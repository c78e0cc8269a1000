import type { Page } from '@playwright/test';
import { expect, test } from './fixtures';
import { openScreen, signIn, typePin } from './signIn';
import { logIn } from './steps';
import { simulatePhoneSleep } from './visibility';

/** Overwrites all stored records with invalid JSON, except the one that says that a customer is logged in. */
const damageStorage = (page: Page) =>
  page.evaluate(
    () =>
      new Promise<void>((resolve) => {
        indexedDB.open('zelto').onsuccess = ({ target }) => {
          const database = (target as IDBOpenDBRequest).result;
          const transaction = database.transaction(['plain', 'secure'], 'readwrite');
          for (const name of ['plain', 'secure']) {
            const store = transaction.objectStore(name);
            store.getAllKeys().onsuccess = ({ target: keys }) => {
              for (const key of (keys as IDBRequest<string[]>).result) {
                if (key !== 'persist:app') store.put('{"damaged', key);
              }
            };
          }
          transaction.oncomplete = () => resolve();
        };
      }),
  );

test('the first text is in its place before any layout has been measured', async ({ page }) => {
  await page.addInitScript(() => {
    ResizeObserver.prototype.observe = () => undefined;
  });
  await page.goto('/');
  await expect(page.getByText('Buy, sell and swap')).toBeInViewport({ ratio: 1 });
});

test('if the storage is damaged, only the stored login is lost', async ({ page }) => {
  await signIn(page, 'argentina@zelto.test');
  await damageStorage(page);
  await page.reload();
  await page.getByTestId('btn-login').click();
  await expect(page.getByTestId('input-email').last()).toBeVisible();
});

test('if everything but the login was moved to a new phone, the customer is asked to log in, not to choose a new PIN', async ({
  page,
}) => {
  await signIn(page, 'argentina@zelto.test');
  await page.evaluate(
    () =>
      new Promise<void>((resolve) => {
        indexedDB.open('zelto').onsuccess = ({ target }) => {
          const transaction = (target as IDBOpenDBRequest).result.transaction('secure', 'readwrite');
          transaction.objectStore('secure').clear();
          transaction.oncomplete = () => resolve();
        };
      }),
  );
  await page.reload();
  await expect(page.getByTestId('btn-login')).toBeVisible();
});

test('the application goes on working if its stored data is cleared while it is open', async ({
  page,
  context,
}) => {
  await signIn(page, 'argentina@zelto.test');
  const tools = await context.newCDPSession(page);
  const { origin } = new URL(page.url());
  await tools.send('Storage.clearDataForOrigin', { origin, storageTypes: 'indexeddb' });
  await openScreen(page, 'Settings');
  // Opening this screen sends a request, and every request reads the storage.
  await page.getByTestId('btn-settings-2fa').click();
  await expect(page.getByText('SMS', { exact: true })).toBeVisible();
});

test('a customer who blocks all cookies can log in, and only the right PIN unlocks the application', async ({
  page,
}) => {
  await page.addInitScript(() => {
    const refuse = () => {
      throw new DOMException('The operation is insecure.', 'SecurityError');
    };
    for (const name of ['localStorage', 'indexedDB'])
      Object.defineProperty(globalThis, name, { get: refuse });
    navigator.locks.request = async () => refuse();
  });
  await page.clock.install();
  await logIn(page, 'mexico@zelto.test');
  await page.getByTestId('btn-configure-pin').click();
  await typePin(page);
  await page.getByText('Repeat your PIN').waitFor();
  await typePin(page);
  await expect(page.getByText('Last activity')).toBeVisible();
  await simulatePhoneSleep(page, 200_000);
  await typePin(page, '000000');
  await expect(page.getByText('The PIN is incorrect')).toBeVisible();
  await typePin(page);
  await expect(page.getByText('Last activity')).toBeVisible();
});

const troubles = [
  ['answers with a page', { status: 200, body: '<html>Welcome to the hotel</html>' }],
  ['is down', { status: 503, body: '<html>Bad gateway</html>' }],
] as const;

for (const [trouble, { status, body }] of troubles) {
  test(`if the back end ${trouble}, the login shows a message and keeps what was typed`, async ({
    page,
    sandbox,
  }) => {
    sandbox.failNext('/authentication/login/', status, body);
    await page.clock.install();
    await page.goto('/');
    await page.getByTestId('btn-login').click();
    await page.getByTestId('input-email').last().fill('mexico@zelto.test');
    await page.getByTestId('input-password').last().fill('Zelto1234');
    await page.keyboard.press('Enter');
    await expect(page.getByText(/couldnt load|try again/i)).toBeVisible();
    const close = page.getByRole('button', { name: 'OK' });
    if (await close.isVisible()) await close.click();
    await expect(page.getByTestId('input-email').last()).toHaveValue('mexico@zelto.test');
    // A press so soon after the response would be ignored as the second half of a double press.
    await page.clock.fastForward(500);
    await page.getByRole('button', { name: 'Log in' }).last().click();
    await expect(page.getByTestId('btn-configure-pin')).toBeVisible();
  });
}

test('if the back end is down while unlocking, the customer can try again with the same PIN', async ({
  page,
  sandbox,
}) => {
  // The tokens expire too soon to be used for unlocking, and the back end refuses to refresh them, so
  // unlocking has to log in again.
  sandbox.setTokenLifetimes({ access: 60 });
  await signIn(page, 'uruguay@zelto.test');
  sandbox.endSessions('uruguay@zelto.test');
  sandbox.failNext('/authentication/login/', 503, { detail: 'Service unavailable' });
  await page.reload();
  await typePin(page);
  await expect(page.getByText('Connection problem. Try again')).toBeVisible();
  await typePin(page);
  await expect(page.getByRole('tab', { name: 'Home' })).toBeVisible();
});

test('if the back end has ended the session, the PIN is asked for instead of showing a home screen without data', async ({
  page,
  sandbox,
}) => {
  const home = page.getByRole('tab', { name: 'Home' });
  await signIn(page, 'brasil@zelto.test');
  sandbox.endSessions('brasil@zelto.test');
  const renewal = sandbox.hold('/api/sso/token/refresh/');
  await page.reload();
  // The tokens haven't expired yet, so the home screen opens. Its requests show that the session has ended.
  await typePin(page);
  await renewal.arrived;
  await expect(home).toBeVisible();
  renewal.release();
  await expect(page.getByText('Log in with your PIN')).toBeVisible();
  await typePin(page);
  await expect(home).toBeVisible();
  await expect(page.getByText('Last activity')).toBeVisible();
});

test('after a 401, the home screen repeats its first requests with a new token', async ({
  page,
  sandbox,
}) => {
  await signIn(page, 'brasil@zelto.test');
  await page.reload();
  await page.getByText('Log in with your PIN').waitFor();
  sandbox.refuseAccessTokens();
  sandbox.clearRequests();
  await typePin(page);
  const balances = () => sandbox.requests('/main/api/v3/balance/').map(({ status }) => status);
  await expect.poll(balances).toContain(200);
  expect(balances()).toContain(401);
});

test('after a 401, a screen that has just been opened repeats its request with a new token', async ({
  page,
  sandbox,
}) => {
  await signIn(page, 'sms@zelto.test');
  const path = '/auth/api/2fa/devices/';
  // The start of the session sends the same request, which must not be the one that is held back.
  await expect.poll(() => sandbox.requests(path).length).toBe(1);
  const { arrived, release } = sandbox.hold(path, { status: 401, body: {} });
  await openScreen(page, 'ListMethods2fa');
  await arrived;
  release();
  await expect(page.getByText(/1234$/).filter({ visible: true })).toBeVisible();
});

for (const [what, script] of [
  ['the texts', /\/en-\w+\.js/],
  ['the PIN', /\/LoginPIN-\w+\.js/],
] as const) {
  test(`if the script of ${what} fails to load at the start, it is fetched again`, async ({ page }) => {
    await signIn(page, 'brasil@zelto.test');
    await page.route(script, (route) => route.abort(), { times: 1 });
    await page.reload();
    await expect(page.getByText('Log in with your PIN')).toBeVisible();
  });
}

test("three wrong PINs in different tabs use up the stored login, and a reload doesn't bring it back", async ({
  page,
  context,
}) => {
  const notice = page.getByText("Let's protect your account");
  await signIn(page, 'colombia@zelto.test');
  await page.reload();
  await typePin(page, '000000');
  await expect(page.getByText('The PIN is incorrect')).toBeVisible();
  const other = await context.newPage();
  await other.goto('/');
  await typePin(other, '111111');
  await expect(other.getByText('The PIN is incorrect')).toBeVisible();
  await typePin(page, '222222');
  await expect(notice).toBeVisible();

  await page.reload();
  await expect(notice).toBeVisible();
  await page.getByRole('button', { name: 'Continue' }).click();
  await expect(page.getByTestId('btn-login')).toBeVisible();
  await page.reload();
  await expect(page.getByTestId('btn-login')).toBeVisible();
});

test.describe('in a wide window', () => {
  test.use({ viewport: { width: 1200, height: 900 } });

  test("a link from an e-mail opens inside the phone frame, and a reload doesn't open it again", async ({
    page,
  }) => {
    const phone = page.frameLocator('iframe');
    await page.goto('/#/freeze/ab.wc.cd');
    await expect(phone.getByRole('button', { name: 'Freeze my account' })).toBeVisible();
    expect(page.url()).not.toContain('ab.wc.cd');
    // The frame has the focus, so that a PIN can be typed after a reload without a press on it.
    await expect(page.locator('iframe')).toBeFocused();
    await page.reload();
    await expect(phone.getByTestId('btn-login')).toBeVisible();
  });
});

test.describe("in a phone's browser", () => {
  test.use({ isMobile: true, hasTouch: true });

  test('the application is as wide as the phone, even if it was started in landscape', async ({ page }) => {
    await page.goto('/');
    await expect(page.getByTestId('btn-login')).toBeVisible();
    expect(await page.evaluate(() => innerWidth)).toBe(390);
    await page.setViewportSize({ width: 844, height: 390 });
    await page.reload();
    await expect(page.frameLocator('iframe').getByTestId('btn-login')).toBeVisible();
    await page.setViewportSize({ width: 390, height: 844 });
    await expect.poll(() => page.locator('iframe').boundingBox()).toMatchObject({ x: 0, width: 390 });
  });
});
