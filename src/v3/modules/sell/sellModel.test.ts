import type { ActionLimit } from '@/store/slices/limits';
import { calculateSale, findSellProblems, findUsedUpLimitKey } from './sellModel';

const limitOf = (limits: object, remaining: object = {}) =>
  ({
    limits: { min_amount: -1, max_amount: -1, ...limits },
    remaining: { daily_amount: -1, monthly_amount: -1, annual_amount: -1, ...remaining },
  }) as ActionLimit;
const fees = { fee: '1', alternativePercentage: '0.75', alternativeTicker: 'ZLT' };
const sale = { amount: '1010', crypto: '1', moneyTicker: 'ARS', fees, balance: '1', limit: limitOf({}) };

test.each([
  ['none within the limits', sale, []],
  ['none if the limits are unknown', { ...sale, limit: undefined }, []],
  ['below the minimum after the fee', { ...sale, limit: limitOf({ min_amount: 1000 }) }, ['1010.1']],
  ['far below it', { ...sale, amount: '500', limit: limitOf({ min_amount: 1000 }) }, ['1010.1']],
  ['none at the minimum', { ...sale, amount: '1010.1', limit: limitOf({ min_amount: 1000 }) }, []],
  ['more coins than the balance', { ...sale, crypto: '1.00000001' }, ['no_enough_balance']],
  ['an empty balance', { ...sale, balance: '0' }, ['no_enough_balance']],
  ['none for a used-up month', { ...sale, limit: limitOf({ max_amount: 5000 }, { monthly_amount: 0 }) }, []],
  ['a used-up daily limit', { ...sale, limit: limitOf({ max_amount: 5000 }, { daily_amount: 0 }) }, ['0']],
  [
    'above the maximum, if the remaining amount is unknown',
    { ...sale, limit: { ...limitOf({ max_amount: 1000 }), remaining: undefined } },
    ['1000'],
  ],
  ['none without an amount', { ...sale, amount: '0', crypto: '0', limit: limitOf({ min_amount: 5 }) }, []],
])('finds the problems of a sale: %s', (_what, given, problems) => {
  expect(
    findSellProblems(given).map((problem) => ('bound' in problem ? problem.bound : problem.textKey)),
  ).toEqual(problems);
});

test('reports a used-up yearly limit before a monthly one, and nothing if no limit is used up', () => {
  expect(findUsedUpLimitKey(limitOf({}, { annual_amount: 0, monthly_amount: 0 }))).toBe(
    'annual_sell_limit_exceeded',
  );
  expect(findUsedUpLimitKey(limitOf({}))).toBeUndefined();
});

test('another coin can pay the fee only if enough of it is left after the sale', () => {
  const priced = {
    crypto: '10',
    ticker: 'BTC',
    moneyTicker: 'ARS',
    fees,
    rate: '100',
    alternativeRate: '3',
    alternativeBalance: '12',
  };
  expect(calculateSale(priced)).toMatchObject({
    amount: '1000',
    fee: '10',
    rest: '990',
    alternative: { fee: '2.5', rest: '1000', feeInMoney: '7.5', isEnough: true },
  });
  expect(calculateSale({ ...priced, ticker: 'ZLT' }).alternative.isEnough).toBe(false);
});
