import type { CurrencyNetwork } from '@/money/addresses/networks';
import {
  buildSendRequest,
  createOrder,
  extractAddress,
  getDefaultNetworkCode,
  getInvoiceAmount,
  getScreenAfterAddress,
  isSendableAmount,
} from './sendModel';

const network = (code: string, more: Partial<CurrencyNetwork> = {}, use_memo = false): CurrencyNetwork => ({
  currency: 'USDC',
  fee: '0.1',
  min_amount: null,
  max_amount: null,
  native_network: false,
  network_standard: code,
  send: true,
  receive: true,
  is_partial_disabled_send: false,
  network: { code, name: code.toUpperCase(), use_memo },
  ...more,
});

test('sends exactly the confirmed order, with a cleaned memo', () => {
  const copied = ' 123\u200B ';
  const asked = { currency: 'USDC', address: 'GAB', amount: '0.20000000', memo: copied, ln_invoice_desc: '' };
  const order = createOrder(asked, network('stellar', {}, true));
  expect(order).toMatchObject({ total: '0.3', memo: '123', network: { name: 'STELLAR' } });
  expect(order && buildSendRequest(order, '111111')).toEqual({
    address_to: 'GAB',
    currency: 'USDC',
    amount: '0.20000000',
    gateway: 'crypto',
    txn_type: 'SEND',
    gateway_data: { network: 'stellar', memo_id: '123' },
    otp_code: '111111',
    network_fee: '0.1',
  });
});

test('only positive amounts without too many decimals can be sent', () => {
  const amounts = ['1.50', '0.00000001', '0', '0.000000001', '-1', 'x', ''];
  expect(amounts.filter((amount) => isSendableAmount(amount, 8))).toEqual(['1.50', '0.00000001']);
});

test('leaves out the memo on a network without one, and creates no order for an invalid amount', () => {
  const asked = { currency: 'USDC', address: '0xab', amount: '1e-8', memo: '123' };
  const order = createOrder(asked, network('polygon'));
  expect(order && buildSendRequest(order)).toMatchObject({
    amount: '0.00000001',
    gateway_data: { network: 'polygon' },
  });
  expect(order?.memo).toBe('');
  for (const amount of ['abc', '-1', 'Infinity']) {
    expect(createOrder({ ...asked, amount }, network('polygon'))).toBeUndefined();
  }
});

test.each([
  ['BITCOIN:BC1Q?amount=0.5&lightning=LNBC1', 'BTC', 'bitcoin', 'BC1Q'],
  ['BITCOIN:BC1Q?amount=0.5&lightning=LNBC1', 'BTC', 'lightning', 'LNBC1'],
  ['bitcoin:?lightning=lnbc1&amount=0.5', 'BTC', 'lightning', 'lnbc1'],
  ['lightning:LNURL1', 'BTC', 'lightning', 'LNURL1'],
  ['litecoin:ltc1q?amount=13', 'LTC', 'litecoin', 'ltc1q'],
  ['bitcoin:3P14', 'LTC', 'litecoin', 'bitcoin:3P14'],
  ['ethereum:0xab@1', 'ETH', 'ethereum', 'ethereum:0xab@1'],
])('from %s, for %s on %s, reads the address %s', (text, currency, code, address) =>
  expect(extractAddress(text, currency, code)).toBe(address),
);

test('preselects the native network of the coin, and no other one if nothing can be sent over it', () => {
  const closed = network('closed', { send: false });
  const native = network('ethereum', { native_network: true, send: false });
  expect(getDefaultNetworkCode([closed, network('tron'), native])).toBe('ethereum');
  expect(getDefaultNetworkCode([closed, network('tron')])).toBe('tron');
});

test.each([
  { amount: '0.001', balance: '0.0011', code: 'lightning', screen: 'SendCryptoErrorInvoice' },
  { amount: 0.001, balance: '0.00111', code: 'lightning', screen: 'SendCryptoConfirm' },
  { amount: null, balance: '1', code: 'lightning', screen: 'SendAmountLN' },
  { amount: 0, balance: '1', code: 'bitcoin', screen: 'SendCryptoAmount' },
])('an invoice for $amount with a balance of $balance opens $screen', ({ amount, balance, code, screen }) => {
  const record = network(code, { fee: '0.0001' });
  expect(getScreenAfterAddress({ invoice_data: { amount } }, record, balance)).toBe(screen);
});

test.each([
  ['0.300000001', '0.30000001'],
  [0.1 + 0.2, '0.3'],
])('an invoice for %s BTC costs %s BTC', (amount, cost) =>
  expect(getInvoiceAmount({ invoice_data: { amount } })).toBe(cost),
);
