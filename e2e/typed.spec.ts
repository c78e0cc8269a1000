import { createAddress } from '../sandbox/world/addresses.ts';
import type { GatewayAction } from '../sandbox/world/gateways.ts';
import type { Switch } from '../sandbox/world/switches.ts';
import { expect, test } from './fixtures.ts';
import { explanationCloseButton, openScreen, signIn } from './signIn.ts';
import { button, field, text, typeOnKeypad } from './steps.ts';
import { simulatePhoneSleep } from './visibility.ts';

interface Form {
  route: string;
  params: Record<string, unknown>;
  /** What is switched off: a gateway for an action, or another switch of the sandbox. */
  way: [string, GatewayAction] | Switch;
  country?: string;
  typed?: string;
  shows?: RegExp;
  told?: string;
}

const CLOSED = 'This method is not available at this time';

const forms: Form[] = [
  { route: 'BuyCryptoAmount', params: { gateway: 'balance', currency: 'BTC' }, way: ['balance', 'BUY'] },
  { route: 'CashInAmount', params: { gateway: 'mercadopago' }, way: ['mercadopago', 'DEPOSIT'] },
  {
    route: 'CashOutAmount',
    params: { gateway: 'bank-transfer-cvu', bankAccount: 'julieta.acosta' },
    way: ['bank-transfer-cvu', 'WITHDRAWAL'],
  },
  {
    route: 'BuyCryptoDirectBuyAmount',
    params: { gateway: 'mercadopago-cash', currency: 'BTC' },
    way: ['mercadopago-cash', 'BUY'],
    country: 'uruguay',
  },
  {
    route: 'TagInput',
    params: {
      receiver: { first_name: 'Bruna', last_name: 'Carvalho', qz_tag: 'brunacarvalho' },
      currency: 'BTC',
    },
    way: ['balance', 'SEND'],
    typed: '0.015',
    shows: /0,015/,
    told: "This transfer by Zelto Tag isn't available at the moment",
  },
  {
    route: 'SendCryptoAmount',
    params: { currency: 'ETH', network: 'polygon', address: '0x0ED74D6030D7A7a9A54ef0d29a365F5a3A9577CD' },
    way: 'network polygon SEND',
    typed: '0.015',
    shows: /0,015/,
    told: 'This network is closed for now.',
  },
];

for (const form of forms) {
  const {
    route,
    params,
    way,
    country = 'argentina',
    typed = '15000',
    shows = /15\.000/,
    told = CLOSED,
  } = form;
  test(`${route} still has the typed amount after the service was switched off for a while`, async ({
    page,
    sandbox,
  }) => {
    await page.clock.install();
    await signIn(page, `${country}@zelto.test`);
    await openScreen(page, route, params);
    await field(page, 'input-keyboard-0').waitFor();
    await typeOnKeypad(page, typed);
    await expect(text(page, shows)).toBeVisible();

    const turn = (to: 'on' | 'off') =>
      typeof way === 'string'
        ? sandbox.flip(way, to)
        : sandbox.changeFee(...way, to === 'on' ? '1' : undefined);
    turn('off');
    await simulatePhoneSleep(page, 45_000);
    await text(page, told).waitFor();
    await expect(text(page, shows)).toBeHidden();
    turn('on');
    await simulatePhoneSleep(page, 45_000);
    await expect(text(page, shows)).toBeVisible();
    await expect(button(page, 'Continue')).toBeEnabled();
  });
}

test('after a lost response to a purchase, the form still has the amount for another try', async ({
  page,
  sandbox,
}) => {
  await page.clock.install();
  await signIn(page, 'uruguay@zelto.test');
  await openScreen(page, 'BuyCryptoDirectBuyAmount', { gateway: 'mercadopago-cash', currency: 'BTC' });
  await field(page, 'input-keyboard-0').waitFor();
  await typeOnKeypad(page, '500');
  // The handler that closes explanations would also close the alerts that the test checks.
  await page.removeLocatorHandler(explanationCloseButton(page));
  sandbox.fault('/api/v3/transactions/', { method: 'POST', loss: 'drop' });
  await button(page, 'Continue').click();
  await text(page, "We didn't get an answer").waitFor();
  await button(page, 'OK').click();
  await expect(button(page, 'Continue')).toBeHidden();
  await page.clock.fastForward(100_000);
  await text(page, "Your earlier transaction didn't go through").waitFor();
  await button(page, 'OK').click();
  await expect(text(page, '$ 500')).toBeVisible();
  await button(page, 'Continue').click();
  await expect
    .poll(() => sandbox.requests('/main/api/v3/transactions/', 'POST').map(({ body }) => body))
    .toEqual([expect.objectContaining({ amount: 500 }), expect.objectContaining({ amount: 500 })]);
});

test("a payment with an unknown outcome doesn't clear the forms on the screens beneath", async ({
  page,
  sandbox,
}) => {
  const { address } = createAddress(sandbox.customer('mexico@zelto.test'), 'ETH', 'polygon', sandbox.world);
  const receiver = { first_name: 'Bruna', last_name: 'Carvalho', qz_tag: 'brunacarvalho' };
  const lightning = { currency: 'BTC', network: 'lightning', address: 'anasuarez@zelto.example' };
  /** Forms without `into` have no text field: their amount is typed on the screen's keypad. */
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
  await page.removeLocatorHandler(explanationCloseButton(page));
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
  await text(page, "Your earlier transaction didn't go through").waitFor();
  await button(page, 'OK').click();
  for (const { into } of [...beneath].reverse()) {
    await isShown(into);
    await expect(button(page, 'Continue')).toBeEnabled();
    await button(page, 'Back').click();
  }
});
