import { createAddress } from '../sandbox/world/addresses.ts';
import { button, field, text, typeOnKeypad } from './faults/steps.ts';
import { expect, test } from './fixtures.ts';
import { explanations, openScreen, signIn } from './signIn.ts';

interface Form {
  route: string;
  params: { gateway: string; [name: string]: unknown };
  action: 'BUY' | 'DEPOSIT' | 'WITHDRAWAL' | 'SELL';
  country?: string;
}

const forms: Form[] = [
  { route: 'BuyCryptoAmount', params: { gateway: 'balance', currency: 'BTC' }, action: 'BUY' },
  { route: 'CashInAmount', params: { gateway: 'mercadopago' }, action: 'DEPOSIT' },
  {
    route: 'CashOutAmount',
    params: { gateway: 'bank-transfer-cvu', bankAccount: 'julieta.acosta' },
    action: 'WITHDRAWAL',
  },
  {
    route: 'BuyCryptoDirectBuyAmount',
    params: { gateway: 'mercadopago-cash', currency: 'BTC' },
    action: 'BUY',
    country: 'uruguay',
  },
];

for (const { route, params, action, country = 'argentina' } of forms)
  test(`what is typed in ${route} is there again once its way is open again`, async ({ page, sandbox }) => {
    await page.clock.install();
    await signIn(page, `${country}@zelto.test`);
    await openScreen(page, route, params);
    await field(page, 'input-keyboard-0').waitFor();
    await typeOnKeypad(page, '15000');
    await expect(text(page, /15\.000/)).toBeVisible();

    sandbox.changeFee(params.gateway, action, undefined);
    await page.clock.fastForward(45_000);
    await text(page, 'This method is not available at this time').waitFor();
    await expect(text(page, /15\.000/)).toBeHidden();
    sandbox.changeFee(params.gateway, action, '1');
    await page.clock.fastForward(45_000);
    await expect(text(page, /15\.000/)).toBeVisible();
    await expect(button(page, 'Continue')).toBeEnabled();
  });

test('a purchase whose answer was lost leaves the amount that the next press would order', async ({
  page,
  sandbox,
}) => {
  await page.clock.install();
  await signIn(page, 'uruguay@zelto.test');
  await openScreen(page, 'BuyCryptoDirectBuyAmount', { gateway: 'mercadopago-cash', currency: 'BTC' });
  await field(page, 'input-keyboard-0').waitFor();
  await typeOnKeypad(page, '500');
  // Alerts are the test's.
  await page.removeLocatorHandler(explanations(page));
  sandbox.fault('/api/v3/transactions/', { method: 'POST', loss: 'drop' });
  await button(page, 'Continue').click();
  await text(page, "We didn't get an answer").waitFor();
  await button(page, 'OK').click();
  await expect(button(page, 'Continue')).toBeHidden();
  await page.clock.fastForward(100_000);
  await text(page, "Your last payment didn't go through").waitFor();
  await button(page, 'OK').click();
  await expect(text(page, '$ 500')).toBeVisible();
  await button(page, 'Continue').click();
  await expect
    .poll(() => sandbox.requests('/main/api/v3/transactions/', 'POST').map(({ body }) => body))
    .toEqual([expect.objectContaining({ amount: '500' }), expect.objectContaining({ amount: '500' })]);
});

test('a payment in doubt takes what was typed from no form beneath it', async ({ page, sandbox }) => {
  const { address } = createAddress(sandbox.customer('mexico@zelto.test'), 'ETH', 'polygon', sandbox.world);
  const receiver = { first_name: 'Bruna', last_name: 'Carvalho', qz_tag: 'brunacarvalho' };
  const lightning = { currency: 'BTC', network: 'lightning', address: 'anasuarez@zelto.example' };
  /** Without a field an amount is typed on the screen's own keys. */
  const beneath: { route: string; params?: object; into?: string; presses?: string[] }[] = [
    {
      route: 'ZeltoTradeTransfer',
      presses: ['transfer-currency', 'balance-choice-BTC', 'change-currency-button'],
      into: 'transfer-amount',
    },
    { route: 'SellCryptoAmount', params: { crypto: 'BTC' } },
    { route: 'TagInput', params: { receiver, currency: 'BTC' } },
    { route: 'SendCryptoAmount', params: { currency: 'ETH', network: 'polygon', address } },
    { route: 'SendAmountLN', params: lightning, into: 'input-create-invoice-ln' },
    {
      route: 'DefiCashinAndCashout',
      params: { isCashin: true, crypto: 'ETH', protocol: 'LIDO' },
      into: 'input-defi-amount',
    },
  ];
  await page.clock.install();
  await signIn(page, 'argentina@zelto.test');
  for (const { route, params, into, presses = [] } of beneath) {
    await openScreen(page, route, params);
    for (const one of presses) await field(page, one).click();
    if (into) await field(page, into).fill('0,0123');
    else await typeOnKeypad(page, '0.0123');
  }
  await openScreen(page, 'CashInAmount', { gateway: 'mercadopago' });
  await typeOnKeypad(page, '15000');
  await page.removeLocatorHandler(explanations(page));
  sandbox.fault('/api/v3/transactions/', { method: 'POST', loss: 'drop' });
  await button(page, 'Continue').click();
  await text(page, "We didn't get an answer").waitFor();
  await button(page, 'OK').click();

  const isShown = (into?: string) =>
    into ? expect(field(page, into)).toHaveValue('0,0123') : expect(text(page, /^0,0123/)).toBeVisible();
  await button(page, 'Back').click();
  await page.getByRole('heading', { name: 'Deposit ETH' }).filter({ visible: true }).waitFor();
  await expect(field(page, 'input-defi-amount')).toBeHidden();
  await page.clock.fastForward(100_000);
  await text(page, "Your last payment didn't go through").waitFor();
  await button(page, 'OK').click();
  for (const { into } of beneath.toReversed()) {
    await isShown(into);
    await expect(button(page, 'Continue')).toBeEnabled();
    await button(page, 'Back').click();
  }
});
