import type { Page } from '@playwright/test';
import { sleep } from './absence';
import { logIn } from './faults/steps';
import { expect, test } from './fixtures';
import { logOut, openScreen, signIn, typePin } from './signIn';

/** Overwrites what is stored with a text that means nothing, but for the mark that somebody is signed in. */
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

test('a stranger is greeted before the application is there, and a press counts', async ({ page }) => {
  let letApplicationCome = () => {};
  const held = new Promise<void>((resolve) => {
    letApplicationCome = resolve;
  });
  await page.route(/AppRoot.*\.js/, async (route) => {
    await held;
    await route.continue();
  });
  // The held script may belong to what the page loads at first.
  await page.goto('/', { waitUntil: 'commit' });
  await page.getByTestId('welcome').getByText('Log in').click();
  letApplicationCome();
  await expect(page.getByTestId('input-email').last()).toBeVisible();
});

test('the first words stand in their place before anything is measured', async ({ page }) => {
  await page.addInitScript(() => {
    ResizeObserver.prototype.observe = () => undefined;
  });
  await page.goto('/');
  await expect(page.getByText('Buy, sell and swap')).toBeInViewport({ ratio: 1 });
});

test('damaged storage costs the stored login and nothing else, and the customer is told', async ({
  page,
}) => {
  await signIn(page, 'argentina@zelto.test');
  await damageStorage(page);
  await page.reload();
  await expect(page.getByText(/Some of the data saved on this device could not be read/)).toBeVisible();
  await page.getByTestId('btn-login').click();
  await expect(page.getByTestId('input-email').last()).toBeVisible();
});

test('a new phone, to which nothing of the login has come, asks for that and not for a new PIN', async ({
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

test('an application whose stored data are cleared under it goes on working', async ({ page, context }) => {
  await signIn(page, 'argentina@zelto.test');
  const tools = await context.newCDPSession(page);
  const { origin } = new URL(page.url());
  await tools.send('Storage.clearDataForOrigin', { origin, storageTypes: 'indexeddb' });
  await page.getByTestId('btn-home-profile').filter({ visible: true }).click();
  // Every request reads the storage.
  await page.getByTestId('btn-settings-2fa').click();
  await expect(page.getByText('SMS', { exact: true })).toBeVisible();
});

test('whoever blocks all cookies can log in, and the PIN counts', async ({ page }) => {
  await page.addInitScript(() => {
    const refuse = () => {
      throw new DOMException('The operation is insecure.', 'SecurityError');
    };
    for (const name of ['localStorage', 'indexedDB', 'BroadcastChannel'])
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
  await sleep(page, 200_000);
  await typePin(page, '000000');
  await expect(page.getByText('The PIN is incorrect')).toBeVisible();
  await typePin(page);
  await expect(page.getByText('Last activity')).toBeVisible();
});

test('whoever logs out in one tab is gone from the others', async ({ page, context }) => {
  await signIn(page, 'mexico@zelto.test');
  const other = await context.newPage();
  await other.goto('/');
  await typePin(other);
  await expect(other.getByRole('tab', { name: 'Home' })).toBeVisible();

  await page.reload();
  await page.getByText('Log out').click();
  await page.getByText('Yes, log out').click();
  await expect(page.getByTestId('btn-login')).toBeVisible();
  await expect(other.getByTestId('btn-login')).toBeVisible();
});

const troubles = [
  ['answers with a page', { status: 200, body: '<html>Welcome to the hotel</html>' }],
  ['is down', { status: 503, body: '<html>Bad gateway</html>' }],
] as const;

for (const [trouble, { status, body }] of troubles) {
  test(`a back end that ${trouble} is told in a sentence, and what was typed stays`, async ({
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
    // So soon after the answer it would count as the second half of a double press.
    await page.clock.fastForward(500);
    await page.getByRole('button', { name: 'Log in' }).last().click();
    await expect(page.getByTestId('btn-configure-pin')).toBeVisible();
  });
}

test('an outage at the unlock keeps the PIN and the customer’s place', async ({ page, sandbox }) => {
  // The tokens are too old for the unlock from the start, and the service takes none of them for a new pair.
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

test('a session that the service has ended leads to the PIN, not to a home without data', async ({
  page,
  sandbox,
}) => {
  const home = page.getByRole('tab', { name: 'Home' });
  await signIn(page, 'brasil@zelto.test');
  sandbox.endSessions('brasil@zelto.test');
  const renewal = sandbox.hold('/api/sso/token/refresh/');
  await page.reload();
  // By the tokens' own time the session is still good: the home opens, and its requests tell that it isn't.
  await typePin(page);
  await renewal.arrived;
  await expect(home).toBeVisible();
  renewal.release();
  await expect(page.getByText('Log in with your PIN')).toBeVisible();
  await typePin(page);
  await expect(home).toBeVisible();
  await expect(page.getByText('Last activity')).toBeVisible();
});

test('a home whose first questions are refused has its answers once there is a new token', async ({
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

test('a screen that opens with a dropped token has its answer once there is a new one', async ({
  page,
  sandbox,
}) => {
  await signIn(page, 'sms@zelto.test');
  const path = '/auth/api/2fa/devices/';
  // The last question that a session begins with.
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
  test(`a start that loses the script of ${what} fetches it again`, async ({ page }) => {
    await signIn(page, 'brasil@zelto.test');
    await page.route(script, (route) => route.abort(), { times: 1 });
    await page.reload();
    await expect(page.getByText('Log in with your PIN')).toBeVisible();
  });
}

test('three wrong PINs use up the stored login, over a restart and from tab to tab', async ({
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

test('a tab that is still loading does not go on with somebody who logs out in another', async ({
  page,
  context,
}) => {
  const script = '**/LoginPIN-*.js';
  await signIn(page, 'argentina@zelto.test');
  const loading = await context.newPage();
  let goOn = () => {};
  const hasLeft = new Promise<void>((resolve) => {
    goOn = resolve;
  });
  await loading.route(script, async (route) => {
    await hasLeft;
    // The page that has asked may be gone.
    await route.continue().catch(() => undefined);
  });
  const asked = loading.waitForRequest(script);
  // The script that is held back may belong to what the page waits for.
  await loading.goto('/', { waitUntil: 'commit' });
  await asked;
  await logOut(page);
  await page.getByTestId('btn-login').waitFor();
  goOn();
  await expect(loading.getByTestId('btn-login')).toBeVisible();
});

test.describe('in a wide window', () => {
  test.use({ viewport: { width: 1200, height: 900 } });

  test('the link of an e-mail opens in the phone, and a reload does not open it again', async ({ page }) => {
    const phone = page.frameLocator('iframe');
    await page.goto('/#/freeze/ab.wc.cd');
    await expect(phone.getByRole('button', { name: 'Freeze my account' })).toBeVisible();
    expect(page.url()).not.toContain('ab.wc.cd');
    // What is typed goes there without a press, too: a PIN after a reload.
    await expect(page.locator('iframe')).toBeFocused();
    await page.reload();
    await expect(phone.getByTestId('btn-login')).toBeVisible();
  });
});

test.describe("in a phone's browser", () => {
  test.use({ isMobile: true, hasTouch: true });

  test('the application has the width of the phone, after a start on its side too', async ({ page }) => {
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
