import { fireEvent, screen } from '@testing-library/react-native';
import { Decimal } from 'decimal.js';
import { DeviceEventEmitter } from 'react-native';
import { testSandbox } from '@/api/testing/testSandbox';
import { testCamera } from '@/components/capture/testCamera';
import {
  canPress,
  getScreenName,
  getValue,
  parseAmount,
  press,
  readTexts,
  type,
  typeOnKeypad,
  waitForText,
} from '@/testing/customer';
import { alerts, sleep, update } from '@/testing/phone';
import { renderRoute } from '@/testing/renderRoute';
import { getUnreadableAccounts } from '../../../../sandbox/services/vorrel/balances';
import { readInvoice, writeInvoice } from '../../../../sandbox/world/lightning';

jest.mock('@/platform/camera', () => require('@/components/capture/testCamera'));

const sandbox = testSandbox();
const sender = 'argentina@zelto.test';
const receiver = 'mexico@zelto.test';
const TRANSACTIONS = '/api/v3/transactions/';
const getSentPayments = () => sandbox.getSent(TRANSACTIONS);
const getBalance = (email: string, currency: string) => sandbox.getBalance(email, currency).toFixed();

/** Presses a button that first has the text of a field checked, and changes this text during the check. */
async function pressAndCorrect(button: string, checkPath: string, field: string, text: string) {
  const check = sandbox.control.hold(checkPath);
  const pressing = press(button);
  await check.arrived;
  await fireEvent.changeText(screen.getByTestId(field), text);
  check.release();
  return pressing;
}

beforeEach(() => sandbox.signIn(sender));

test('if the exchange could not read the balances, shows none as 0 and offers to load them again', async () => {
  const { customer, world } = sandbox.control;
  const unreadable = getUnreadableAccounts(customer(sender), world).add('qz_wallet');
  const details = await renderRoute({ name: 'CryptoDetail', params: { currency: 'ETH' } });
  expect(getValue(details, 'My balance')).toBe('-');
  const choice = await renderRoute({ name: 'SendCryptoSelectCrypto' });
  expect(choice).toContain("We couldn't load this information");
  unreadable.clear();
  expect(await press('Try again')).toContain('Ethereum');
});

test('sends the whole balance with its memo over the network that was chosen last', async () => {
  const { address, memo } = sandbox.getAddress(receiver, 'USDC', 'stellar');
  sandbox.control.receive(sender, '25', 'USDC');
  await renderRoute({ name: 'SendCrypto', params: { currency: 'USDC' } });
  await press('btn-Ethereum');
  await type('input-send-address', address);
  expect(await press('btn-send-address-continue')).toContain('Address not supported');
  await press('btn-select-network');
  expect(await press('btn-Stellar')).not.toContain(address);
  await type('input-send-address', ` ${address} `);
  expect(await press('btn-send-address-continue')).toContain('What is MEMO for?');
  await type('input-send-memo', memo);
  sandbox.control.failNext('/api/v4/address/verify/', 503);
  expect(await press('btn-send-address-continue')).toContain('An error occurred, please try again');
  await press('btn-send-address-continue');
  await press('send-crypto-all-founds');
  const confirmation = await press('btn-send-crypto-amount');
  expect(confirmation).toEqual(expect.arrayContaining([address, memo, 'Stellar', '24,99 USDC', '25 USDC']));
  expect(canPress('btn-send-confirm')).toBe(false);
  await press('send-confirm-accept');
  expect(await press('btn-send-confirm')).toEqual(
    expect.arrayContaining(['Transfer in process', '24,99 USDC']),
  );
  expect(getBalance(sender, 'USDC')).toBe('0');
  sandbox.control.advance({ minutes: 2 });
  expect(getBalance(receiver, 'USDC')).toBe('24.99');
});

test('goes on with the address and the memo in the fields, not with those that were replaced during a check', async () => {
  const { address, memo } = sandbox.getAddress(receiver, 'USDC', 'stellar');
  const old = sandbox.getAddress('brasil@zelto.test', 'USDC', 'stellar');
  sandbox.control.receive(sender, '50', 'USDC');
  await renderRoute({ name: 'SendCryptoAddress', params: { currency: 'USDC' } });
  await press('btn-Stellar');
  await type('input-send-address', old.address);
  await type('input-send-memo', old.memo);
  for (const [field, text] of [
    ['input-send-address', address],
    ['input-send-memo', memo],
  ] as const) {
    await pressAndCorrect('btn-send-address-continue', '/api/v4/address/verify/', field, text);
    expect(getScreenName()).toBe('SendCryptoAddress');
  }
  await press('btn-send-address-continue');
  // The typed pesos decide how many coins are sent.
  await press('crypto-input-toggle-amounts');
  await typeOnKeypad('20000');
  const confirmation = await press('btn-send-crypto-amount');
  expect(confirmation).toEqual(expect.arrayContaining([address, memo, '≈ 19.999,99 ARS']));
  await press('send-confirm-accept');
  await press('btn-send-confirm');
  const amount = getValue(confirmation, 'USDC to send').replace(',', '.').replace(' USDC', '');
  expect(getSentPayments()).toMatchObject([{ address_to: address, amount }]);
});

test('fills in the first address that the camera reads, even if it reads another one while it closes', async () => {
  const { address } = sandbox.getAddress(receiver, 'BTC', 'bitcoin');
  const { address: otherAddress } = sandbox.getAddress('brasil@zelto.test', 'BTC', 'bitcoin');
  await renderRoute({ name: 'SendCryptoAddress', params: { currency: 'BTC' } });
  await press('btn-Bitcoin');
  await press('QR');
  await waitForText('camera');
  await update(async () => testCamera.props?.onStatus('READY'));
  for (const data of [`bitcoin:${address}?amount=0.5\n`, otherAddress])
    await update(async () => testCamera.props?.onBarcode?.({ type: 'QR', data }));
  expect(screen.getByTestId('input-send-address')).toHaveProp('value', address);
});

test.each([
  [
    'is in process',
    'HOLD',
    [
      'Transfer in process',
      expect.stringContaining('no need to repeat'),
      'Back to Home',
      'Make another transfer',
    ],
  ],
  [
    'has failed',
    'CAN',
    [
      "We couldn't process your transfer",
      "Don't worry, you can try again",
      '0,01 ETH',
      expect.stringMatching(/^= [\d.,]+ ARS$/),
      'Retry',
      'Back to Home',
    ],
  ],
] as const)('says that a transfer %s', async (_what, status, texts) => {
  const { address } = sandbox.getAddress(receiver, 'ETH', 'ethereum');
  const params = { currency: 'ETH', network: 'ethereum', address, amount: '0.01' };
  await renderRoute({ name: 'SendCryptoConfirm', params });
  await press('send-confirm-accept');
  sandbox.control.endNext(sender, status);
  expect(await press('btn-send-confirm')).toEqual(texts);
});

test('a link whose amount is no number shows an error', async () => {
  const { address } = sandbox.getAddress(receiver, 'ETH', 'ethereum');
  const params = { currency: 'ETH', network: 'ethereum', address, amount: 'abc' };
  expect(await renderRoute({ name: 'SendCryptoConfirm', params })).toContain(
    'An unexpected error has occurred',
  );
});

describe('a Lightning invoice', () => {
  const createInvoice = (amount?: string) => {
    const now = sandbox.control.world.clock.now();
    const invoice = {
      description: 'Dos cafés',
      expiresAt: now + 600_000,
      amount: amount ? new Decimal(amount) : undefined,
    };
    return writeInvoice(invoice, now, '0'.repeat(64));
  };

  test('without an amount is paid with the typed satoshis', async () => {
    const invoice = createInvoice();
    await renderRoute({ name: 'SendCryptoAddress', params: { currency: 'BTC' } });
    await press('btn-Lightning Network');
    await type('input-send-address', `lightning:${invoice}`);
    await press('btn-send-address-continue');
    await press('sats');
    await type('input-create-invoice-ln', '12000');
    await type('create-invoice-reason', 'Desayuno');
    const confirmation = await press('btn-create-invoice-continue');
    expect(confirmation).toEqual(expect.arrayContaining(['0,00012 BTC', 'Desayuno']));
    expect(getValue(confirmation, 'Message from the recipient')).toBe('Dos cafés');
    await press('send-confirm-accept');
    await press('btn-send-confirm');
    expect(getSentPayments()).toMatchObject([
      { address_to: invoice, amount: '0.00012000', gateway_data: { ln_invoice_desc: 'Desayuno' } },
    ]);
  });

  test('is paid with its own amount in whole satoshis, at the value shown before, even if a link names another', async () => {
    const params = {
      currency: 'BTC',
      network: 'lightning',
      address: createInvoice('0.000099991'),
      amount: '0.01',
    };
    const worth = getValue(await renderRoute({ name: 'SendCryptoConfirm', params }), '0,0001 BTC');
    await press('send-confirm-accept');
    const result = await press('btn-send-confirm');
    expect(parseAmount(getValue(result, '0,0001 BTC'))).toBe(parseAmount(worth));
    expect(getSentPayments()).toMatchObject([{ amount: '0.0001' }]);
  });

  test('for more than the balance leads to no confirmation', async () => {
    await renderRoute({ name: 'SendCryptoAddress', params: { currency: 'BTC' } });
    await press('btn-Lightning Network');
    await type('input-send-address', createInvoice('5'));
    expect(await press('btn-send-address-continue')).toContain("You don't have enough balance");
  });
});

test.each(['TagUserSelection', 'UmaCompleteTag', 'Pay'] as const)(
  '%s asks for a missing identity check before the customer has typed or scanned anything',
  async (name) => {
    await sandbox.signIn('new@zelto.test');
    expect(await renderRoute({ name })).toContain('Activate your account');
  },
);

test('finds the payment handle that was typed last, and sends the whole balance there with a message', async () => {
  await renderRoute({ name: 'TagUserSelection' });
  sandbox.control.failNext('/api/v3/contacts/search/', 503);
  await type('input-tag-select-user', 'brunacarvalho');
  await press('Try again');
  const brunasName = /^Bruna Carvalho/;
  expect(await waitForText('contact-brunacarvalho')).toContainEqual(expect.stringMatching(brunasName));
  const search = sandbox.control.hold('/api/v3/contacts/search/');
  const searching = type('input-tag-select-user', ' MarisolOrtega');
  await search.arrived;
  expect(screen.queryByText(brunasName)).toBeNull();
  expect(screen.queryByText("This Zelto Tag doesn't exist yet")).toBeNull();
  search.release();
  await searching;
  await press('contact-marisolortega');
  await press('balance-choice-ETH');
  await press('btn-tag-select-currency');
  expect(await typeOnKeypad('9')).toContainEqual(
    expect.stringMatching(/^The maximum amount to send ETH is 3,/),
  );
  await press('btn-tag-input-press-send-all');
  await press('tag-reason');
  await type('input-tag-reason', 'Alquiler');
  await press('btn-tag-input-reason-modal');
  const amount = getBalance(sender, 'ETH');
  const confirmation = await press('btn-tag-input');
  expect(confirmation).toEqual(
    expect.arrayContaining([
      'Marisol Ortega',
      'marisolortega',
      `${amount.replace('.', ',')} ETH`,
      'Alquiler',
    ]),
  );
  await press('btn-tag-confirm-primary');
  expect(getBalance(sender, 'ETH')).toBe('0');
  expect(sandbox.getLastTransaction(receiver)).toMatchObject({
    crypto_amount: amount,
    extra_data: { reason: 'Alquiler' },
  });
});

test('shows the frequent contacts again once the keyboard is hidden, even if the field keeps the focus', async () => {
  const contacts = await renderRoute({ name: 'TagUserSelection' });
  expect(contacts).toContain('brunacarvalho');
  await fireEvent(screen.getByTestId('input-tag-select-user'), 'focus');
  expect(await readTexts()).not.toContain('brunacarvalho');
  await update(async () => DeviceEventEmitter.emit('keyboardDidHide'));
  expect(await readTexts()).toEqual(contacts);
});

test("only the screen tells that the frequent contacts can't be loaded", async () => {
  sandbox.control.failNext('*/frequent*', 500);
  expect(await renderRoute({ name: 'TagUserSelection' })).toContain('Try again');
  expect(alerts).toEqual([]);
});

test('pays the corrected UMA address from the chosen balance after the price has expired and a payment was refused', async () => {
  await renderRoute({ name: 'Uma' });
  await fireEvent(screen.getByTestId('input-uma-tag'), 'blur');
  await waitForText('This tag is not validated by UMA');
  await type('input-uma-tag', '$ana@wallet.example');
  const corrected = '$julia@wallet.example';
  await pressAndCorrect('btn-uma-complete-tag-continue', '/api/v4/uma/handle/*', 'input-uma-tag', corrected);
  await press(/^What will you pay with/);
  const balance = getBalance(sender, 'ETH').replace('.', ',');
  expect(getValue(await press('select-currency-ETH'), 'Available balance')).toBe(`${balance} ETH`);
  expect(await type('input-uma-amount', '100000')).toContain('The maximum amount to send is 5.000 USDC');
  await type('input-uma-amount', '12,5');
  await press('btn-uma-complete-amount-continue');
  sandbox.control.advance({ minutes: 1 });
  await press('btn-confirm-uma-txn');
  expect(getScreenName()).toBe('UmaConfirmTxn');
  await press('Back');
  await press('btn-uma-complete-amount-continue');
  // This back end can refuse a payment in the body of a response with status 200.
  const refusal = { status: 'error', detail: 'Not today' };
  sandbox.control.failNext('/api/v4/uma/pay/*-*', 200, refusal, { method: 'POST' });
  await press('btn-confirm-uma-txn');
  expect(alerts.at(-1)).toBe('Not today');
  await press('Back');
  const before = getBalance(sender, 'ETH');
  const confirmation = await press('btn-uma-complete-amount-continue');
  expect(confirmation).toEqual(expect.arrayContaining([corrected, '12,5 USDC']));
  await press('btn-confirm-uma-txn');
  expect(getScreenName()).toBe('UmaResultTxn');
  const paid = new Decimal(before).minus(getBalance(sender, 'ETH')).toFixed();
  expect(getValue(confirmation, "You'll pay")).toBe(`${paid.replace('.', ',')} ETH`);
});

test('shows the address of the chosen network only, and says that it has changed', async () => {
  await renderRoute({ name: 'Receive', params: { currency: 'USDC' } });
  const { address } = sandbox.getAddress(sender, 'USDC', 'polygon');
  expect(await press('btn-Polygon')).toEqual(expect.arrayContaining([address, 'You changed network']));
  await press('Got it');
  await press('btn-select-network');
  const request = sandbox.control.hold('/api/v4/address/currency-addresses/USDC/');
  const switching = press('btn-Stellar');
  await request.arrived;
  expect(screen.queryByText(address)).toBeNull();
  request.release();
  const stellar = sandbox.getAddress(sender, 'USDC', 'stellar');
  expect(await switching).toEqual(
    expect.arrayContaining([stellar.address, stellar.memo, 'You changed network']),
  );
});

test('names the coin to receive even if its networks cannot be loaded', async () => {
  sandbox.control.fault('*/currency-networks/*', { status: 503, times: 'always' });
  expect(await renderRoute({ name: 'ReceiveCrypto', params: { currency: 'ETH' } })).toContain('Receive ETH');
});

test('creates an invoice for the typed satoshis, which expires while the phone sleeps', async () => {
  await renderRoute({ name: 'ReceiveCrypto', params: { currency: 'BTC', network: 'lightning' } });
  await press('Create invoice');
  await press('sats');
  await type('input-create-invoice-ln', '12000');
  await type('create-invoice-reason', 'Dos cafés');
  const texts = await press('btn-create-invoice-continue');
  expect(texts).toEqual(expect.arrayContaining(['0,00012 BTC', 'Dos cafés']));
  const invoice = readInvoice(texts.find((text) => text.startsWith('lnbc')) ?? '');
  expect(invoice).toMatchObject({ amount: new Decimal('0.00012'), description: 'Dos cafés' });
  sleep(3_600_000);
  await waitForText('The invoice has expired');
});

test.each([
  ['Polygon', 'network polygon RECEIVE'],
  ['USDC', 'currency USDC RECEIVE'],
] as const)('shows no address while %s is closed for deposits', async (name, offer) => {
  sandbox.control.flip(offer, 'off');
  const { address } = sandbox.getAddress(sender, 'USDC', 'polygon');
  const texts = await renderRoute({
    name: 'ReceiveCrypto',
    params: { currency: 'USDC', network: 'polygon' },
  });
  expect(texts).toContainEqual(expect.stringContaining(`${name} isn't taking deposits right now.`));
  expect(texts).not.toContain(address);
});
