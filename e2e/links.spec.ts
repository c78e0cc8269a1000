import type { Page } from '@playwright/test';
import { expect, test } from './fixtures';
import { openScreen, signIn } from './signIn';

const tab = (name: string) => (page: Page) => page.getByRole('tab', { name, selected: true });
const text = (words: string) => (page: Page) => page.getByText(words).filter({ visible: true }).first();

/** What each link opens when it starts the application, once the PIN is typed. */
const links = {
  '/devices/push?token=123456': text('123 456'),
  '/transactions': text('Activity'),
  '/transactions/1': text('Activity'),
  '/settings': text('Log out'),
  '/settings/personalData': text('This is your account information'),
  '/bottombar': tab('Home'),
  '/bottombar/products/orvane': tab('Orvane'),
  '/bottombar/card': tab('Card'),
  '/products/zeltotrade/market': tab('Trade'),
  '/products/menu/card': text('Available on your card'),
  '/products/card': text('Available on your card'),
  '/products/card/promotions': text('Promotions and benefits'),
  '/products/card/promotions/301': text('Every day'),
  '/products/card/transactions/1': text('Movements'),
  '/products/card/change-currency': text('Payment currency'),
  '/products/card/form-address-physical-card': text("You can't request a physical card yet"),
  '/cryptodetail/btc': text('My balance'),
  '/zelto-tag': text('Send crypto for free with Zelto Tag'),
  '/deposit/pix': text('How would you like to do it?'),
  '/withdrawal/pix': text('How would you like to do it?'),
  '/deposit/banktransfercvu': text('Transfer to this CVU'),
  '/profile/limits': text('Contact Support to raise your limits'),
  '/products/zeltotrade/operate/BTC_ARS/buy': text('Preview purchase'),
  '/referrals': text('Share my link'),
  '/prices': text('Prices'),
  '/buy/btc': text('How would you like to do it?'),
  '/buy/result/0': text('Try again'),
  '/operations/buy': text('What cryptocurrency do you want to use?'),
  '/receive/btc': text('Receive BTC'),
  '/products/defi': text('DeFi'),
  '/products/defi/opportunities': text('Available opportunities'),
  '/products/defi/opportunities/lido/steth': text('Available for deposit'),
  '/products/defi/DefiProvidersForCurrency/USDC': text('Deposit USDC'),
  '/bankaccount/details': text('Receive dollars from any bank'),
  '/bankaccount/onboarding': text('Receive dollars from any bank'),
  '/zqd/landing': text('ZQD, the digital dollar'),
  '/balances': text('Balances'),
  '/balances/wallet': text('Wallet'),
  '/balances/pnlPreview': text('Soon you will be able to see the value'),
  '/menu/myOrders': text('orders'),
  // The market shows an introduction at the first visit.
  '/menu/trade': text('Explore cryptoasset trading'),
  // A stranger could write a message in place of a link's parameter, and the screen would show it. So a link
  // with an unknown currency opens the home screen.
  '/receive/YOUR%20ACCOUNT%20IS%20BLOCKED': tab('Home'),
};

for (const [link, target] of Object.entries(links)) {
  test(`the link ${link} starts the application and opens its screen`, async ({ page }) => {
    await signIn(page, 'tarjeta@zelto.test', link);
    await expect(target(page)).toBeVisible();
  });
}

/**
 * Tabs that these customers lack: trading needs the identity check, and the card is offered in two countries.
 */
const missingTabs = [
  ['new@zelto.test', '/products/zeltotrade/market', text('Quick validation')],
  ['colombia@zelto.test', '/bottombar/card', text('card')],
] as const;

for (const [email, link, target] of missingTabs) {
  test(`${link} opens its screen although ${email} has no tab for it`, async ({ page }) => {
    await signIn(page, email, link);
    await expect(target(page)).toBeVisible();
  });
}

test('a screen whose parameters are missing leads to the home screen', async ({ page }) => {
  await signIn(page, 'argentina@zelto.test');
  for (const name of ['SellCryptoConfirm', 'Detail2faSms', 'Create2faConfirmCode', 'VerifyEmailCodeScreen']) {
    await openScreen(page, name);
    await expect(tab('Home')(page)).toBeVisible();
  }
});
