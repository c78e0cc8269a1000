import type { Locator, Page } from '@playwright/test';
import type { Control } from '../sandbox/control.ts';
import { createAddress } from '../sandbox/world/addresses.ts';
import { connectDapp } from './dapp.ts';
import { expect, test } from './fixtures.ts';
import { openScreen, signIn } from './signIn.ts';
import { button, field, fillWalletSwap, typeOnKeypad } from './steps.ts';

const customer = 'argentina@zelto.test';
const WALLET = '/bottombar/products/orvane';
const TRANSACTIONS = '/api/v3/transactions/';
const WALLET_SENDS = '/orvane/accounts/1/v1/signAndSend';

/** A button that opens a confirmation. */
interface Step {
  name: string;
  open(page: Page, sandbox: Control): Promise<unknown>;
  press(page: Page): Locator;
  /**
   * The confirm button, which appears near the place of the first press, or an element that appears together
   * with it.
   */
  confirm(page: Page): Locator;
  /** The path of the request that must not be sent before the customer has read the confirmation. */
  path: string;
}

const by = (id: string) => (page: Page) => field(page, id);
const named = (name: string) => (page: Page) => button(page, name);

async function typeAmount(page: Page, route: string, params: object, amount: string) {
  await signIn(page, customer);
  await openScreen(page, route, params);
  await field(page, 'input-keyboard-0').waitFor();
  await typeOnKeypad(page, amount);
}

async function toWalletSwap(page: Page) {
  await signIn(page, customer, WALLET);
  await fillWalletSwap(page);
}

const steps: Step[] = [
  {
    name: 'swap',
    async open(page) {
      await signIn(page, customer);
      await openScreen(page, 'Swap', { currencyFrom: 'ARS', currencyTo: 'BTC' });
      await page.getByRole('textbox', { name: 'You give' }).filter({ visible: true }).last().fill('15000');
    },
    press: named('Preview swap'),
    confirm: named('Confirm swap'),
    path: TRANSACTIONS,
  },
  {
    name: 'purchase',
    open: (page) => typeAmount(page, 'BuyCryptoAmount', { gateway: 'balance', currency: 'BTC' }, '15000'),
    press: named('Continue'),
    confirm: by('btn-buy-crypto-confirm-continue'),
    path: TRANSACTIONS,
  },
  {
    name: 'sale',
    open: (page) => typeAmount(page, 'SellCryptoAmount', { crypto: 'BTC' }, '0.001'),
    press: named('Continue'),
    confirm: by('btn-buy-crypto-confirm-continue'),
    path: TRANSACTIONS,
  },
  {
    name: 'coins to an address',
    async open(page, { customer: find, world }) {
      const { address } = createAddress(find('mexico@zelto.test'), 'ETH', 'polygon', world);
      const to = { currency: 'ETH', network: 'polygon', address };
      await signIn(page, customer);
      await openScreen(page, 'SendCryptoAmount', to);
      await field(page, 'send-crypto-all-founds').click();
    },
    press: by('btn-send-crypto-amount'),
    confirm: by('btn-send-confirm'),
    path: TRANSACTIONS,
  },
  {
    name: 'withdrawal',
    open: (page) =>
      typeAmount(
        page,
        'CashOutAmount',
        { gateway: 'bank-transfer-cvu', bankAccount: 'julieta.acosta' },
        '20000',
      ),
    press: by('btn-cashout-amount-continue'),
    confirm: by('btn-cash-out-confirm-continue'),
    path: TRANSACTIONS,
  },
  {
    name: 'payment to a merchant',
    async open(page) {
      await signIn(page, customer);
      await openScreen(page, 'PayPaymentId');
      await field(page, 'input-payment-id').fill('LIBRERIA');
      await field(page, 'pay-currency').click();
      await field(page, 'balance-choice-BTC').click();
    },
    press: by('btn-pay-select-currency'),
    confirm: named('Pay'),
    path: TRANSACTIONS,
  },
  {
    name: 'deposit in DeFi',
    async open(page) {
      await signIn(page, 'defi@zelto.test', '/products/defi/opportunities/lido/steth');
      await field(page, 'investment_detail_defi_cashin_button').click();
      await field(page, 'input-defi-amount').fill('0.002');
    },
    press: by('btn-defi-continue'),
    confirm: by('btn-defi-confirm'),
    path: '/defi/api/v1/*',
  },
  {
    name: 'plastic card',
    open: (page) => signIn(page, 'cartao@zelto.test', '/products/card/form-address-physical-card'),
    press: named('Continue'),
    confirm: named('Request card'),
    path: '*/cards/physical/',
  },
  {
    name: 'order on the market',
    async open(page) {
      await signIn(page, 'trader@zelto.test', '/products/zeltotrade/operate/BTC_USDT/buy');
      await field(page, 'order-unit_price').fill('50000');
      await field(page, 'order-total_amount').fill('100');
    },
    press: by('place-order'),
    confirm: by('confirm-order'),
    path: '/v2/market/create_order/',
  },
  {
    name: 'tokens out of the wallet',
    async open(page) {
      await signIn(page, customer, WALLET);
      await button(page, 'Send').click();
      await field(page, 'send-ETH').click();
      await page.getByRole('searchbox').last().fill('ana.eth');
      await page.keyboard.press('Enter');
      await field(page, 'destination-result').click();
      await field(page, 'send-amount').fill('0.1');
    },
    press: by('continue-trx-button'),
    confirm: by('send-trx-button'),
    path: WALLET_SENDS,
  },
  {
    name: 'coins into the wallet',
    async open(page) {
      await signIn(page, customer, WALLET);
      await button(page, 'Deposit').click();
      await page.getByRole('button', { name: /^Transfer from/ }).click();
      await field(page, 'select-network-1').click();
      await field(page, 'receive-token-USDT').click();
      await field(page, 'receive-token-max').click();
    },
    press: by('continue-receive-token-button'),
    confirm: by('send-trx-button'),
    path: TRANSACTIONS,
  },
  {
    name: 'swap in the wallet',
    open: toWalletSwap,
    press: named('Preview swap'),
    confirm: named('Confirm swap'),
    path: '/orvane/accounts/1/v1/swap/order',
  },
  {
    name: "site's transaction below its message",
    async open(page) {
      const { account, ask } = await connectDapp(page, customer);
      ask('eth_sendTransaction', [{ from: account, to: account, value: '0x1' }]).catch(() => undefined);
      await field(page, 'dapp-amount').waitFor();
      ask('personal_sign', ['0x486f6c61', account]).catch(() => undefined);
      await field(page, 'message-to-sign').waitFor();
    },
    press: by('approve-pairing-button'),
    confirm: by('dapp-amount'),
    path: WALLET_SENDS,
  },
  {
    name: "site's transaction on another network",
    async open(page) {
      const { account, ask } = await connectDapp(page, customer);
      ask('eth_sendTransaction', [{ from: account, to: account, value: '0x1' }], 'eip155:137').catch(
        () => undefined,
      );
      await page.getByText('Change network').first().waitFor();
    },
    press: by('approve-pairing-button'),
    confirm: by('dapp-amount'),
    path: '/orvane/accounts/137/v1/signAndSend',
  },
];

for (const { name, open, press, confirm, path } of steps) {
  test(`a quick second press doesn't confirm anything: ${name}`, async ({ page, sandbox }) => {
    await page.clock.install();
    await open(page, sandbox);
    // Waits until the button can be pressed.
    await press(page).click({ trial: true });
    const place = await press(page).boundingBox();
    if (!place) throw new Error('Nothing to press');
    const [x, y] = [place.x + place.width / 2, place.y + place.height / 2];
    sandbox.clearRequests();

    // The clock is paused, because a busy machine would turn a double press into two separate ones.
    await page.clock.pauseAt(await page.evaluate(() => Date.now() + 5_000));
    await page.mouse.click(x, y);
    await expect(async () => {
      await page.clock.runFor(20);
      expect(await confirm(page).isVisible()).toBe(true);
    }).toPass({ intervals: [50] });
    for (const pause of [0, 100, 100, 100]) {
      await page.clock.runFor(pause);
      await page.mouse.click(x, y);
    }
    await page.clock.resume();
    await expect(confirm(page)).toBeVisible();
    expect(sandbox.requests(path, 'POST')).toEqual([]);
  });
}

test("a press at the moment when a site's request appears doesn't answer it, but the next one does", async ({
  page,
}) => {
  await page.clock.install();
  const { account, ask } = await connectDapp(page, customer);
  const approve = field(page, 'approve-pairing-button');
  const greet = (text: string) => ask('personal_sign', [`0x${Buffer.from(text).toString('hex')}`, account]);
  const first = greet('Hola');
  await approve.click({ trial: true });
  const place = await approve.boundingBox();
  if (!place) throw new Error('Nothing to press');
  await approve.click();
  await first;

  // Jumps 5 seconds ahead, so that the next press isn't ignored merely as the second half of a double press.
  await page.clock.pauseAt(await page.evaluate(() => Date.now() + 5_000));
  const second = greet('Otra vez');
  const message = field(page, 'message-to-sign');
  await expect(async () => {
    await page.clock.runFor(20);
    expect(await message.textContent({ timeout: 100 })).toBe('Otra vez');
  }).toPass({ intervals: [50] });
  await page.mouse.click(place.x + place.width / 2, place.y + place.height / 2);
  await page.clock.resume();
  await page.clock.runFor(2_000);
  await expect(message).toHaveText('Otra vez');
  await approve.click();
  expect(await second).toMatch(/^0x[\da-f]{130}$/);
});

test("a quick second press doesn't claim the reward of another mission", async ({ page, sandbox }) => {
  await page.clock.install();
  await signIn(page, customer);
  await openScreen(page, 'ZltHome');
  const claim = field(page, 'btn-claim-first_buy');
  await claim.click({ trial: true });
  const place = await claim.boundingBox();
  if (!place) throw new Error('Nothing to press');
  const [x, y] = [place.x + place.width / 2, place.y + place.height / 2];
  await page.clock.pauseAt(await page.evaluate(() => Date.now() + 5_000));
  await page.mouse.click(x, y);
  await expect(async () => {
    await page.clock.runFor(20);
    expect(await claim.isVisible()).toBe(false);
  }).toPass({ intervals: [50] });
  await page.mouse.click(x, y);
  await page.clock.resume();
  // Waits until the next reward can be claimed.
  await page
    .getByTestId(/^btn-claim-/)
    .first()
    .click({ trial: true });
  expect(sandbox.requests('/api/v3/account-rewards/*/claim/')).toHaveLength(1);
});
