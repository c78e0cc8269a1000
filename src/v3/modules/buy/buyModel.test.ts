import type { ActionLimit } from '@/store/slices/limits';
import { feeInCoins, findBuyProblem, priceBuy } from './buyModel';

const limitOf = (min_amount: number, max_amount: number) =>
  ({ limits: { min_amount, max_amount } }) as ActionLimit;
const usual = limitOf(100, 50_000);

test.each([
  ['0', usual, 'balance', undefined],
  ['50', usual, 'balance', { textKey: 'the_min_amount_buy_crypto_is', bound: '100' }],
  ['60000', usual, 'balance', { textKey: 'the_max_amount_buy_crypto_is', bound: '50000' }],
  ['2000.01', usual, 'balance', { textKey: 'no_enough_balance' }],
  ['2000', usual, 'balance', undefined],
  ['3000', usual, 'mercadopago', undefined],
  ['1', limitOf(-1, -1), 'balance', undefined],
  ['1', undefined, 'balance', { textKey: 'the_max_amount_buy_crypto_is', bound: '0' }],
])('%s through the limits', (amount, limit, gateway, problem) => {
  expect(findBuyProblem({ amount, limit, gateway, balance: '2000' })).toEqual(problem);
});

test('the fee is a share of what is paid, to the last digit', () => {
  expect(priceBuy({ amount: '1000', fee: '1.5', rate: '20000000' })).toEqual({
    fee: '15',
    received: '985',
    crypto: '0.00005',
  });
  expect(priceBuy({ amount: '0.3', fee: '10', rate: '3' })).toMatchObject({ fee: '0.03', crypto: '0.1' });
});

test('another coin pays the fee by its own percentage, if it has a price', () => {
  expect(feeInCoins({ amount: '15000', fee: '0.75', rate: '50' })).toBe('2.25');
  expect(feeInCoins({ amount: '15000', fee: '0.75', rate: '0' })).toBeUndefined();
});
