import type { CurrencyInfo } from '@/store/slices/currencies';
import { isBalanceEnough, isWithinLimits, sortPayBalances } from './payModel';

const rate = (ticker: string, price: string) => ({
  ticker,
  buy_rate: price,
  sell_rate: price,
  variation: '0',
});
const valuation = {
  currency: 'ZQD',
  rates: [rate('BTC_ZQD', '200'), rate('ARS_ZQD', '0.01'), rate('ETH_ZQD', '50')],
};
const currencies = [
  { ticker: 'BTC', type: 'CRYPTO', categories: [] },
  { ticker: 'ZQD', type: 'CRYPTO', categories: ['Stablecoin'] },
  { ticker: 'ARS', type: 'FIAT', categories: [] },
] as unknown as CurrencyInfo[];
const balances = sortPayBalances({
  balances: [
    { currency: 'ETH', amount: '0.000000004' },
    { currency: 'ARS', amount: '5000' },
    { currency: 'BTC', amount: '0.5' },
    { currency: 'ZQD', amount: '20' },
  ],
  currencies,
  valuation,
});

test('offers stablecoins first, then other coins, then fiat money, and empty balances last', () => {
  expect(balances.map(({ currency, worth }) => `${currency} ${worth}`)).toEqual([
    'ZQD 20',
    'BTC 100',
    'ARS 50',
    'ETH 0.0000002',
  ]);
});

test.each([
  { amount: 9999, currency: 'ARS', isEnough: true },
  { amount: 10_000, currency: 'ARS', isEnough: false },
  { amount: 99, currency: 'ZQD', isEnough: true },
  // Without a price the payment isn't refused.
  { amount: 101, currency: 'UYU', isEnough: true },
])('$amount $currency can be paid: $isEnough', ({ amount, currency, isEnough }) =>
  expect(isBalanceEnough(amount, currency, balances, valuation)).toBe(isEnough),
);

test('treats a coin without a price as enough, and leaves its worth undefined', () => {
  const unpriced = sortPayBalances({
    balances: [{ currency: 'BTC', amount: '0.5' }],
    currencies,
    valuation: { ...valuation, rates: [] },
  });
  expect(unpriced).toEqual([{ currency: 'BTC', amount: '0.5', worth: undefined }]);
  expect(isBalanceEnough(10_000, 'ARS', unpriced, valuation)).toBe(true);
});

test.each([
  ['99', 100, 50_000, false],
  ['100', 100, 50_000, true],
  ['50000', 100, 50_000, true],
  ['50000.01', 100, 50_000, false],
  ['50000.01', 100, -1, true],
  ['1', -1, 50_000, true],
])('an amount of %s with limits %d to %d is allowed: %s', (amount, min_amount, max_amount, isAllowed) => {
  const none = { daily_amount: -1, monthly_amount: -1, annual_amount: -1 };
  expect(isWithinLimits(amount, { min_amount, max_amount, ...none })).toBe(isAllowed);
});
