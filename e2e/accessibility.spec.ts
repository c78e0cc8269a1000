import AxeBuilder from '@axe-core/playwright';
import type { Page } from '@playwright/test';
import { everyWidget, getHomeLayout } from '../sandbox/services/vorrel/home';
import { expect, test } from './fixtures';
import { openScreen, signIn } from './signIn';
import { text } from './steps';

/**
 * Returns the accessibility violations of a page. The "legacy" mode is twice as fast and leaves out frames of
 * other sites.
 */
async function obstacles(page: Page): Promise<string[]> {
  const found = new AxeBuilder({ page }).withTags(['wcag2a', 'wcag2aa', 'wcag21aa']).setLegacyMode();
  const { violations } = await found.analyze();
  return violations.flatMap(({ id, nodes }) => nodes.map(({ target }) => `${id}: ${target.join(' ')}`));
}

/**
 * Number of tests among which the kit's pages are divided, so that none takes much longer than the others.
 */
const SHARES = 4;

interface Screen {
  route: string;
  params?: object;
  /** A text that is visible once the screen has loaded. */
  proof: string | RegExp;
}

const home = 'BottomTabNavigator';

/** Screens on which many controls meet, with the customer who opens them. */
const BUSY_SCREENS: [customer: string, ...screens: Screen[]][] = [
  [
    'cartao',
    { route: home, params: { screen: 'Dashboard' }, proof: 'Total balance' },
    { route: 'MenuCard', proof: 'Available on your card' },
    { route: 'CashbackMovementsCard', proof: /^Cashback from/ },
  ],
  [
    'trader',
    { route: 'ZeltoTradeOrders', proof: 'Type of order' },
    {
      route: 'ZeltoTradeCurrencyResume',
      params: { pair_code: 'BTC_USDT', order_type: 'buy' },
      proof: /^Spread/,
    },
  ],
  [
    'argentina',
    { route: 'CryptoDetail', params: { currency: 'BTC' }, proof: 'You swapped' },
    { route: 'Swap', params: { currencyFrom: 'ARS', currencyTo: 'BTC' }, proof: 'Use max' },
    { route: 'LensProfile', params: { handle: 'ana.suarez' }, proof: /^Pagar el café/ },
  ],
  [
    'argentina',
    { route: home, params: { screen: 'Orvane' }, proof: 'Total balance on the Ethereum network' },
    { route: 'Home', params: { screen: 'Historial' }, proof: /^(Sent|Received)/ },
    { route: 'OrvaneSwap', proof: 'Preview swap' },
  ],
];

for (const theme of ['light', 'dark'] as const) {
  test.describe(`no accessibility violations in the ${theme} theme`, () => {
    test.beforeEach(({ page }) => page.emulateMedia({ colorScheme: theme, reducedMotion: 'reduce' }));

    test('every control', async ({ page }) => {
      await page.goto(`/?gallery=controls&theme=${theme}`);
      await page.getByRole('button').first().waitFor();
      expect(await obstacles(page)).toEqual([]);
    });

    for (const [customer, ...screens] of BUSY_SCREENS) {
      const names = screens.map(({ route, params }) => Object.values({ route, ...params }).join(' '));
      test(`${names.join(', ')} for ${customer}`, async ({ page, sandbox }) => {
        const email = `${customer}@zelto.test`;
        getHomeLayout(sandbox.customer(email), sandbox.world).rows = everyWidget;
        await signIn(page, email);
        for (const { route, params, proof } of screens) {
          await openScreen(page, route, params);
          await text(page, proof).waitFor();
          // Repeated, because texts are pale while they fade in.
          await expect.poll(() => obstacles(page), route).toEqual([]);
        }
      });
    }

    for (let share = 0; share < SHARES; share++) {
      test(`every component, share ${share + 1}`, async ({ page }) => {
        await page.goto('/?gallery=kit');
        await page
          .getByTestId(/^page-/)
          .first()
          .waitFor();
        const names = await page.getByTestId(/^page-/).allInnerTexts();
        const found: Record<string, string[]> = { Contents: await obstacles(page) };
        for (const name of names.filter((_, index) => index % SHARES === share)) {
          await page.goto('/?gallery=kit');
          await page.getByTestId(`page-${name}`).click();
          found[name] = await obstacles(page);
        }
        expect(Object.entries(found).filter(([, obstacles]) => obstacles.length > 0)).toEqual([]);
      });
    }
  });
}
