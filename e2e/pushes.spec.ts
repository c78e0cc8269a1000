import type { Page } from '@playwright/test';
import type { Control } from '../sandbox/control.ts';
import { createAddress } from '../sandbox/world/addresses.ts';
import { expect, test } from './fixtures';
import { openScreen, signIn } from './signIn';
import { button, field, text, typeOnKeypad } from './steps.ts';

test('a login can be approved by push, and a tapped push is tracked with its link but without its token', async ({
  page,
  sandbox,
}) => {
  await page.goto('/');
  await page.getByTestId('btn-login').click();
  await page.getByTestId('input-email').last().fill('methods@zelto.test');
  await page.getByTestId('input-password').last().fill('Zelto1234');
  await page.getByRole('button', { name: 'Log in' }).last().click();
  await page.getByText(/push/i).first().click();
  await expect(page.getByText('Protect your account with a PIN')).toBeVisible();

  sandbox.clearRequests();
  const link = 'zelto://cryptodetail/BTC';
  sandbox.push('methods@zelto.test', { title: 'Bitcoin is moving', data: { token: '123456', link } });
  await page.getByText('Bitcoin is moving').click();
  const getPushEvents = () =>
    sandbox
      .requests('/analytics/track/')
      .map(({ body }) => JSON.stringify(body))
      .filter((event) => event.includes('push_notification'));
  await expect.poll(getPushEvents).toHaveLength(2);
  expect(getPushEvents().every((event) => event.includes(link) && !event.includes('123456'))).toBe(true);
});

const receiver = 'mexico@zelto.test';
const addressOf = (sandbox: Control) =>
  createAddress(sandbox.customer(receiver), 'ETH', 'polygon', sandbox.world).address ?? '';

async function toSend(page: Page, sandbox: Control) {
  await openScreen(page, 'SendCryptoConfirm', {
    address: addressOf(sandbox),
    network: 'polygon',
    currency: 'ETH',
    amount: '0.01',
  });
  await field(page, 'send-confirm-accept').click();
}

async function chooseReceiver(page: Page) {
  await field(page, 'input-tag-select-user').fill('brunacarvalho');
  await field(page, 'contact-brunacarvalho').click();
}

async function typeCode(page: Page, sandbox: Control, email: string) {
  await text(page, '+54 9 11').click();
  await expect.poll(() => sandbox.lastMessage(email, 'sms')?.code).toBeTruthy();
  await field(page, 'two-factor-screen-otp-input').fill(sandbox.lastMessage(email, 'sms')?.code ?? '');
  await button(page, 'Continue').click();
}

interface Interruption {
  flow: string;
  email: string;
  start: string;
  /** The steps before the push is tapped. */
  begin: (page: Page, sandbox: Control) => Promise<void>;
  link: string | ((sandbox: Control) => string);
  /** The steps after the push, until the payment is done. */
  goOn: (page: Page, sandbox: Control) => Promise<void>;
  /** The payment requests that reach the back end. */
  sent: Record<string, unknown>[];
}

const interruptions: Interruption[] = [
  {
    flow: 'a sale abroad sells the coin of its confirmation, whatever sale was looked at meanwhile',
    email: 'uruguay@zelto.test',
    start: '/operations/sell',
    begin: async (page) => {
      await field(page, 'balance-badge-logo-ETH').click();
      await typeOnKeypad(page, '0.05');
      await field(page, 'btn-cash-out-global-amount-continue').click();
      await field(page, 'bank-account-501').click();
      await field(page, 'btn-cash-out-global-confirm-continue').waitFor();
    },
    link: 'cryptodetail/BTC',
    goOn: async (page) => {
      await field(page, 'currency-action-SELL').click();
      await field(page, 'btn-mercadopago').waitFor();
      await page.goBack();
      await page.goBack();
      await expect(text(page, 'ETH 0,05')).toBeVisible();
      await field(page, 'btn-cash-out-global-confirm-continue').click();
      await text(page, 'Successful withdrawal!').waitFor();
    },
    sent: [{ txn_type: 'SELL', amount: 0.05, currency_pair: 'ETH_UYU' }],
  },
  {
    flow: 'money for a handle stays in its currency',
    email: 'argentina@zelto.test',
    start: '/zelto-tag',
    begin: async (page) => {
      await field(page, 'btn-send').click();
      await chooseReceiver(page);
      await field(page, 'balance-choice-ZQD').click();
      await field(page, 'btn-tag-select-currency').click();
      await typeOnKeypad(page, '5');
    },
    link: 'cryptodetail/BTC',
    goOn: async (page) => {
      await field(page, 'currency-action-TAG').click();
      await field(page, 'input-tag-select-user').waitFor();
      await page.goBack();
      await page.goBack();
      await field(page, 'btn-tag-input').click();
      await field(page, 'btn-tag-confirm-primary').click();
      await text(page, 'Successful transfer!').waitFor();
    },
    sent: [{ txn_type: 'SEND', amount: '5', currency: 'ZQD' }],
  },
  {
    flow: 'a sale that is begun for another coin has nothing typed',
    email: 'argentina@zelto.test',
    start: '/',
    begin: async (page) => {
      await openScreen(page, 'SellCryptoAmount', { crypto: 'BTC' });
      await typeOnKeypad(page, '0.01');
    },
    link: 'operations/sell',
    goOn: async (page) => {
      await field(page, 'balance-badge-logo-ETH').click();
      await typeOnKeypad(page, '0.02');
      await button(page, 'Continue').click();
      await button(page, 'Sell').click();
      await button(page, 'Back to Home').waitFor();
    },
    sent: [{ txn_type: 'SELL', amount: 0.02, currency_pair: 'ETH_ARS' }],
  },
  {
    flow: 'a second link to the same receiver asks again whether its amount was checked',
    email: 'argentina@zelto.test',
    start: '/',
    begin: toSend,
    link: (sandbox) => `send/crypto/${addressOf(sandbox)}/polygon/ETH/0.02`,
    goOn: async (page) => {
      await expect(field(page, 'btn-send-confirm')).toBeDisabled();
      await field(page, 'send-confirm-accept').click();
      await field(page, 'btn-send-confirm').click();
      await text(page, 'Transfer in process').waitFor();
    },
    sent: [{ txn_type: 'SEND', amount: '0.02', currency: 'ETH' }],
  },
  {
    flow: 'a movement that waits for its code leaves the next one its own',
    email: 'sms@zelto.test',
    start: '/',
    begin: async (page, sandbox) => {
      await toSend(page, sandbox);
      await field(page, 'btn-send-confirm').click();
      await text(page, '+54 9 11').waitFor();
    },
    link: 'zelto-tag',
    goOn: async (page, sandbox) => {
      await field(page, 'btn-send').click();
      await chooseReceiver(page);
      await field(page, 'balance-choice-ZQD').click();
      await field(page, 'btn-tag-select-currency').click();
      await typeOnKeypad(page, '5');
      await field(page, 'btn-tag-input').click();
      await field(page, 'btn-tag-confirm-primary').click();
      await typeCode(page, sandbox, 'sms@zelto.test');
      await text(page, 'Successful transfer!').waitFor();
    },
    sent: [{ txn_type: 'SEND', amount: '5', currency: 'ZQD' }],
  },
];

async function tapPush(page: Page, sandbox: Control, email: string, link: string) {
  const title = `News: ${link}`;
  sandbox.push(email, { title, data: { link: `zelto://${link}` } });
  await page.getByText(title).click();
}

for (const { flow, email, start, begin, link, goOn, sent } of interruptions) {
  test(`when a push interrupts the flow, ${flow}`, async ({ page, sandbox }) => {
    await signIn(page, email, start);
    await begin(page, sandbox);
    await tapPush(page, sandbox, email, typeof link === 'string' ? link : link(sandbox));
    await goOn(page, sandbox);
    const movements = sandbox.requests('/api/v3/transactions/', 'POST');
    expect(movements.map(({ body }) => body)).toEqual(sent.map((body) => expect.objectContaining(body)));
  });
}

test('a push that switches the order form from buying to selling clears the typed amount', async ({
  page,
  sandbox,
}) => {
  const email = 'trader@zelto.test';
  const operate = 'products/zeltotrade/operate/BTC_USDT';
  await signIn(page, email, `/${operate}/buy`);
  await field(page, 'order-total_amount').fill('500');
  await tapPush(page, sandbox, email, `${operate}/sell`);
  await expect(field(page, 'order-side').getByRole('radio', { name: 'Sell' })).toBeChecked();
  await expect(field(page, 'order-total_amount')).toHaveValue('');
});

test("an amount typed for a transfer out of the market isn't kept for a transfer into it", async ({
  page,
}) => {
  await signIn(page, 'trader@zelto.test');
  await openScreen(page, 'ZeltoTradeTransfer');
  await field(page, 'btn-transfer-switch').click();
  await field(page, 'transfer-currency').click();
  await field(page, 'balance-choice-USDT').click();
  await field(page, 'change-currency-button').click();
  await field(page, 'transfer-amount').fill('50');
  await openScreen(page, 'ZeltoTradeCurrencyResume', { pair_code: 'BTC_USDT', order_type: 'buy' });
  await field(page, 'order-unit_price').fill('50000');
  await field(page, 'order-total_amount').fill('9000000');
  await field(page, 'order-transfer').click();
  await expect(field(page, 'transfer-amount')).toHaveValue('');
});
