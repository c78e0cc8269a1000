import type { Page } from '@playwright/test';
import { expect, test } from './fixtures';
import { explanationCloseButton, openScreen, signIn, toBalances, typePin } from './signIn';
import { button, text } from './steps';
import { setVisibility, simulatePhoneSleep } from './visibility';

const CUSTOMER = 'argentina@zelto.test';
const MENUS = '/api/bff/mobile/navigation/*';
const BURGER_MENU = '/api/bff/mobile/navigation/homeAB/';

/** Opens a link while the application is running, as if it had been tapped in another application. */
async function tapLink(page: Page, path: string) {
  await page.evaluate((address) => {
    history.pushState(null, '', address);
    dispatchEvent(new PopStateEvent('popstate'));
  }, path);
}

const tabs = (page: Page) => page.getByRole('tab');
const pinScreen = (page: Page) => page.getByText('Log in with your PIN');
const customerName = (page: Page) => text(page, /^Ana/);

test("the tab bar follows the back end's menu in each variant, and has default tabs without it", async ({
  page,
  sandbox,
}) => {
  await page.clock.install();
  await signIn(page, CUSTOMER);
  expect(sandbox.requests(MENUS)).toHaveLength(0);
  await expect(tabs(page).first()).toHaveText('Home');

  const openAs = async (variant: string) => {
    sandbox.setRemoteConfiguration({ menu_ab: variant });
    const configured = page.waitForResponse('**/remote-config/');
    await page.reload();
    await configured;
    await typePin(page);
    await expect(tabs(page).first()).toBeVisible();
  };

  sandbox.failNext(BURGER_MENU, 500);
  await openAs('burger');
  await expect(tabs(page).first()).toHaveText('Home');

  const navbar = [
    { name: 'Settings', title: 'profile' },
    { name: 'Lottery', title: 'lottery' },
    { name: 'Dashboard', title: 'dashboard_tab_bar' },
  ];
  sandbox.failNext(BURGER_MENU, 200, { data: { home: { menu: [], navbar }, features: [] } });
  await simulatePhoneSleep(page, 240_000);
  await typePin(page);
  await expect(tabs(page)).toHaveText(['Profile', 'Home']);

  await openAs('zeltoButton');
  expect(sandbox.requests(MENUS)).toHaveLength(3);
  await page.getByRole('button', { name: 'Zelto menu' }).click();
  await page.getByRole('button', { name: 'Change your PIN' }).click();
  await expect(page.getByText('Zelto menu')).toBeHidden();
  await page.getByTestId('back-id-onpress').click();
  await page.getByRole('button', { name: 'Close' }).click();
  await expect(page.getByRole('tab', { name: 'Home' })).toHaveAttribute('aria-selected', 'true');
});

test('a link opens its screen at once if the application is unlocked or the screen needs no PIN, otherwise after the PIN', async ({
  page,
}) => {
  const screen = page.getByText('Soon you will be able to see the value of your cryptos in more detail');
  const goBack = () => page.getByTestId('back-id-onpress').click();
  await signIn(page, CUSTOMER);
  await openScreen(page, 'Settings');
  await tapLink(page, '/balances/pnlPreview');
  await expect(screen).toBeVisible();
  await goBack();
  await expect(page.getByTestId('btn-settings-logout')).toBeVisible();

  await page.goto('/balances/pnlPreview');
  await expect(pinScreen(page)).toBeVisible();
  await typePin(page);
  await expect(screen).toBeVisible();
  await goBack();
  await expect(page.getByRole('tab', { name: 'Home' })).toBeVisible();

  await page.reload();
  await typePin(page);
  await expect(page.getByRole('tab', { name: 'Home' })).toBeVisible();
  await expect(screen).toBeHidden();

  await page.reload();
  await expect(pinScreen(page)).toBeVisible();
  await page.removeLocatorHandler(explanationCloseButton(page));
  await tapLink(page, `/#/freeze/${'0'.repeat(32)}`);
  await page.getByRole('button', { name: 'Freeze my account' }).click();
  await expect(page.getByText('Your account may already be frozen')).toBeVisible();
  await page.getByRole('button', { name: 'OK' }).click();
  await expect(page.getByTestId('input-email').last()).toBeVisible();
});

test('after three minutes in the background, the PIN is asked for before anything is shown', async ({
  page,
}) => {
  const cover = page.getByTestId('privacy-cover');
  const leaveFor = async (time: string) => {
    await setVisibility(page, 'hidden');
    await expect(cover).toBeVisible();
    await page.clock.fastForward(time);
    await setVisibility(page, 'visible');
    await expect(cover).toBeHidden();
  };
  await page.clock.install();
  await signIn(page, CUSTOMER);
  await openScreen(page, 'Settings');
  await leaveFor('02:50');
  await expect(customerName(page)).toBeVisible();

  await leaveFor('03:01');
  await expect(pinScreen(page)).toBeVisible();
  await expect(customerName(page)).toBeHidden();
  await typePin(page);
  await expect(customerName(page)).toBeVisible();

  await leaveFor('03:01');
  await tapLink(page, '/balances/pnlPreview');
  await expect(pinScreen(page)).toBeVisible();
  await typePin(page);
  await expect(page.getByText('Soon you will be able to see')).toBeVisible();
});

const lists: { of: string; entry: string; open: (page: Page) => Promise<unknown> }[] = [
  {
    of: 'balances',
    entry: 'select-currency-BTC',
    open: async (page) => {
      await toBalances(page);
      await page.getByTestId('dropdown-reference-currency').click();
    },
  },
  {
    of: 'currencies to swap',
    entry: 'swap-currency-ETH',
    open: async (page) => {
      await openScreen(page, 'Swap', { currencyFrom: 'ARS', currencyTo: 'BTC' });
      await page.getByRole('button', { name: 'ARS' }).filter({ visible: true }).last().click();
    },
  },
];
for (const { of, entry, open } of lists)
  test(`an open list of ${of} is hidden while the application is locked`, async ({ page }) => {
    await page.clock.install();
    await signIn(page, CUSTOMER);
    await open(page);
    await expect(page.getByTestId(entry)).toBeVisible();

    await setVisibility(page, 'hidden');
    await page.clock.fastForward('03:01');
    await setVisibility(page, 'visible');
    await expect(pinScreen(page)).toBeVisible();
    await expect(page.getByTestId(entry)).toBeHidden();
    await typePin(page);
    await expect(page.getByTestId(entry)).toBeVisible();
  });

/** Starts a sale without waiting for the response. */
async function sell(page: Page) {
  await page.clock.install();
  await signIn(page, 'uruguay@zelto.test', '/operations/sell');
  const bitcoin = page.getByTestId('balance-badge-logo-BTC');
  await bitcoin.waitFor();
  // Closes the two explanations that the home screen shows once. Otherwise they would open after a new login, and
  // a toast would disappear while they are closed.
  await page.removeLocatorHandler(explanationCloseButton(page));
  await openScreen(page, 'Dashboard');
  await button(page, 'Not right now').click();
  await button(page, 'Got it').click();
  await tapLink(page, '/operations/sell');
  await bitcoin.click();
  for (const key of '0.001')
    await page.getByTestId(`input-keyboard-${key}`).filter({ visible: true }).click();
  await page.getByTestId('btn-cash-out-global-amount-continue').click();
  await page.getByTestId('bank-account-501').click();
  await page.getByTestId('btn-cash-out-global-confirm-continue').click();
}

test('a sale that is refused for a limit while the application is locked is reported after unlocking', async ({
  page,
  sandbox,
}) => {
  const errorMessage = page.getByText('Daily limit exceeded');
  const refusal = { method: 'POST', status: 409, body: { detail: 'Daily limit exceeded' } };
  const { arrived } = sandbox.hold('/api/v3/transactions/', refusal);
  await sell(page);
  await arrived;

  await simulatePhoneSleep(page, 200_000);
  await expect(pinScreen(page)).toBeVisible();
  const answered = page.waitForResponse((answer) => answer.status() === 409);
  sandbox.release();
  await answered;
  await page.clock.runFor(1_000);
  await expect(errorMessage).toBeHidden();
  await typePin(page);
  await expect(errorMessage).toBeVisible();
});

for (const elsewhere of ['a link', 'the link of a mail', 'the end of the session'])
  test(`a sale that succeeds while the PIN is asked for is reported after unlocking, even after ${elsewhere}`, async ({
    page,
    sandbox,
  }) => {
    const [booked, answer] = [Promise.withResolvers<void>(), Promise.withResolvers<void>()];
    await page.route('**/api/v3/transactions/', async (route) => {
      if (route.request().method() !== 'POST') return route.fallback();
      const response = await route.fetch();
      booked.resolve();
      await answer.promise;
      await route.fulfill({ response });
    });
    await sell(page);
    await booked.promise;
    if (elsewhere !== 'the end of the session') {
      await simulatePhoneSleep(page, 200_000);
      if (elsewhere === 'a link') await tapLink(page, '/balances/pnlPreview');
    } else {
      sandbox.refuseAccessTokens();
      sandbox.endSessions('uruguay@zelto.test');
      await openScreen(page, 'ActivityList');
    }
    await expect(pinScreen(page)).toBeVisible();
    const offer = page.getByRole('button', { name: 'See detail' });
    answer.resolve();
    // Longer than a toast is shown.
    await page.clock.runFor(6_000);
    await expect(offer).toBeHidden();
    if (elsewhere === 'the link of a mail') {
      const used = page.waitForResponse('**/complete-login/*/');
      await tapLink(page, '/authentication/complete-login/used');
      await page.getByTestId('btn-confirm-login').click();
      await used;
      await expect(pinScreen(page)).toBeVisible();
    }
    await typePin(page);
    // After the link of a mail the customer is back at the sale, which shows the result itself. In the other
    // cases a toast leads to it.
    if (elsewhere !== 'the link of a mail') await offer.click();
    await expect(page.getByText('Successful')).toBeVisible();
  });

test('the result of a transfer is shown after unlocking, not over the PIN screen', async ({
  page,
  sandbox,
}) => {
  await page.clock.install();
  await signIn(page, 'sms@zelto.test');
  await openScreen(page, 'ZeltoTradeTransfer');
  for (const id of ['transfer-currency', 'balance-choice-BTC', 'change-currency-button'])
    await page.getByTestId(id).click();
  await page.getByTestId('transfer-amount').fill('0,001');
  const { arrived } = sandbox.hold('/api/v3/balance/internal-movement/');
  await page.getByTestId('btn-trade-transfer-screen').click();
  await arrived;

  await simulatePhoneSleep(page, 200_000);
  await expect(pinScreen(page)).toBeVisible();
  const answered = page.waitForResponse('**/internal-movement/');
  sandbox.release();
  await answered;
  await typePin(page);
  await expect(page.getByText('Now you can use your funds')).toBeVisible();
});

test("a screen's title is beside the back button if it fits on one line, else below it, and also names the page", async ({
  page,
}) => {
  await page.setViewportSize({ width: 320, height: 640 });
  await signIn(page, CUSTOMER);
  for (const [route, params, title, place] of [
    ['AccountsList', {}, 'Registered bank accounts', 'beside'],
    ['CashInAmount', { gateway: 'mercadopago' }, 'How much do you want to deposit in your wallet?', 'below'],
    ['BuyCryptoAmount', { gateway: 'balance', currency: 'BTC' }, 'Buy BTC', 'beside'],
  ] as const) {
    await openScreen(page, route, params);
    await expect(page).toHaveTitle(`${title} – Zelto`);
    const heading = await page.getByRole('heading', { name: title }).boundingBox();
    const back = await page.getByRole('button', { name: 'Back' }).boundingBox();
    if (!heading || !back) throw new Error(`${route} has no header`);
    expect(heading.y >= back.y + back.height ? 'below' : 'beside', route).toBe(place);
  }
});
