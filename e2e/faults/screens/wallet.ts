import type { Page } from '@playwright/test';
import { openScreen } from '../../signIn.ts';
import type { Screen } from '../screen.ts';
import { field } from '../steps.ts';

const wallet = { customer: 'argentina', route: 'BottomTabNavigator', params: { screen: 'Orvane' } };
const tabOf = (page: Page, name: string) => page.getByRole('tab', { name, exact: true }).last();

/**
 * Opens the wallet's first screen, because the wallet reopens where it was left. Waits for the wallet's own
 * navigation first.
 */
async function toPanel(page: Page) {
  await page.getByRole('tab', { name: 'Tokens', includeHidden: true }).last().waitFor({ state: 'attached' });
  await openScreen(page, 'Home', { screen: 'Panel' });
}

const tab = (name: string, proof: Screen['proof']): Screen => ({
  ...wallet,
  name: `wallet, ${name}`,
  proof,
  async steps(page) {
    await toPanel(page);
    await tabOf(page, name).click();
  },
});

const screen = (
  name: string,
  route: string,
  proof: Screen['proof'],
  steps?: (page: Page) => Promise<unknown>,
): Screen => ({
  ...wallet,
  name: `wallet, ${name}`,
  proof,
  async steps(page) {
    await toPanel(page);
    await openScreen(page, route);
    await steps?.(page);
  },
});

async function fillSwap(page: Page) {
  await field(page, 'swap-from').click();
  await field(page, 'swap-token-LINK').click();
  await field(page, 'swap-to').click();
  await field(page, 'swap-token-UNI').click();
  await field(page, 'swap-amount').fill('2');
}

async function fillTransfer(page: Page) {
  await field(page, 'send-ETH').click();
  await page.getByRole('searchbox').last().fill('ana.eth');
  await page.keyboard.press('Enter');
  await field(page, 'destination-result').click();
  await field(page, 'send-amount').fill('0.1');
}

export const screens: Screen[] = [
  { ...wallet, name: 'wallet', proof: 'ETH', steps: toPanel },
  tab('Tokens', 'ETH'),
  tab('NFTs', 'Pixel Neighbours'),
  tab('History', /^(Sent|Received)/),
  screen('tokens to send', 'SelectTokens', 'ETH'),
  screen('a transfer', 'SelectTokens', /fee/i, fillTransfer),
  screen('networks to receive', 'SelectNetworks', 'Ethereum'),
  screen('tokens to receive', 'SelectNetworks', 'ETH', (page) => field(page, 'select-network-1').click()),
  screen('coins for money', 'CashInFiat', /ARS/),
  screen('applications', 'Dapps', /./),
  screen('tokens to swap', 'OrvaneSwap', 'LINK', (page) => field(page, 'swap-from').click()),
  screen('a swap', 'OrvaneSwap', /Allow use of LINK/, fillSwap),
  screen('all of a coin to swap', 'OrvaneSwap', /^≈/, (page) => field(page, 'swap-use-max').click()),
  screen('feed', 'Feed', /^gm!/),
];
