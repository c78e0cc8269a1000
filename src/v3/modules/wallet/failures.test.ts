import { testSandbox } from '@/api/testing/testSandbox';
import { isShown, joinTexts, press, submit, type, waitForText } from '@/testing/customer';
import { testRequests, testScreens } from '@/testing/failures';
import { alerts, pressBackKey } from '@/testing/phone';
import { openWallet } from './testing/openWallet';

const sandbox = testSandbox();
const EMAIL = 'argentina@zelto.test';
const open = () => openWallet(sandbox);

async function fillPurchase() {
  await press('Deposit');
  await press(/^Buy crypto/);
  await type('cash-in-fiat-amount', '50000');
  await press('cash-in-fiat-continue');
}

async function fillSwap(token: string) {
  await press('Swap');
  await press('swap-from');
  await press(`swap-token-${token}`);
  await press('swap-select');
  await press('swap-to');
  await press('swap-token-UNI');
  await press('swap-select');
  await type('swap-amount', '0,5');
}

testRequests(sandbox, [
  {
    name: 'new wallet',
    open: () => openWallet(sandbox, { email: 'uruguay@zelto.test' }),
    fill: () => press('I accept the'),
    send: () => press('orvane-create-account'),
    request: 'POST /orvane/accounts/1/v1/createAccount',
    result: /^Total balance/,
  },
]);

test('new wallet: is shown even if its creation seems to be refused', async () => {
  await openWallet(sandbox, { email: 'uruguay@zelto.test' });
  await press('I accept the');
  sandbox.control.fault('/orvane/accounts/1/v1/createAccount', { processed: true, status: 401 });
  expect(joinTexts(await press('orvane-create-account'))).toContain('Total balance');
});

test('new wallet: is offered once a retry has found that there is none', async () => {
  sandbox.control.fault('/orvane/accounts/1/v1/accounts', { status: 400 });
  await openWallet(sandbox, { email: 'uruguay@zelto.test' });
  await press('reconnect-button');
  expect(isShown('orvane-create-account')).toBe(true);
});

// Their failures have pages of their own, or leave it open whether money has moved.
const payments = [
  {
    what: 'purchase',
    async fill() {
      await fillPurchase();
      sandbox.control.customer(EMAIL).factors = sandbox.control.customer('sms@zelto.test').factors;
      await press('confirm-cash-in-orvane');
      await press(/-1234$/);
      await type('two-factor-screen-otp-input', sandbox.control.lastMessage(EMAIL, 'sms')?.code ?? '');
    },
    send: () => press('Continue'),
    path: '/main/api/v3/transactions/',
    result: 'success-go-back-button',
    afterLoss: /^Total balance/,
  },
  {
    what: 'permission to swap a token',
    async fill() {
      await fillSwap('LINK');
      await press('Allow use of LINK');
    },
    send: () => press('allowance-continue'),
    path: '/orvane/accounts/1/v1/signAndSend',
    result: 'Preview swap',
    afterLoss: 'Preview swap',
  },
  {
    what: 'conversion of a coin before its swap',
    async fill() {
      await fillSwap('ETH');
      await press('Preview swap');
    },
    async send() {
      await press('Review swap');
      return press('native-swap-confirm');
    },
    path: '/orvane/accounts/1/v1/swap/classic',
    result: 'allowance-continue',
    afterLoss: /^Total balance/,
  },
];

test.each(payments)(
  '$what: can be sent again from the same form after a refusal',
  async ({ fill, send, path, result }) => {
    await open();
    await fill();
    sandbox.control.fault(path, { method: 'POST', status: 400, body: { detail: 'Not today' } });
    expect(joinTexts([...(await send()), ...alerts])).toMatch(/Nothing was sent|Not today/);
    if (isShown('error-go-back-button')) await pressBackKey();
    await send();
    sandbox.control.advance({ minutes: 1 });
    await waitForText(result);
  },
);

test.each(payments)(
  '$what: after a lost response, leads to no form that could send it twice',
  async ({ fill, send, path, afterLoss }) => {
    await open();
    await fill();
    sandbox.control.fault(path, { method: 'POST', processed: true, loss: 'drop' });
    expect(joinTexts([...(await send()), ...alerts])).toContain('It may have gone through');
    sandbox.control.advance({ minutes: 1 });
    if (isShown('error-go-back-button')) await pressBackKey();
    await waitForText(afterLoss);
    expect(sandbox.control.requests(path, 'POST')).toHaveLength(1);
  },
);

/** Texts of the screens on the way to a form. */
const ON_THE_WAY =
  /^(?:Choose |Select(?: the token|$)|Enter an amount$|Your tokens$|Zelto Wallet$|Send funds from Orvane to Zelto wallet$)/;

testScreens(sandbox, [
  { name: 'home screen', open },
  { name: 'NFTs', open, fill: () => press('NFTs') },
  { name: 'applications', open, fill: () => press('go-to-see-all-dapps') },
  {
    name: 'transfer',
    open,
    async fill() {
      await press('Send');
      await press('send-ETH');
      await type('destination', 'ana.eth');
      await submit('destination');
      await press('destination-result');
      await type('send-amount', '0,1');
    },
    extras: ON_THE_WAY,
  },
  {
    name: 'transfer from the exchange',
    open,
    async fill() {
      await press('Deposit');
      await press('Transfer from Zelto wallet');
      await press('select-network-1');
      await press('receive-token-ETH');
    },
    // Also what the balance and the fee are worth in pesos.
    extras: new RegExp(`${ON_THE_WAY.source}|^Balance: |ARS$`),
  },
  { name: 'purchase', open, fill: fillPurchase, extras: ON_THE_WAY },
  { name: 'swap', open, fill: () => fillSwap('LINK'), extras: ON_THE_WAY },
]);
