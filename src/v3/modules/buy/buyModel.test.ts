import { getPriceWithFee } from '@/money/fees';
import type { ActionLimit } from '@/store/slices/limits';
import { calculatePurchase, findBuyProblem } from './buyModel';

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

const purchase = {
  amount: '1000',
  moneyTicker: 'ARS',
  ticker: 'BTC',
  rate: '20000000',
  fees: { fee: '1.5', alternativePercentage: '0.75', alternativeTicker: 'ZLT' },
  alternativeRate: '50',
  alternativeBalance: '0.15',
};

test('spends what is left after the fee, or the whole amount if another coin pays the fee', () => {
  expect(calculatePurchase(purchase)).toEqual({
    percentage: '1.5',
    fee: '15',
    currency: 'ARS',
    rest: '985',
    crypto: '0.00004925',
    alternative: {
      percentage: '0.75',
      fee: '0.15',
      currency: 'ZLT',
      rest: '1000',
      crypto: '0.00005',
      feeInMoney: '7.5',
      isEnough: true,
    },
  });
});

test.each([
  ['the balance is too low', { alternativeBalance: '0.14999999' }, { fee: '0.15', isEnough: false }],
  ['the coin has no price', { alternativeRate: '0' }, { fee: undefined, isEnough: false }],
])('another coin can not pay the fee if %s', (_reason, change, alternative) => {
  expect(calculatePurchase({ ...purchase, ...change })).toMatchObject({ alternative });
});

test('the price with fee converts an amount into the coins that arrive', () => {
  const { amount, fees } = purchase;
  const { crypto } = calculatePurchase({ ...purchase, rate: '20' });
  expect(Number(amount) / Number(getPriceWithFee('20', fees))).toBeCloseTo(Number(crypto), 8);
});
