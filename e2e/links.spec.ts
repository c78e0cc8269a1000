import type { Page } from '@playwright/test';
import { expect, test } from './fixtures';
import { openScreen, signIn } from './signIn';

const tab = (name: string) => (page: Page) => page.getByRole('tab', { name, selected: true });
const text = (words: string) => (page: Page) => page.getByText(words).filter({ visible: true }).first();

/** What the link of a closed application leads to, once the PIN is typed. */
const links = {
  '/transactions': text('Activity'),
  '/settings': text('Log out'),
  '/settings/personalData': text('This is the information of your account'),
  '/bottombar': tab('Home'),
  '/bottombar/products/orvane': tab('Orvane'),
  '/bottombar/card': tab('Card'),
  '/products/zeltotrade/market': tab('Trade'),
  '/products/menu/card': text('Available on your card'),
  '/products/card': text('Available on your card'),
  '/products/card/promotions': text('Promotions and benefits'),
  '/products/card/transactions/1': text('Movements'),
  '/products/card/change-currency': text('Payment currency'),
  '/cryptodetail/btc': text('My balance'),
  '/zelto-tag': text('Send crypto for free with Zelto Tag'),
  '/deposit/pix': text('How would you like to do it?'),
  '/withdrawal/pix': text('How would you like to do it?'),
  '/deposit/banktransfercvu': text('Transfer to this CVU'),
  '/profile/limits': text('Find out how to raise your limits'),
  '/products/zeltotrade/operate/BTC_ARS/buy': text('Preview purchase'),
  '/referrals': text('Share my link'),
  '/prices': text('Prices'),
  '/operations/buy': text('What cryptocurrency do you want to use?'),
  '/receive/btc': text('Receive BTC'),
  '/products/defi': text('DeFi'),
  '/products/defi/opportunities': text('Available opportunities'),
  '/products/defi/DefiProvidersForCurrency/USDC': text('Deposit USDC'),
  '/zqd/landing': text('ZQD, the digital dollar'),
  '/balances': text('Balances'),
  '/balances/wallet': text('Wallet'),
  '/balances/pnlPreview': text('Soon you will be able to see the value'),
  '/menu/myOrders': text('orders'),
  '/menu/trade': text('Vol.'),
  // Screens show what a link names: no message of a stranger's may stand there.
  '/receive/YOUR%20ACCOUNT%20IS%20BLOCKED': tab('Home'),
};

for (const [link, target] of Object.entries(links)) {
  test(`the link ${link} starts the application and opens its screen`, async ({ page }) => {
    await signIn(page, 'tarjeta@zelto.test', link);
    await expect(target(page)).toBeVisible();
  });
}

test('a screen that can’t do without its parameters leads home', async ({ page }) => {
  await signIn(page, 'argentina@zelto.test');
  for (const name of ['SellCryptoConfirm', 'Detail2faSms', 'Create2faConfirmCode', 'VerifyEmailCodeScreen']) {
    await openScreen(page, name);
    await expect(tab('Home')(page)).toBeVisible();
  }
});
