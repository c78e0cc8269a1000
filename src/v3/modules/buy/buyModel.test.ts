import type { ActionLimit } from '@/store/slices/limits';
import { calculatePurchase, findBuyProblem, getPriceWithFee } from './buyModel';

const limitOf = (min_amount: number | null, max_amount: number | null) =>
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
  ['1', limitOf(null, null), 'balance', undefined],
  ['1', undefined, 'balance', { textKey: 'the_max_amount_buy_crypto_is', bound: '0' }],
  ['3000', undefined, 'mercadopago-cash', undefined],
])('checks an amount of %s against the limits and the balance', (amount, limit, gateway, problem) => {
  expect(findBuyProblem({ amount, limit, gateway, balance: '2000' })).toEqual(problem);
});

const pair = { ticker: 'BTC', moneyTicker: 'ARS' };

test('spends what is left after the fee, or the whole amount if another coin pays the fee', () => {
  const terms = { ...pair, fee: '1.5', alternativeFee: '0.75', alternativeRate: '50' };
  expect(calculatePurchase({ ...terms, amount: '1000', rate: '20000000' })).toEqual({
    fee: '15',
    received: '985',
    crypto: '0.00004925',
    alternative: { fee: '0.15', received: '1000', crypto: '0.00005' },
  });
  const unpriced = calculatePurchase({ ...terms, amount: '1000', rate: '20000000', alternativeRate: '0' });
  expect(unpriced.alternative.fee).toBeUndefined();
});

test('the price with fee converts an amount into the coins that arrive', () => {
  const { crypto } = calculatePurchase({
    ...pair,
    amount: '1000',
    fee: '5',
    rate: '20',
    alternativeFee: '0',
    alternativeRate: '0',
  });
  expect(1000 / Number(getPriceWithFee('20', '5'))).toBeCloseTo(Number(crypto), 8);
});
