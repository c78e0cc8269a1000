import { calculateAmountToSend, describeQuote, type UmaPay, validateAmount } from './umaModel';

const usdc = { code: 'USDC', rate: 0.00002, min_amount: 1, max_amount: 500 };

test.each([
  ['100', usdc, { bitcoin: '50000000', sendCurrency: '1000' }, '100'],
  ['100', usdc, { bitcoin: '50000000', sendCurrency: '1' }, '100000'],
  ['100', usdc, { bitcoin: undefined, sendCurrency: '1' }, undefined],
  ['100', usdc, { bitcoin: '50000000', sendCurrency: undefined }, undefined],
  ['100', undefined, { bitcoin: '50000000', sendCurrency: '1' }, undefined],
])('converts %s units, or returns undefined if a price is missing', (amount, currency, prices, cost) => {
  expect(calculateAmountToSend(amount, currency, prices)).toBe(cost);
});

const wish = { amount: '100', currency: usdc, estimate: '100', balance: '100', bitcoinInUsd: '50000' };

test.each([
  ['the whole balance', {}, 'Success'],
  ['no amount', { amount: '' }, 'Default'],
  ['exactly the minimum', { amount: '1' }, 'Success'],
  ['below the minimum', { amount: '0.99' }, 'min_amount'],
  ['worth less than a cent', { amount: '0.009' }, 'min_amount_usd'],
  ['exactly the maximum', { amount: '500' }, 'Success'],
  ['above the maximum', { amount: '500.01' }, 'max_amount'],
  ['more than the balance', { estimate: '100.00000001' }, 'insufficient_balance'],
  ['an amount without a price', { estimate: undefined }, 'Default'],
  ['an amount before the balance is known', { balance: undefined }, 'Default'],
])('validates the amount: %s', (_, change, verdict) => {
  const found = validateAmount({ ...wish, ...change });
  expect(found.type === 'Error' ? found.errorKey.replace(/^.*_error_/, '') : found.type).toBe(verdict);
});

const pay: UmaPay = {
  uuid: '1',
  handle: '$julia@wallet.example',
  currencies: [{ ...usdc, rate: 4 }],
  from_amount: '0.002',
  from_currency: 'BTC',
  to_amount: '100',
  to_currency: 'USDC',
  external_fee: '2',
  expires_at: '',
};

test('describes the price and the fee of a quote, or leaves them undefined if unknown', () => {
  expect(describeQuote(pay)).toEqual({ price: '0.00002', percentage: '0.5', fee: '0.5' });
  const unknown = { price: undefined, percentage: undefined, fee: undefined };
  expect(describeQuote({ ...pay, to_amount: '', currencies: [] })).toEqual(unknown);
});
