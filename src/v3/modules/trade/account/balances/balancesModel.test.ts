import type { TradeBalance } from '@/store/slices/zeltoTrade';
import { calculateTotals, getVisibleBalances, mergeBalanceUpdate } from './balancesModel';

const balance = (
  code: string,
  available: number,
  locked: number,
  worth?: [number, number],
): TradeBalance => ({
  currency_code: code,
  available_amount: available,
  locked_amount: locked,
  conversions: worth ? [{ currency_code: 'USD', available_amount: worth[0], locked_amount: worth[1] }] : [],
});

const held = [
  balance('USDT', 10, 0, [10, 0]),
  balance('BTC', 0.1, 0.01, [6_000, 600]),
  balance('ETH', 0, 0.2, [0, 620]),
  balance('XYZ', 5, 0),
];
const choice = { tab: 'available', search: '', shouldHideEmpty: true, reference: 'USD' } as const;

test.each([
  ['available balances, the most valuable first', {}, ['BTC', 'USDT', 'XYZ']],
  ['empty balances too, if they are not hidden', { shouldHideEmpty: false }, ['BTC', 'USDT', 'ETH', 'XYZ']],
  ['balances locked in orders, even if nothing is available', { tab: 'inUse' }, ['BTC', 'ETH']],
  [
    'codes with the search text, ignoring case',
    { search: 't', shouldHideEmpty: false },
    ['BTC', 'USDT', 'ETH'],
  ],
] as const)('shows %s', (_what, change, codes) => {
  expect(
    getVisibleBalances(held, { ...choice, ...change }).map(({ currency_code }) => currency_code),
  ).toEqual(codes);
});

test('an update changes the balances that it names, and the total', () => {
  const conversions = [{ currency_code: 'USD', amount: 3_000, locked_amount: 3_600 }];
  const news = [
    { currency_code: 'BTC', available_amount: 0.05, locked_amount: 0.06, conversions },
    { currency_code: 'USDT', available_amount: 7, locked_amount: 3 },
    { currency_code: 'ADA', available_amount: 1, locked_amount: 0, conversions },
  ];
  const after = mergeBalanceUpdate(held, { balances: news }, 'USD');
  expect(after).toHaveLength(4);
  expect(after[1]).toEqual(balance('BTC', 0.05, 0.06, [3_000, 3_600]));
  expect(after[0]).toEqual(balance('USDT', 7, 3, [10, 0]));
  expect(after[3]).toBe(held[3]);
  expect(calculateTotals(after, 'USD')).toEqual({
    totalBalanceInFiat: '3010',
    totalLockedBalanceInFiat: '4220',
  });
});

test('the total includes the reference currency, and is undefined if no other coin has a price in it', () => {
  expect(calculateTotals(held.slice(0, 1), 'USDT').totalBalanceInFiat).toBe('10');
  expect(calculateTotals(held, 'USDT').totalBalanceInFiat).toBeUndefined();
});
