import type { ActionLimit } from '@/store/slices/limits';
import { findSellProblems, priceSale, usedUpPeriod } from './sellModel';

const limitOf = (limits: object, remaining: object = {}) =>
  ({
    limits: { min_amount: -1, max_amount: -1, ...limits },
    remaining: { daily_amount: -1, monthly_amount: -1, annual_amount: -1, ...remaining },
  }) as ActionLimit;
const sale = { amount: '1010', crypto: '1', fee: '1', balance: '1', limit: limitOf({}) };

test.each([
  ['all well', sale, []],
  ['no limits known', { ...sale, limit: undefined }, []],
  ['a minimum after the fee', { ...sale, limit: limitOf({ min_amount: 1000 }) }, ['1010.1']],
  ['just the minimum', { ...sale, amount: '1010.11', limit: limitOf({ min_amount: 1000 }) }, []],
  ['more than there is', { ...sale, crypto: '1.00000001' }, ['no_enough_balance']],
  ['nothing there at all', { ...sale, balance: '0' }, ['no_enough_balance']],
  ['a month used up', { ...sale, limit: limitOf({ max_amount: 5000 }, { monthly_amount: 0 }) }, []],
  ['a day used up', { ...sale, limit: limitOf({ max_amount: 5000 }, { daily_amount: 0 }) }, ['0']],
  [
    'bounds that count, though nobody knows what is left',
    { ...sale, limit: { ...limitOf({ max_amount: 1000 }), remaining: undefined } },
    ['1000'],
  ],
  ['nothing typed', { ...sale, amount: '0', crypto: '0', limit: limitOf({ min_amount: 5 }) }, []],
])('%s', (_what, given, problems) => {
  expect(
    findSellProblems(given).map((problem) => ('bound' in problem ? problem.bound : problem.textKey)),
  ).toEqual(problems);
});

test('reports a used-up year before a used-up month, and nothing without limits', () => {
  expect(usedUpPeriod(limitOf({}, { annual_amount: 0, monthly_amount: 0 }))).toBe(
    'annual_sell_limit_exceeded',
  );
  expect(usedUpPeriod(limitOf({}))).toBeUndefined();
});

test('the reward coins that pay the fee must be left over after the sale', () => {
  const priced = {
    crypto: '10',
    ticker: 'BTC',
    fee: '1',
    alternativeFee: '0.75',
    rate: '100',
    rewardRate: '3',
    rewardBalance: '12',
    rewardTicker: 'ZLT',
  };
  expect(priceSale(priced)).toEqual({
    amount: '1000',
    fee: '10',
    total: '990',
    alternativeFee: '7.5',
    inReward: '2.5',
    isRewardEnough: true,
  });
  expect(priceSale({ ...priced, ticker: 'ZLT' }).isRewardEnough).toBe(false);
  expect(priceSale({ ...priced, rewardRate: '0' })).toMatchObject({
    inReward: undefined,
    isRewardEnough: false,
  });
});
